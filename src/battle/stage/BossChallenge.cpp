#include "battle/stage/BossChallenge.h"

#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GamePlay.h"
#include "ui/Screens.h"
#include "ui/dialogs/PopupInstanceToast.h"

constexpr int kTutorialStep = 14;  // the one that shows this button
constexpr int kBossStage = 9;

bool BossChallenge::UpdateStageInfo() { return _isOn = !ZO_GamePlay::IsInBossStage(); }

void BossChallenge::OnCliackChallangeStage() {
    if (!Screens::CheckTutorial(kTutorialStep)) return;
    if (ZO_GamePlay::IsInBossStage()) {
        ZO_GamePlay::repeatPlay = false;  // or whoever has fallen back to this boss would never come to the next one
        return PopupInstanceToast::Show("Notice/str_DontEnterTutorialBossStage");
    }

    const int stage = ZO_GamePlay::curStageId();
    ZO_GamePlay::challengeStage = stage - ZO_GamePlay::StageInForest(stage) + kBossStage;
    GamePlayHub::RaiseGameplayEvent(GameplayEventType::ChallengeBoss);
    TutorialHub::RaiseGameplayEvent(GameplayEventType::ClickBossChallengeBoss);
    GuideMissionHub::RaiseGameplayEvent(GameplayEventType::ClickBossChallengeBoss);
}
