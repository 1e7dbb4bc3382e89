#include "foundation/app/SceneController.h"
#include "ui/CanvasController.h"
#include "ui/menu/Screens.h"

void CanvasController::HandleOpenBuffList() {
    if (SceneController::NowScene() != GameScenes::scGame) return;
    Screens::Open("PopupBuffList");
}
