#include "battle/stage/GamePlayController.h"
#include "engine/templates/Template.h"
#include "foundation/app/GameController.h"
#include "guidance/guide/PanelGuideMission.h"
#include "guidance/guide/ZO_GuideMissionController.h"
#include "guidance/tutorial/PanelTutorial.h"
#include "guidance/tutorial/ZO_TutorialController.h"

void GamePlayController::RouteToGuidance(GameplayEventType type, int arg1) {
    using Event = GameplayEventType;
    if (type == Event::ActiveGuideMission) IEActiveGuideMission();
    if (_panelTutorial) {
        if (type == Event::CompleteTutorial || type == Event::CreateTutorial) _panelTutorial->OnCompleteTutorial(arg1);
        if (type == Event::CompleteTutorialImmediate) _panelTutorial->OnCompleteTutorialImmediate(arg1);
        if (type == Event::UpdateTutorialStatus) _panelTutorial->OnUpdateTutorialStatus(arg1);
    }
    if (_panelGuideMission) {
        if (type == Event::CompleteGuideMission) _panelGuideMission->OnCompleteGuideMission(arg1);
        if (type == Event::UpdateGuideMissionStatus) _panelGuideMission->UpdateGuideMissionStatus(arg1);
    }
}

Routine GamePlayController::IEActiveGuideMission() {
    GameController::Instance().CheckGuideMission();
    co_await Seconds(0.5f);
    InitGuidance();
}

// Each panel brings its controller, should there be none yet: the tutorial may have ended in the scene before.
void GamePlayController::InitGuidance() {
    if (_panelTutorial) _panelTutorial->GetObject().Destroy();
    if (_panelGuideMission) _panelGuideMission->GetObject().Destroy();
    if (!ZO_TutorialController::TutorialDone())
        InitTutorialPanel();
    else if (!ZO_GuideMissionController::GuideMissionDone())
        InitGuideMissionPanel();
}

void GamePlayController::InitTutorialPanel() {
    GameController& game = GameController::Instance();
    game.StartTutorialIfDue();
    _panelTutorial =
        Template::Find("PanelTutorial")->Make(GetObject().Child("BattleHUD/guidePanel")).Find<PanelTutorial>();
    _panelTutorial->UpdateData();
    _panelTutorial->DoShow();
    game.tutorialController->RepeatCompletion();
}

void GamePlayController::InitGuideMissionPanel() {
    GameController::Instance().StartGuideMissionIfDue();
    _panelGuideMission =
        Template::Find("PanelGuideMission")->Make(GetObject().Child("BattleHUD/guidePanel")).Find<PanelGuideMission>();
    _panelGuideMission->InitFirst();
}
