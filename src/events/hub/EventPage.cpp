/*
 * Runs the common life of a hub page: DoShow fills the banner and builds the page, Refresh renews
 * the time and the data, and OnChanged passes a claim on to the hub. The two derived pages differ
 * in how they tell the time that is left.
 */
#include "events/hub/EventPage.h"

#include "engine/text/Localisation.h"
#include "events/hub/PopupEvent.h"
#include "events/notices/UrlNotice.h"
#include "events/schedule/ZO_EventManager.h"
#include "foundation/app/GameplayEventHub.h"
#include "ui/dialogs/PopupInstanceToast.h"

void EventPage::DoShow(const data_EventInfo& eventInfo) {
    // Set before all else, as FindEvent and the hooks below look the event up by it.
    _type = eventInfo.eventType;
    _banner->Show(eventInfo.titleAlias);
    _banner->GetObject().FindInChildren<UrlNotice>()->Show(_type);
    Build();
    Refresh();
}

void EventPage::Init(Action needUpdateCallback, Action onClickItemCallback) {
    _needUpdateCallback = std::move(needUpdateCallback);
    _onClickItemCallback = std::move(onClickItemCallback);
}

void EventPage::OnChanged() {
    UpdateData();
    if (_needUpdateCallback) _needUpdateCallback();
    if (_onClickItemCallback) _onClickItemCallback();
}

void EventPage::Refresh() {
    // The time goes first, so that UpdateData finds a fresh result of SetLeftTime.
    SetLeftTime();
    UpdateData();
}

bool EventPage::ShowDaysLeft(int graceDays) {
    const ZO_ClientEventData* event = FindEvent();
    const bool isOn = event && ZO_EventManager::DaysLeft(event->eventData, graceDays) > 0;
    if (isOn)
        _banner->SetDaysLeft(event->eventData, graceDays);
    else
        _banner->SetNote(Localisation::Translate("str_endEvent"));
    return isOn;
}

// Two deadlines: with a deleteDay of 3, the banner says that the event is over while the reward
// text counts up to three days more.
void EventCountPage::SetLeftTime() {
    const ZO_ClientEventData* event = FindEvent();
    _banner->ShowRule(ShowDaysLeft() ? _banner->ruleAlias : "Event/str_Rule_Grace");
    _rewardTimeText->text = event ? EventBanner::DaysLeftText(event->eventData, event->eventData.deleteDay,
                                                              "Notice/str_RewardEventTime", "Event/str_LastRewardDay")
                                  : "";
}

void EventContent::SetLeftTime() {
    const ZO_ClientEventData* event = FindEvent();
    _isEvent = ShowDaysLeft(event ? GraceDays(event->eventData) : 0);
    if (_button) _button->SetGrey(!_isEvent);
}

void EventContent::OnClickButton() {
    // A grey button still takes clicks, so the state from the last refresh is tested here.
    if (!_isEvent) return PopupInstanceToast::Show("Notice/str_endEvent");
    PopupEvent::CloseHub();
    CanvasHub::RaiseGameplayEvent(data_EventInfo::FindByEventType(EventType())->opens);
}
