#include "ui/menu/BottomHudController.h"
#include "ui/menu/Screens.h"

void BottomHudController::DoOpenAdventrue() { Screens::Open("PopupAdventure"); }
