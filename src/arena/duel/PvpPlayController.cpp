/*
 * Directs a duel from the first look to the result. Both teams stand still at first and then
 * charge together. The fall of the enemy team raises PvpWin at once, that of the player's own
 * raises PvpDefeat a second later, and either event goes to HandlePlayEnd. OnEnd settles the duel,
 * and the result popup waits for the answer to that, since its title tells how the points moved.
 */
#include "arena/duel/PvpPlayController.h"

#include "arena/duel/Duel.h"
#include "arena/duel/PvpTeams.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "modes/frame/DungeonBackgroundController.h"
#include "modes/frame/Mode.h"
#include "ui/rewards/PopupRewardItem.h"

const Mode& PvpPlayController::GetMode() const {
    // Static, because a reference to it is returned.
    static const Mode kDuel{.hub = OnGameplayEvent,
                            .gameMode = ZO_GamePlay::GameMode::Pvp,
                            .enter = GameplayEventType::EnterPvpPlay,
                            .leave = GameplayEventType::LeavePvpPlay,
                            .reopen = GameplayEventType::OpenPvp,
                            .retreatQuestion = "Notice/str_RetreatPvp"};
    return kDuel;
}

void PvpPlayController::OnGameplayEventReceived(GameplayEventType type, int arg1, int arg2) {
    const bool isWin = type == GameplayEventType::PvpWin;
    if (isWin || type == GameplayEventType::PvpDefeat) return HandlePlayEnd(isWin);
    ModeController::OnGameplayEventReceived(type, arg1, arg2);
}

void PvpPlayController::OnLoad() {
    // Cleared for each duel; only the fall of the enemy team sets it, before the win is announced.
    ZO_GamePlay::stageCompleted = false;
    Background().LoadResource("BG_Stage_07");
    _pvpLevelEnemyManager = GetObject().FindInChildren<PvpLevelEnemyManager>();
    _pvpLevelEnemyManager->onWiped = [] {
        ZO_GamePlay::stageCompleted = true;
        RaiseGameplayEvent(GameplayEventType::PvpWin);
    };
}

void PvpPlayController::RefreshBuffs() { ZO_BuffManager::UpdateHunterLevelData(); }

// A duel is over in seconds: both teams are seen face to face first.
void PvpPlayController::OnBegin() {
    constexpr float kFaceToFace = 1.8f;  // seconds
    _pvpLevelEnemyManager->SpawnHunters(true, Camera());
    // Both sides are set off in one callback, so neither gets a head start.
    Delay("Charge", kFaceToFace, [this] {
        GetObject().Get<PvpLevelHunterManager>().Charge();
        _pvpLevelEnemyManager->Charge();
    });
}

// When both fall within a second, the player has won.
void PvpPlayController::OnWiped() {
    // If the player's team falls at 10.0 s and the last enemy at 10.6 s, PvpWin comes at 10.6 s,
    // ahead of the defeat due at 11.0 s.
    Delay("PvpDefeat", 1, [] { RaiseGameplayEvent(GameplayEventType::PvpDefeat); });
}

void PvpPlayController::OnEnd(bool isWin) {
    _pvpLevelEnemyManager->OnBattlePlayEnd();
    OnFinishEffect(isWin);
    // The answer may arrive after the scene has gone, hence the Ref. The payment doesn't depend on
    // it.
    Duel::Settle(isWin, [self = Ref(this), isWin](int points) {
        if (self) self->OnPvpRewardOk(isWin, points);
    });
}

void PvpPlayController::OnFinishEffect(bool isWin) {
    AfterEnd(0.8f, [=, this] { ShowAtCamera(isWin ? "Fx_Victory" : "Fx_Defeat"); });
}

void PvpPlayController::OnPvpRewardOk(bool isWin, int points) {
    std::string title = Localisation::Translate(isWin ? "Label/str_Victory" : "Label/str_Defeat");
    // A gain needs its plus sign added, while a loss brings its own minus: 15 gives +15 and -10
    // stays -10. With no change, the title is just victory or defeat.
    if (points != 0)
        title = Format("{0} {1}{2}", Localisation::Translate("Popup/str_TitleRewardPvp"), points > 0 ? "+" : "",
                       Localisation::Translate("Popup/str_Point", points));
    AfterEnd(kResultDelay, [=] {
        // Only shows the coins, for Settle has already added them, after a defeat as well. Closing
        // the popup raises ClearStage.
        PopupRewardItem::Show({.strTitle = title,
                               .isShowEvent = isWin,
                               .showEvent = PopupRewardItem::ShowEvent::FireWork,
                               .rewardList = {{ItemType::HunterCoin, 0, Duel::kHunterCoins}},
                               .onCloseAction = [] { RaiseGameplayEvent(GameplayEventType::ClearStage); },
                               .needFailMessage = !isWin});
    });
}
