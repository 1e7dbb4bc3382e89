#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/menu/BottomHudController.h"

void BottomHudController::OnClickPvp() { PopupInstanceToast::Show("Notice/str_NotYet"); }
