/*
 * Opens the weapon list, handing it the id of one weapon.
 */
#include "hunter/weapons/PopupWeaponList.h"
#include "ui/menu/BottomHudController.h"

void BottomHudController::OnClickWeapon(int weaponId) { PopupWeaponList::Open({weaponId}); }
