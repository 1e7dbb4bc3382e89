#include "ui/menu/BottomHudController.h"
#include "ui/menu/Screens.h"

void BottomHudController::OpenPetDragon() { Screens::Open("PopupPetDragonSkillList"); }
