/*
 * Opens the inventory on one item type, and has its notice checked again if the popup reports a
 * change.
 */
#include "hunter/inventory/PopupInventory.h"
#include "ui/CanvasController.h"
#include "ui/menu/Screens.h"

void CanvasController::HandleOpenInventory(int itemType) {
    const PopupInventory::PopupData data{ItemType(itemType)};
    Screens::Open<PopupInventory>("PopupInventory", data, [](PopupInventory& closed) {
        if (closed.needUpdate) RaiseGameplayEvent(GameplayEventType::CheckNoticeInventory);
    });
}
