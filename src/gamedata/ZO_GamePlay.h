#pragma once
#include <optional>

#include "backend/AuthController.h"
#include "battle/buffs/ZO_BuffGame.h"
#include "engine/scene/Event.h"
#include "gamedata/ZO_StageReward.h"
#include "records/Calendar.h"
#include "records/ZO_Constants.h"
#include "records/battle/Specs.h"
#include "records/saved/ZO_PvpPlayerData.h"
#include "records/tables/Guidance.h"
#include "records/tables/SideModes.h"
#include "records/tables/Stages.h"

// What the play parts remember from one screen and stage to the next.
struct ZO_GamePlayCache {
    int spawnMonsterIndex = 0, spawnWeaponIndex = 0, spawnPetIndex = 0;  // last choices on the draw screens
    int monsterKillCount = 0;  // since the start, the last scene reload, and release of unused assets
    int monsterKillCountForReload = 0, monsterKillCountForUnloadUnusedAssets = 0;
    int curWave = 0, lastWave = 0;  // of the story's stage
    float clearTime = 0;            // seconds of the last stage
    int defeats = 0;                // at a region's first stage, since the last win
    int selectMonsterId = 0, selectWeaponId = 0, commonSelectedItem = 0;
    bool showCollectedMonster = false;
    int worldBoss_type = 0;
    bool owesAdvertDraw = false;           // a video was watched, and the line had died meanwhile
    bool isBlessingOver = false;           // one has run out, and none has been received since
    std::optional<int> costumeSetInFight;  // while the costume page shows another one; none: the selected one
};

// What a player's play leaves behind. The next player starts with a new record, so whatever must not outlast a sign-in
// is kept in here.
struct ZO_PlayState {
    ZO_GamePlayCache gamePlayCache;
    Ticks nextAvatarUpdatetime = 0;        // the public profile may be sent again from then on
    bool firstEnter = true;                // the next entry into play is the first of this sign-in
    bool repeatPlay = false;               // the same stage over and over: by wish, or after a defeat
    bool stageCompleted = false;           // it has ended, and the next has not begun
    int challengeStage = 0;                // the boss that the player has asked for; 0: none
    bool showBattleReport = false;         // the player wants to see it
    data_GameTipInfo::Type gametipType{};  // chosen at the end of a stage, for the next one
    ZO_BuffGame buffGame;                  // the skill buffs of the running battle
    ZO_PvpPlayerData pvpEnemyData;         // whom the player fights in the arena
};

