/*
 * Opens the costume list, unless the tutorial check for its step turns the tap away.
 */
#include "hunter/costumes/PopupCostumeList.h"
#include "ui/menu/BottomHudController.h"
#include "ui/menu/Screens.h"

constexpr int kTutorialStepOfCostumes = 39;

void BottomHudController::OnClickCostume() {
    if (!Screens::CheckTutorial(kTutorialStepOfCostumes)) return;
    PopupCostumeList::Open();
}
