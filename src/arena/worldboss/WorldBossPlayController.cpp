#include "arena/worldboss/WorldBossPlayController.h"

#include "arena/worldboss/ZO_BattleDataManager.h"
#include "arena/worldboss/battle/PopupWorldBossResult.h"
#include "arena/worldboss/battle/WorldBossBGController.h"
#include "arena/worldboss/battle/WorldBossDamageText.h"
#include "arena/worldboss/battle/WorldBossLevelDungeonManager.h"
#include "arena/worldboss/battle/WorldBossLevelHunterManager.h"
#include "arena/worldboss/skills/WorldBossSkillController.h"
#include "battle/combat/SkillBuffController.h"
#include "battle/scenery/CameraController.h"
#include "foundation/app/GameController.h"
#include "foundation/utils/ZO_Utils.h"
#include "gamedata/ZO_GameData.h"
#include "guidance/missions/ZO_MissionController.h"
#include "modes/frame/Mode.h"
#include "ui/Screens.h"

const Mode& WorldBossPlayController::GetMode() const {
    using enum GameplayEventType;
    static const Mode mode{.hub = OnGameplayEvent,
                           .gameMode = ZO_GamePlay::GameMode::Dungeon,
                           .music = AudioManager::MusicName::BGM_Boss,
                           .enter = EnterWorldBossPlay,
                           .again = EnterWorldBossPlayAgain,
                           .leave = LeaveWorldBossPlay,
                           .end = WorldBossPlayEnd,
                           .reopen = OpenWorldBoss,
                           .retreatQuestion = "Notice/str_RetreatWorldBoss",
                           .keepsSkillBuffs = true};
    return mode;
}

void WorldBossPlayController::OnWake() {
    ModeController::OnWake();
    _enemyManager = &GetObject().Get<WorldBossLevelDungeonManager>();
    _skillController = GetObject().FindInChildren<WorldBossSkillController>();
    _damageText = GetObject().FindInChildren<WorldBossDamageText>();

    _lair = GetObject().FindInChildren<WorldBossBGController>();
    _enemyManager->onTimeOut = [this] { End(false); };
    _enemyManager->onDamage = [this](double total, float towardsRage) {
        _damageText->UpdateDataForWorBoss(ZO_Utils::ShortNotation8Digits(total, true), towardsRage);
    };
    _enemyManager->onRageLevel = [this](int rageLevel) {
        _damageText->UpdateDataForRage(rageLevel);
        if (rageLevel > 1) Camera().OnShakeOnce();
    };
}

void WorldBossPlayController::OnGameplayEventReceived(GameplayEventType type, int arg1, int arg2) {
    ModeController::OnGameplayEventReceived(type, arg1, arg2);
    switch (type) {
        case GameplayEventType::Darkening:
            if (!GameController::Instance().safeMode) _lair->OnCastingSkill(float(arg1));
            break;
        case GameplayEventType::ActiveWorldBossSkillBuff: SkillBuffs().OnActiveWorldBossSkillBuff(arg1, arg2); break;
        case GameplayEventType::ChangeSkillBuff:
            GetObject().Get<WorldBossLevelHunterManager>().OnShowWorldBossSkillBuff();
            break;
        default: break;
    }
}

void WorldBossPlayController::OnLoad() { _lair->LoadBG(ZO_BattleDataManager::TodaysBoss().bgRes); }

void WorldBossPlayController::OnBegin() {
    _skillController->InitSkill(Camera());
    _enemyManager->Spwn(ZO_BattleDataManager::TodaysBoss(), ZO_BattleDataManager::TodaysDifficult(), Camera());
    ZO_MissionController::AddMission(ZO_MissionController::Type::WorldBossPlay);
    ZO_PlayerData::reservePacket.mission = true;
    IEKeepScore();
}

// ---- the score

// The battle is spent when it begins: should the game end in its midst, the damage so far counts.
Routine WorldBossPlayController::IEKeepScore() {
    constexpr float kEvery = 10;  // seconds
    while (true) {
        co_await Seconds(kEvery);
        if (state() != State::Fighting) co_return;
        ZO_BattleDataManager::KeepScore(_enemyManager->TotalDamage());
    }
}

void WorldBossPlayController::OnEnd(bool) {
    constexpr float kUntilRanked = 0.7f;  // seconds
    _skillController->Stop();
    const auto askLater = [self = Ref(this)] {
        if (self) self->AfterEnd(kUntilRanked, [self] { self->DoRequestMyRank(); });
    };
    if (!ZO_BattleDataManager::PostScore(_enemyManager->TotalDamage(), askLater)) DoRequestMyRank();
}

void WorldBossPlayController::DoRequestMyRank() {
    const auto show = [self = Ref(this)](const LeaderboardEntry* entry) {
        if (self && self->state() == State::Ended) self->ShowResult(entry ? entry->position + 1 : 0);
    };
    ZO_GameData::GetLeaderboardForMyRank(ZO_BattleDataManager::GetRecordKey(), show);
}

void WorldBossPlayController::ShowResult(int rankPosition) {
    const PopupWorldBossResult::PopupData data{
        .damage = ZO_Utils::ShortNotation8Digits(_enemyManager->TotalDamage(), true), .rankPosition = rankPosition};
    Screens::Open<PopupWorldBossResult>(data, [self = Ref(this)](ZO_Dialog&) {
        if (self) self->GoStoryMode();
    });
}

// Whoever retreats goes without a score.
void WorldBossPlayController::HandleClearStage() {
    ZO_BattleDataManager::EndBattle();
    ModeController::HandleClearStage();
}
