#include "ui/menu/BottomHudController.h"
#include "ui/menu/Screens.h"

void BottomHudController::DoOpenDungeonList(int /*selectedDungeon*/) { Screens::Open("PopupDungeonList"); }
