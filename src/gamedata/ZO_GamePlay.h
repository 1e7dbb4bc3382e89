#pragma once
#include "backend/AuthController.h"
#include "battle/buffs/ZO_BuffGame.h"
#include "gamedata/ZO_StageReward.h"
#include "records/Calendar.h"
#include "records/ZO_Constants.h"
#include "records/battle/Specs.h"
#include "records/saved/ZO_PvpPlayerData.h"
#include "records/tables/Guidance.h"
#include "records/tables/SideModes.h"
#include "records/tables/Stages.h"

enum class ChatType : int32_t;
class ZO_BattleDataManager;
class ZO_BuffPurchaseController;
class ZO_EventManager;
class ZO_LaboratoryManager;
class ZO_MailController;
class ZO_MissionController;
class ZO_MonsterAdventManager;
class ZO_PetDragonSkillUpgradeManager;
class ZO_PurchaseManager;
class ZO_SearchManager;
class Zo_ArtifactUpgradeManager;
class Zo_BattlePassManager;
class Zo_CostumeAbilityManager;
class Zo_HunterUpgradeManager;
class Zo_MonsterUpgradeManager;
class Zo_RuneUpgradeManager;
class Zo_WeaponUpgradeManager;
struct ZO_DeckContainer;
struct ZO_DungeonPlayData;

// What the play parts remember from one screen and stage to the next.
struct ZO_GamePlayCache {
    int spawnMonsterIndex = 0, spawnWeaponIndex = 0, spawnPetIndex = 0;  // last choices on the draw screens
    int monsterKillCount = 0;  // since the start, the last scene reload, and release of unused assets
    int monsterKillCountForReload = 0, monsterKillCountForUnloadUnusedAssets = 0;
    int curWave = 0, lastWave = 0;  // of the story's stage
    float clearTime = 0;            // seconds of the last stage
    int selectMonsterId = 0, selectWeaponId = 0, commonSelectedItem = 0;
    bool showCollectedMonster = false;
    int worldBoss_type = 0;
    bool isBlessingOver = false;  // one has run out, and none has been received since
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

// The play hub: what the running session shares.
class ZO_GamePlay {
    static inline ZO_PlayState _state;

public:
    INNER_ENUM(GameMode, None, StoryStage, Dungeon, Tribe, Adventure, Pvp)  // the world boss is a Dungeon, too

    static inline GameMode gameMode = GameMode::None;
    static constexpr auto& gamePlayCache = _state.gamePlayCache;
    static constexpr auto& nextAvatarUpdatetime = _state.nextAvatarUpdatetime;
    static constexpr auto& firstEnter = _state.firstEnter;
    static constexpr auto& repeatPlay = _state.repeatPlay;
    static constexpr auto& stageCompleted = _state.stageCompleted;
    static constexpr auto& challengeStage = _state.challengeStage;
    static constexpr auto& showBattleReport = _state.showBattleReport;
    static constexpr auto& gametipType = _state.gametipType;
    static constexpr auto& buffGame = _state.buffGame;
    static constexpr auto& pvpEnemyData = _state.pvpEnemyData;

    // The managers, for the whole run. Each is defined in its own source file, so that a change of one compiles its
    // users alone.
    static Zo_WeaponUpgradeManager weaponUpgradeManager;
    static Zo_MonsterUpgradeManager monsterUpgradeManager;
    static Zo_HunterUpgradeManager hunterUpgradeManager;
    static Zo_CostumeAbilityManager costumeabilityManager;
    static Zo_RuneUpgradeManager runeUpgradeManager;
    static ZO_SearchManager searchManager;
    static Zo_ArtifactUpgradeManager artifactUpgradeManager;
    static ZO_MissionController missionController;
    static ZO_MailController mailController;
    static Zo_BattlePassManager battlePassManager;
    static ZO_BattleDataManager battleDataManager;
    static ZO_BuffPurchaseController buffPurchaseController;
    static ZO_PetDragonSkillUpgradeManager petDragonSkillUpgradeManager;
    static ZO_LaboratoryManager laboratoryManager;
    static ZO_MonsterAdventManager monsterAdventManager;
    static ZO_EventManager eventManager;
    static ZO_PurchaseManager purchaseManager;
    static ZO_DungeonPlayData dungeonPlayData;
    static ZO_DeckContainer deckContainer, petDeckContainer;  // what the deck screen and the pet screen edit

    static void GoTitleScene();  // signs out; a tap there signs in again by the same way
    static void DoLogout(AuthController::LoginType loginType);
    static void ForgetPlay();         // what one player's play has left here; the next one must not find it
    static void UpdateUserProfile();  // tells the chat the player's name
    // Redeems a line that is a coupon's code; any other is answered at once, as Normal.
    static void CheckCoupon(const std::string& text, std::function<void(const std::string&, ChatType)> answer);
    // A line that the player sends may be the phrase of an event (ZO_ChatEvent).
    static void CheckChatEvent(const std::string& message, std::function<void(const std::string&, ChatType)> onResult);
    static bool IsPhraseSaid(data_EventInfo::Type type);  // today's (ChatEvent), or this week's

    // Each time that the main scene has been entered; the first time after a sign-in, it also catches up with what has
    // happened since the last one (ZO_GamePlay_Enter.cpp).
    static void OnLoadGamePlay();

    // ---- daily checks (ZO_GamePlay_Daily.cpp)

