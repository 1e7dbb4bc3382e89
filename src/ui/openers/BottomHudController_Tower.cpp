#include "ui/menu/BottomHudController.h"
#include "ui/menu/Screens.h"

void BottomHudController::OpenTribeTower() { Screens::Open("PopupTribeTower"); }
