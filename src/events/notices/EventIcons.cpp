/*
 * Draws the meal icon from the state of buff and meal, and turns taps on the icons into events on
 * CanvasHub, which carry the type to open as a number where one is needed.
 */
#include "events/notices/EventIcons.h"

#include "engine/text/Localisation.h"
#include "events/daily/EventThreeMeals.h"
#include "foundation/app/GameplayEventHub.h"
#include "ui/dialogs/PopupToast.h"

void ThreeMeal::CheckVisibleThreeMeal() {
    const bool isWaiting = EventThreeMeals::FindWaitingMeal();
    // The picture follows the buff while label and dot follow the waiting meal, so the two can
    // differ.
    _icon->sprite = ZO_GameData::IsInBuffEvent() ? "Icon_EventHotTime" : "Icon_ThreeMeals";
    _label->text = Localisation::Translate(isWaiting ? "Event/str_ThreeMeals" : "Event/str_Icon_Bonus");
    _dot->Show(isWaiting);
    GetObject().SetActive(EventThreeMeals::CheckVisible());
}

void ThreeMeal::OnClickThreeMeal() {
    if (ZO_GameData::IsInBuffEvent() && EventThreeMeals::CheckThreeMealProduct())
        return PopupToast::Show({.titleAlias = "Notice/str_Notify", .contentsAlias = "Notice/str_ActiveHotTime"});
    CanvasHub::RaiseGameplayEvent(GameplayEventType::OpenPopupEvent, int(data_EventInfo::Type::ThreeMeals));
}

void EventDay::OnClickGoEventShop() { CanvasHub::RaiseGameplayEvent(GameplayEventType::OpenPopupEventShop); }

void RewardEventIcon::OnClickGoEventReward() {
    // What waits goes first: the icon's own eventType is sent only if FindNews answers None.
    const data_EventInfo::Type news = EventEntries::FindNews();
    CanvasHub::RaiseGameplayEvent(GameplayEventType::OpenPopupEvent,
                                  int(news == data_EventInfo::Type::None ? eventType : news));
}
