#include "ui/menu/BottomHudController.h"
#include "ui/menu/Screens.h"

void BottomHudController::OnClickMonster(int /*category*/, int /*monsterId*/) { Screens::Open("PopupMonsterList"); }
