#include "ui/CanvasController.h"
#include "ui/menu/Screens.h"

void CanvasController::HandleOpenInventory(int /*itemType*/) { Screens::Open("PopupInventory"); }
