/*
 * Ties an EventBaseInfo to one live event and tells whether there is anything to pay out for it.
 */
#include "gamedata/EventBaseInfo.h"

#include "backend/ZO_PlayerData.h"
#include "gamedata/ZO_GameData.h"

bool EventBaseInfo::SetEvent(const ZO_ClientEventData& event) {
    // The id is stored even if the answer is false in the end, so an object that holds one refuses
    // a second event.
    if (!eventId.empty() || !event.eventInfo->isPlayerEventData) return false;
    eventId = event.eventData.eventId;
    eventType = event.eventInfo->eventType;
    SetStatistics();
    // A list found here decides alone, even an empty one; the product lists are asked only where
    // the event's type has none.
    if (const auto* rewards = data_EventRewardInfo::FindAll(event.eventData.eventType)) return !rewards->empty();

    const ZO_EventProduct& products = ZO_GameData::EventProduct;
    switch (eventType) {
        case data_EventInfo::Type::DropEvent: return !products.eventProductList.empty();
        case data_EventInfo::Type::ReachEvent1: return !products.achieveProductItemList.empty();
        case data_EventInfo::Type::Event7: return !products.attendation7NewItemList.empty();
        default: return false;
    }
}

void EventBaseInfo::SetStatistics() {
    if (eventType != data_EventInfo::Type::ReachEvent1) return;
    GLOBAL_STATISTICS_KEY = ZO_PlayerData::GetStatisticsKey_Event01_Global();
    MY_STATISTICS_KEY = ZO_PlayerData::GetStatisticsKey_Event01_Mine();
}
