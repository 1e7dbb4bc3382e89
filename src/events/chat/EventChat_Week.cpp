/*
 * Fills the page for either phrase: EventType() picks the daily or weekly reset time and the gift,
 * marked Received once taken. If no gift is found, _gift stays as it was.
 */
#include "events/chat/EventChat_Week.h"

#include "events/chat/ZO_ChatEvent.h"
#include "ui/widgets/ResetTime.h"

void EventChat_Week::UpdateData() {
    _resetTime->text = EventType() == Type::ChatEvent ? ResetTime::OfDay() : ResetTime::OfWeek();
    if (const data_ShopProductInfo* gift = ZO_ChatEvent::FindGift(EventType())) {
        const bool isTaken = ZO_ChatEvent::IsGiftTaken(EventType());
        _gift->UpdateData({gift->rewardType, 0, float(gift->amount)}, "",
                          isTaken ? RewardStep::State::Received : RewardStep::State::Ahead);
    }
}
