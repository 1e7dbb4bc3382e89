#include "ui/menu/BottomHudController.h"
#include "ui/menu/Screens.h"

void BottomHudController::DoOpenLaboratory(int /*tabType*/, int /*subTabType*/) { Screens::Open("PopupLaboratory"); }
