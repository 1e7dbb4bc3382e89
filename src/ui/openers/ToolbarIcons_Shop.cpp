#include "ui/menu/Screens.h"
#include "ui/menu/ToolbarIcons.h"

constexpr int kTutorialStepOfShop = 12;

void ToolbarIcons::OnClickShop(int /*category*/) {
    if (!Screens::CheckTutorial(kTutorialStepOfShop)) return;
    Screens::Open("PopupShop");
}

void ToolbarIcons::OnClickGacha(int /*category*/) { Screens::Open("PopupGachaShop"); }
