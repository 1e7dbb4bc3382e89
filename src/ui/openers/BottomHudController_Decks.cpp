#include "ui/menu/BottomHudController.h"
#include "ui/menu/Screens.h"

void BottomHudController::OnClickParty(int /*deckType*/) { Screens::Open("PopupDeckSetting"); }
