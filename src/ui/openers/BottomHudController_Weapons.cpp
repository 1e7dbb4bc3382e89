#include "ui/menu/BottomHudController.h"
#include "ui/menu/Screens.h"

void BottomHudController::OnClickWeapon(int /*weaponId*/) { Screens::Open("PopupWeaponList"); }
