#include "foundation/app/GameController.h"
#include "guidance/guide/ZO_GuideMissionController.h"
#include "guidance/tutorial/ZO_TutorialController.h"

void GameController::CheckTutorial() {
    _timers[kTutorial].Restart(IEDelayEvent(0.2f, [this] { StartTutorialIfDue(); }));
}

void GameController::CheckGuideMission() {
    _timers[kGuideMission].Restart(IEDelayEvent(0.3f, [this] { StartGuideMissionIfDue(); }));
}

void GameController::StartTutorialIfDue() {
    if (tutorialController || ZO_TutorialController::TutorialDone()) return;
    tutorialController = std::make_shared<ZO_TutorialController>();
    tutorialController->Init();
}

void GameController::StartGuideMissionIfDue() {
    if (guideMissionController || !ZO_TutorialController::TutorialDone() ||
        ZO_GuideMissionController::GuideMissionDone())
        return;
    guideMissionController = std::make_shared<ZO_GuideMissionController>();
    guideMissionController->Init();
}
