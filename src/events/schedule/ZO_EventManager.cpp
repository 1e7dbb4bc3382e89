#include "events/schedule/ZO_EventManager.h"

#include "backend/ZO_PlayerData.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "records/GlobalStrings.h"
#include "ui/CanvasController.h"

void ZO_EventManager::CheckEvent() {
    auto& running = ZO_GameData::clientEventDataList;
    running.clear();
    const Ticks now = ServerClock::Now();
    for (const ZO_EventData& event : ZO_GameData::GameContents.eventListData) {
        const auto start = FromIsoText(event.sDate), end = FromIsoText(event.eDate);
        const data_EventInfo* info = data_EventInfo::FindByEventType(event.eventType);
        if (!start || !end || !info) continue;
        if (*start < now && now < *end + std::max(0, event.deleteDay) * kTicksPerDay) running.push_back({event, info});
    }
    if (ZO_GameData::IsInBuffEvent()) CanvasController::RaiseGameplayEvent(GameplayEventType::SetEventBuffContent);
}

std::string ZO_EventManager::KeyOfRecord(const std::string& eventId) {
    if (eventId != GlobalStrings::KEY_ATTEND_PASS) return eventId;
    const Ticks now = ServerClock::Now();
    const Ticks firstOfMonth = now - now % kTicksPerDay - (Calendar(now).day - 1) * kTicksPerDay;
    return eventId + "_" + std::to_string(firstOfMonth);
}

ZO_PlayerEventData* ZO_EventManager::FindPlayerEventData(const ZO_ClientEventData& event) {
    const ZO_EventData& row = event.eventData;
    ZO_PlayerEventData* record =
        FindFirst(ZO_PlayerData::gamePlayData.eventDataList, &ZO_PlayerEventData::eventId, KeyOfRecord(row.eventId));
    // An end that was moved reaches the record; a month's end is its own.
    if (record && row.eventId != GlobalStrings::KEY_ATTEND_PASS) record->eDate = row.eDate;
    return record;
}

int ZO_EventManager::GetEventDataMainCount(const std::string& eventId) {
    const auto* counts =
        FindFirst(ZO_PlayerData::gamePlayData.eventDataList, &ZO_PlayerEventData::eventId, KeyOfRecord(eventId));
    return counts ? counts->mainCount : 0;
}
