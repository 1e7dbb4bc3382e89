/*
 * Keeps clientEventDataList, the list of running events that the lookups here search. Reset maps
 * ids to types from the title data and must come before CheckEvent, because counters are made only
 * for ids in that map. CheckEvent picks the rows whose time holds the server clock, then renews
 * the buffs, the counters and the icons, in that order. Until it has run, the lookups for ids,
 * addresses and the advertised event find nothing new.
 */
#include "events/schedule/ZO_EventManager.h"

#include "battle/buffs/ZO_BuffManager.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"

// The loop doesn't stop at a match, so the last one in the list decides, even if its address is
// empty.
static std::string UrlOfLastEventWith(std::string ZO_EventData::*field, std::string_view value) {
    std::string url;
    for (const auto& [event, info] : ZO_GameData::clientEventDataList)
        if (event.*field == value) url = Localisation::Language() == "Korean" ? event.url_ko : event.url_en;
    return url;
}

void ZO_EventManager::Reset() {
    _dicZoEventInfoType.clear();
    for (const ZO_EventData& event : ZO_GameData::GameContents.eventListData)
        if (const data_EventInfo* info = data_EventInfo::FindByEventType(event.eventType))
            _dicZoEventInfoType.emplace(event.eventId, info->eventType);
}

ZO_EventManager::Type ZO_EventManager::GetValueDicZoEventInfoType(const std::string& eventId) {
    const auto found = _dicZoEventInfoType.find(eventId);
    return found == _dicZoEventInfoType.end() ? Type::None : found->second;
}

// The first stage of a start begins before the events are known, and meals begin in the middle of one.
static void RefreshEventBuffs() {
    // This must be a copy: the update below writes to buffEvent, and the comparison needs the old
    // power and speed.
    const ZO_Buff_Event before = ZO_BuffManager::buffEvent;
    ZO_GamePlay::CheckEventBuff();
    ZO_BuffManager::UpdateBuffForEvent(ZO_BuffManager::Specs::Refresh);
    const ZO_Buff_Event& now = ZO_BuffManager::buffEvent;
    if (now.event_AttackPower != before.event_AttackPower || now.event_AttackSpeed != before.event_AttackSpeed)
        GamePlayHub::RaiseGameplayEvent(GameplayEventType::ChangeSoulBuff);
}

void ZO_EventManager::CheckEvent() {
    auto& running = ZO_GameData::clientEventDataList;
    running.clear();
    const Ticks now = ServerClock::Now();
    for (const ZO_EventData& event : ZO_GameData::GameContents.eventListData) {
        const auto start = FromIsoText(event.sDate), end = FromIsoText(event.eDate);
        const data_EventInfo* info = data_EventInfo::FindByEventType(event.eventType);
        if (!start || !end || !info) continue;
        // Both bounds are exclusive. With deleteDay 3, an event stays in the list for three days
        // after its end; a negative deleteDay counts as 0.
        if (now <= *start || now >= *end + std::max(0, event.deleteDay) * kTicksPerDay) continue;
        running.push_back({event, info});
        if (event.val == 0) running.back().eventData.val = 1;  // a factor that was forgotten takes nothing away
    }
    RefreshEventBuffs();
    if (ZO_GameData::IsInBuffEvent()) CanvasHub::RaiseGameplayEvent(GameplayEventType::SetEventBuffContent);
    SetCreateAndDestroyEvent();
    CanvasHub::RaiseGameplayEvent(GameplayEventType::VisibleThreeMeal);
    CanvasHub::RaiseGameplayEvent(GameplayEventType::CheckNoticeEvent);
}

const ZO_EventData* ZO_EventManager::FindZoEventInfo(const std::string& eventId) {
    for (const ZO_ClientEventData& event : ZO_GameData::clientEventDataList)
        if (event.eventData.eventId == eventId) return &event.eventData;
    return nullptr;
}

std::string ZO_EventManager::GetEventUrl(const std::string& eventId) {
    return UrlOfLastEventWith(&ZO_EventData::eventId, eventId);
}

std::string ZO_EventManager::GetEventUrlByType(Type type) {
    return UrlOfLastEventWith(&ZO_EventData::eventType, NameOf(type));
}

std::string ZO_EventManager::GetRecentEvent() {
    const auto& running = ZO_GameData::clientEventDataList;
    if (running.empty()) return "";
    // The bound starts at the last entry's priority and only falls. Priorities 3, 1, 2 without
    // buffs skip the 3, take the 1 and skip the 2. Among equals the later one wins.
    int bound = running.back().eventInfo->priority;
    std::string recent;
    for (const auto& [event, info] : running) {
        if (info->isBuff || info->priority > bound) continue;
        bound = info->priority;
        recent = event.eventId;
    }
    return recent;
}

int ZO_EventManager::DaysLeft(const ZO_EventData& event, int graceDays) {
    // An end that can't be read becomes 0, long before now, and so gives 0 days.
    const Ticks left = FromIsoText(event.eDate).value_or(0) + graceDays * kTicksPerDay - ServerClock::Now();
    return left > 0 ? int(left / kTicksPerDay) + 1 : 0;
}
