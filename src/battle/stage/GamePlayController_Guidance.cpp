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
    co_await Seconds(0.5f);
    InitGuidance();
}

// The panels go with their scene; what their controllers have counted stays.
template <class Controller>
static void MakeOnce(std::shared_ptr<Controller>& controller) {
    if (controller) return;
    controller = std::make_shared<Controller>();
    controller->Init();
}

void GamePlayController::InitGuidance() {
    if (_panelTutorial) _panelTutorial->GetObject().Destroy();
    if (_panelGuideMission) _panelGuideMission->GetObject().Destroy();
    if (!ZO_TutorialController::TutorialDone())
        InitTutorialPanel();
    else if (!ZO_GuideMissionController::GuideMissionDone())
        InitGuideMissionPanel();
}

void GamePlayController::InitTutorialPanel() {
    auto& controller = GameController::Instance().tutorialController;
    MakeOnce(controller);
    _panelTutorial =
        Template::Get("PanelTutorial").Make(GetObject().Child("BattleHUD/guidePanel")).Find<PanelTutorial>();
    _panelTutorial->UpdateData();
    _panelTutorial->DoShow();
    controller->RepeatCompletion();
}

void GamePlayController::InitGuideMissionPanel() {
    MakeOnce(GameController::Instance().guideMissionController);
    _panelGuideMission =
        Template::Get("PanelGuideMission").Make(GetObject().Child("BattleHUD/guidePanel")).Find<PanelGuideMission>();
    _panelGuideMission->InitFirst();
}
