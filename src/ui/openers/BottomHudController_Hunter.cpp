#include "ui/menu/BottomHudController.h"
#include "ui/menu/Screens.h"

void BottomHudController::OnClickHunter(int /*category*/, int /*subId*/) { Screens::Open("PopupHunterManager"); }
