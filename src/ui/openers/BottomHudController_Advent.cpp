#include "ui/menu/BottomHudController.h"
#include "ui/menu/Screens.h"

void BottomHudController::DoOpenMonsterAdvent(int /*monsterId*/) { Screens::Open("PopupMonsterAdvent"); }