// The play hub: what the running session shares. A manager is declared in its own header, in this namespace, too.
namespace ZO_GamePlay {

inline ZO_PlayState _state;  // under the names below

ENUM(GameMode, None, StoryStage, Dungeon, Tribe, Adventure, Pvp)  // the world boss is a Dungeon, too

inline GameMode gameMode = GameMode::None;
inline constexpr auto& gamePlayCache = _state.gamePlayCache;
inline constexpr auto& nextAvatarUpdatetime = _state.nextAvatarUpdatetime;
inline constexpr auto& firstEnter = _state.firstEnter;
inline constexpr auto& repeatPlay = _state.repeatPlay;
inline constexpr auto& stageCompleted = _state.stageCompleted;
inline constexpr auto& challengeStage = _state.challengeStage;
inline constexpr auto& showBattleReport = _state.showBattleReport;
inline constexpr auto& gametipType = _state.gametipType;
inline constexpr auto& buffGame = _state.buffGame;
inline constexpr auto& pvpEnemyData = _state.pvpEnemyData;

inline ZO_DeckContainer deckContainer, petDeckContainer;  // what the deck screen and the pet screen edit

void GoTitleScene();  // signs out; a tap there signs in again by the same way
void DoLogout(AuthController::LoginType loginType);
void ForgetPlay();  // what one player's play has left here; the next one must not find it
inline Event<> signedOut;

// Each time that the main scene has been entered; the first time after a sign-in, it also catches up with what has
// happened since the last one (ZO_GamePlay_Enter.cpp).
void OnLoadGamePlay();
inline Event<> firstEntered;

// ---- daily checks (ZO_GamePlay_Daily.cpp)

using OnDone = std::function<void(bool success)>;
void CheckTitleDataDayCount();                 // what begins anew every day
void CheckResetDailyMission(OnDone callback);  // before their screens open
void CheckResetBattleDataBattleCount(OnDone callback);
void CheckGift();      // for a new player, once
void CheckMailData();  // reads the mailbox again when an hour has passed its half
// Reads the title data again on a new day, or at once.
void CheckGameContents(bool forceUpdate, std::function<void()> callback);

// ---- the main story: 15 lands of 14 regions of 10 blocks ("forests") of 10 stages, numbered from 0. The last
// stage of each block is a boss stage.

inline int _curStageId = 0;
inline int curStageId() { return _curStageId; }
void NextStage(int stageId);  // beyond the last stage, the player stays on it
int StagePlayed();            // the record's, by the same rule

constexpr int LandId(int stageId) { return stageId / ZO_Constants::MAX_STAGE_IN_LAND; }
constexpr int StageInLand(int stageId) { return stageId % ZO_Constants::MAX_STAGE_IN_LAND; }
constexpr int RegionId(int stageId) { return StageInLand(stageId) / ZO_Constants::MAX_STAGE_IN_REGION; }
constexpr int StageInRegion(int stageId) { return StageInLand(stageId) % ZO_Constants::MAX_STAGE_IN_REGION; }
constexpr bool BeginsRegion(int stageId) { return stageId > 0 && StageInRegion(stageId) == 0; }
constexpr int ForestId(int stageId) { return StageInRegion(stageId) / ZO_Constants::MAX_STAGE_IN_FORESET; }
constexpr int StageInForest(int stageId) { return stageId % ZO_Constants::MAX_STAGE_IN_FORESET; }
inline int regionId() { return RegionId(_curStageId); }
inline bool IsInBossStage() { return StageInForest(_curStageId) == 9; }
std::string StageName(int stageId);  // "Greenmantle 38"
data_MonsterInfo::TribeType TribeOfEnemies(int stageId);
// For a goal of so many stages in all: how many are cleared, and needed, in the land where its last one lies.
struct StageGoal {
    int cleared, needed;
};
StageGoal StagesTowards(int goal, int cleared);
int AdventureRegionId(int stageId);
int AdventureStageInRegion(int stageId);

// ---- how strong a fighter is (ZO_GamePlay_Levels.cpp). Without a row for it, everything is 0.

using Rating = data_MonsterInfo::Rating;
ZO_MonsterLevelData GetHunterLevelData();
ZO_MonsterLevelData GetHunterLevelData(const ZO_HunterData& hunter);
ZO_MonsterLevelData GetEnemyLevelData();  // the hunter of the arena's opponent
// Without a record, at level 1.
ZO_MonsterLevelData GetLevelDataHunterMonster(int monsterId, Rating rating, const ZO_MonsterData* monster);
float ControlChance(int level);  // in percent; a monster's first training of it brings the first
ZO_MonsterLevelData GetLevelDataHunterPetDragon(int monsterId);
ZO_MonsterLevelData GetLevelDataWildMonster(int monsterId, Rating rating, int stageId, bool isBossWave);
ZO_MonsterLevelData GetLevelDataDungeonMonster(Rating rating, int dungeonLevel);
ZO_MonsterLevelData GetLevelDataWorldBossMonster(Rating rating, int worldBossLevel);

int GetExp();  // of the team, for a wave
int GetMonsterExpendLevel();
int GetMonsterExpendCurUpgradeLevel();
int GetPetExpendLevel();
float GetDungeonBattleTime(const data_DungeonInfo& dungeon);

// ---- what the story pays (ZO_GamePlay_Rewards.cpp): given at once, then told

using OnWaveReward = std::function<void(data_StageData::StageType, const ZO_StageReward&)>;
void RequestWaveReward(int stageId, bool isBossWave, bool isDropEvent, const OnWaveReward& onRewardOk);
bool RequestRewardMonsterEggMystery();  // whether a kill gives one; the caller adds it
void RequestPetSkillTheftMoney(ItemType type, float coef);

// ---- what the side modes and eggs give (ZO_GamePlay_ModeRewards.cpp): given and saved at once

double CalculateDungeonReward(const data_DungeonInfo& info, int dungeonLevelId, int clearCount);
void RequestDungeonReward(const std::string& vcType, double reward, const std::vector<int>& randMonsters);
void RequestTribeTowerReward(const data_TribeTowerRewardInfo::RewardData& reward);
void RequestAdeventureReward(const data_AdventureRewardInfo::RewardData& reward, int stage, int clearCount,
                             bool isClear);
void RequestConsumeMonsterEggReward(const std::vector<int>& randMonsters, const data_ItemType& egg, OnDone callback);
void RequestConsumeWeaponEggReward(const std::vector<int>& randList, const data_ItemType& egg, OnDone callback);
void RequestPvpReward(bool isWin, std::function<void(bool isWin)> callback);

// ---- on the way (ZO_GamePlay_Milestones.cpp)

// At once, whatever is on the screen: a break that is still owed when the next one begins would be paid as one with it,
// eight hours at most.
void PayTimeAway(Ticks away);
void CheckOfflineReward();                   // tells the player what that has brought
void CheckEventBuff();                       // the hunter's buff of meal times
void ClearNewStage(int stageId);             // for the first time
void UpdateCoin(const std::string& vcType);  // tells the currency bar

}  // namespace ZO_GamePlay