    using OnDone = std::function<void(bool success)>;
    static void CheckTitleDataDayCount();                 // what begins anew every day
    static void CheckResetDailyMission(OnDone callback);  // before their screens open
    static void CheckResetBattleDataBattleCount(OnDone callback);
    static void CheckGift();      // for a new player, once
    static void CheckMailData();  // reads the mailbox again when an hour has passed its half
    // Reads the title data again on a new day, or at once.
    static void CheckGameContents(bool forceUpdate, std::function<void()> callback);

    // ---- the main story: 15 lands of 14 regions of 10 blocks ("forests") of 10 stages, numbered from 0. The last
    // stage of each block is a boss stage.

    static int curStageId() { return _curStageId; }
    static int regionId() { return _regionId; }
    static void NextStage(int stageId);  // beyond the last stage, the player stays on it
    static int StagePlayed();            // the record's, by the same rule

    static constexpr int LandId(int stageId) { return stageId / ZO_Constants::MAX_STAGE_IN_LAND; }
    static constexpr int StageInLand(int stageId) { return stageId % ZO_Constants::MAX_STAGE_IN_LAND; }
    static constexpr int RegionId(int stageId) { return StageInLand(stageId) / ZO_Constants::MAX_STAGE_IN_REGION; }
    static constexpr int StageInRegion(int stageId) { return StageInLand(stageId) % ZO_Constants::MAX_STAGE_IN_REGION; }
    static constexpr int ForestId(int stageId) { return StageInRegion(stageId) / ZO_Constants::MAX_STAGE_IN_FORESET; }
    static constexpr int StageInForest(int stageId) { return stageId % ZO_Constants::MAX_STAGE_IN_FORESET; }
    static bool IsInBossStage() { return StageInForest(_curStageId) == 9; }
    static std::string StageName(int stageId);  // "Greenmantle 38"
    static data_MonsterInfo::TribeType TribeOfEnemies(int stageId);
    // For a goal of so many stages in all: how many are cleared, and needed, in the land where its last one lies.
    struct StageGoal {
        int cleared, needed;
    };
    static StageGoal StagesTowards(int goal, int cleared);
    static int AdventureRegionId(int stageId);
    static int AdventureStageInRegion(int stageId);

    // ---- how strong a fighter is (ZO_GamePlay_Levels.cpp). Without a row for it, everything is 0.

    using Rating = data_MonsterInfo::Rating;
    static ZO_MonsterLevelData GetHunterLevelData();
    static ZO_MonsterLevelData GetHunterLevelData(const ZO_HunterData& hunter);
    static ZO_MonsterLevelData GetEnemyLevelData();  // the hunter of the arena's opponent
    // Without a record, at level 1.
    static ZO_MonsterLevelData GetLevelDataHunterMonster(int monsterId, Rating rating, const ZO_MonsterData* monster);
    static ZO_MonsterLevelData GetLevelDataHunterPetDragon(int monsterId);
    static ZO_MonsterLevelData GetLevelDataWildMonster(int monsterId, Rating rating, int stageId, bool isBossWave);
    static ZO_MonsterLevelData GetLevelDataDungeonMonster(Rating rating, int dungeonLevel);
    static ZO_MonsterLevelData GetLevelDataWorldBossMonster(Rating rating, int worldBossLevel);

    static int GetExp();  // of the team, for a wave
    static int GetMonsterExpendLevel();
    static int GetMonsterExpendCurUpgradeLevel();
    static int GetPetExpendLevel();
    static float GetDungeonBattleTime(const data_DungeonInfo& dungeon);

    // ---- what the story pays (ZO_GamePlay_Rewards.cpp): given at once, then told

    using OnWaveReward = std::function<void(data_StageData::StageType, const ZO_StageReward&)>;
    static void RequestWaveReward(int stageId, bool isBossWave, bool isDropEvent, const OnWaveReward& onRewardOk);
    static bool RequestRewardMonsterEggMystery();  // whether a kill gives one; the caller adds it
    static void RequestPetSkillTheftMoney(ItemType type, float coef);

    // ---- what the side modes and eggs give (ZO_GamePlay_ModeRewards.cpp): given and saved at once

    static double CalculateDungeonReward(const data_DungeonInfo& info, int dungeonLevelId, int clearCount);
    static void RequestDungeonReward(const std::string& vcType, double reward, const std::vector<int>& randMonsters);
    static void RequestTribeTowerReward(const data_TribeTowerRewardInfo::RewardData& reward);
    static void RequestAdeventureReward(const data_AdventureRewardInfo::RewardData& reward, int stage, int clearCount,
                                        bool isClear);
    static void RequestConsumeMonsterEggReward(const std::vector<int>& randMonsters, const data_ItemType& egg,
                                               OnDone callback);
    static void RequestConsumeWeaponEggReward(const std::vector<int>& randList, const data_ItemType& egg,
                                              OnDone callback);
    static void RequestPvpReward(bool isWin, std::function<void(bool isWin)> callback);

    // ---- on the way (ZO_GamePlay_Milestones.cpp)

    static void CheckOfflineReward();
    static void CheckEventBuff();                       // the hunter's buff of meal times
    static void ClearNewStage(int stageId);             // for the first time
    static void UpdateCoin(const std::string& vcType);  // tells the currency bar

private:
    static inline int _curStageId = 0;
    static inline int _regionId = 0;
};
