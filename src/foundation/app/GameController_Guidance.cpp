#include "foundation/app/GameController.h"
#include "guidance/guide/ZO_GuideMissionController.h"
#include "guidance/tutorial/ZO_TutorialController.h"

void GameController::CheckTutorial() {
    if (tutorialController || ZO_TutorialController::TutorialDone()) return;
    tutorialController = std::make_shared<ZO_TutorialController>();
    tutorialController->Init();
}

void GameController::CheckGuideMission() {
    if (guideMissionController || !ZO_TutorialController::TutorialDone() ||
        ZO_GuideMissionController::GuideMissionDone())
        return;
    guideMissionController = std::make_shared<ZO_GuideMissionController>();
    guideMissionController->Init();
}
