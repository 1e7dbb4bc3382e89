/*
 * Opens the pet dragon's skill list, with nothing to pass on.
 */
#include "monster/pets/PopupPetDragonSkillList.h"
#include "ui/menu/BottomHudController.h"

void BottomHudController::OpenPetDragon() { PopupPetDragonSkillList::Open(); }
