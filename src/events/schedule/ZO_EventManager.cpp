#include "events/schedule/ZO_EventManager.h"

#include "backend/ZO_PlayerData.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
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

int ZO_EventManager::GetEventDataMainCount(const std::string& eventId) {
    const auto* counts = FindFirst(ZO_PlayerData::gamePlayData.eventDataList, &ZO_PlayerEventData::eventId, eventId);
    return counts ? counts->mainCount : 0;
}
