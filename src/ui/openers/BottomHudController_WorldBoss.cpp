#include "ui/menu/BottomHudController.h"
#include "ui/menu/Screens.h"

void BottomHudController::DoOpenWorldBossInfo() { Screens::Open("PopupWorldBossInfo"); }
