/*
 * Opens the event popup on one event type. Purchase is called on every closing, but the notices
 * are checked again only if the popup reports a change.
 */
#include "events/hub/PopupEvent.h"
#include "foundation/app/GameplayEventHub.h"
#include "guidance/telemetry/ZO_Events.h"
#include "ui/menu/Screens.h"
#include "ui/menu/ToolbarIcons.h"

void ToolbarIcons::OnClickEvent(int eventType) {
    Screens::Open<PopupEvent>("PopupEvent", PopupEvent::PopupData{eventType}, [](PopupEvent& closed) {
        using enum GameplayEventType;
        ZO_Events::Purchase();
        if (!closed.needUpdate) return;
        for (const auto event : {CheckNoticeEvent, CheckNoticeInventory, CheckNoticeGachaShop, VisibleThreeMeal})
            CanvasHub::RaiseGameplayEvent(event);
    });
}
