#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/menu/BottomHudController.h"

void BottomHudController::DoOpenMonsterAdvent(int /*monsterId*/) { PopupInstanceToast::Show("Notice/str_NotYet"); }
