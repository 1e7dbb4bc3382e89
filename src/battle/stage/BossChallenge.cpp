#include "battle/stage/BossChallenge.h"

#include "battle/stage/GamePlayController.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/guide/ZO_GuideMissionController.h"
#include "guidance/tutorial/ZO_TutorialController.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/menu/Screens.h"

constexpr int kTutorialStep = 14;  // the one that shows this button
constexpr int kBossStage = 9;

bool BossChallenge::UpdateStageInfo() { return _isOn = !ZO_GamePlay::IsInBossStage(); }

void BossChallenge::OnCliackChallangeStage() {
    if (!Screens::CheckTutorial(kTutorialStep)) return;
    if (ZO_GamePlay::IsInBossStage()) return PopupInstanceToast::Show("Notice/str_DontEnterTutorialBossStage");

    const int stage = ZO_GamePlay::curStageId();
    ZO_GamePlay::challengeStage = stage - ZO_GamePlay::StageInForest(stage) + kBossStage;
    GamePlayController::RaiseGameplayEvent(GameplayEventType::ChallengeBoss);
    ZO_TutorialController::RaiseGameplayEvent(GameplayEventType::ClickBossChallengeBoss);
    ZO_GuideMissionController::RaiseGameplayEvent(GameplayEventType::ClickBossChallengeBoss);
}
