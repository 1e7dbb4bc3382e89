#include "ui/menu/BottomHudController.h"
#include "ui/menu/Screens.h"

void BottomHudController::DoOpenEventShop() { Screens::Open("PopupEventShop"); }
