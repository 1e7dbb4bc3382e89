/*
 * Opens the event shop and calls Purchase on every closing.
 */
#include "guidance/telemetry/ZO_Events.h"
#include "ui/menu/BottomHudController.h"
#include "ui/menu/Screens.h"

void BottomHudController::DoOpenEventShop() {
    Screens::Open("PopupEventShop", {}, [](ZO_Dialog&) { ZO_Events::Purchase(); });
}
