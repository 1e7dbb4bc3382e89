/*
 * Makes, finds, renews and removes the player's records of events, which live in eventDataList of
 * the saved data. After each check of the schedule, SetCreateEvent gives the first running event
 * of a type its record and its EventBaseInfo, and SetRemoveEvent clears what is over. Records are
 * found by KeyOfRecord, which is the event's id except for the attendance pass, whose key changes
 * with the month. Counting changes only the record in memory, while making and removing records
 * also uploads them.
 */
#include "backend/ZO_PlayerData.h"
#include "events/schedule/ZO_EventManager.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "records/GlobalStrings.h"

namespace {

std::vector<ZO_PlayerEventData>& EventCounters() { return ZO_PlayerData::gamePlayData.eventDataList; }

ZO_PlayerEventData* FindEventCounters(const std::string& eventId) {
    const std::string_view key = ZO_EventManager::KeyOfRecord(eventId);
    const auto found = std::ranges::find(EventCounters(), key, &ZO_PlayerEventData::eventId);
    return found == EventCounters().end() ? nullptr : &*found;
}

Ticks MomentOf(const std::string& date) { return FromIsoText(date).value_or(0); }

Ticks StartOfMonthOf(Ticks moment) {
    // Cuts off the time of day, then goes back to the first: the 15th at 10:00 loses 10 hours and
    // then 14 days.
    return moment - moment % kTicksPerDay - (Calendar(moment).day - 1) * kTicksPerDay;
}

std::string LastSecondOfThisMonth() {
    // No month is longer than 31 days, so the first plus 31 days lies in the next month: 1
    // February leads to early March, back to 1 March, and one second less is the end of February.
    const Ticks nextMonth = StartOfMonthOf(StartOfMonthOf(ServerClock::Now()) + 31 * kTicksPerDay);
    std::string text = ToIsoText(nextMonth - kTicksPerSecond);
    return text.insert(text.size() - 1, ".00");
}

}  // namespace

std::string_view ZO_EventManager::KeyOfRecord(std::string_view eventId) {
    if (eventId != GlobalStrings::KEY_ATTEND_PASS) return eventId;
    static Ticks month = 0;  // a dot asks every second
    static std::string key;
    if (const Ticks now = StartOfMonthOf(ServerClock::Now()); now != month) {
        month = now;
        key = Format("{0}_{1}", eventId, month);
    }
    // The view points into the caller's text or into the static key, which is rewritten when the
    // month changes. Whoever keeps it must copy it, as CreatePlayerEventData does.
    return key;
}

ZO_PlayerEventData* ZO_EventManager::FindPlayerEventData(const ZO_ClientEventData& event) {
    const ZO_EventData& row = event.eventData;
    // The pointer goes into the vector of records, so it ends as soon as a record is added or
    // erased.
    ZO_PlayerEventData* record = FindEventCounters(row.eventId);
    // An end that was moved reaches the record; a month's end is its own.
    if (record && row.eventId != GlobalStrings::KEY_ATTEND_PASS) record->eDate = row.eDate;
    return record;
}

ZO_PlayerEventData* ZO_EventManager::FindPlayerEventData(Type type) {
    const ZO_ClientEventData* event = ZO_GameData::FindEventByType(type);
    return event ? FindPlayerEventData(*event) : nullptr;
}

// ---- making and removing

void ZO_EventManager::SetCreateAndDestroyEvent() {
    // Making comes first: it may give a record that was set aside its plain id again, and the
    // removal then sees it as running and spares it.
    SetCreateEvent();
    SetRemoveEvent();
}

// The player has done nothing for it, so the time of the last save stays: the offline reward counts from there.
void ZO_EventManager::UploadCounters() {
    ZO_PlayerData::Commit({.gamePlayData = true, .needUpdategGameSaveTime = false}, ZO_PlayerData::WalletChange::Stays);
}

// Of a type, only the first counts: the last run may be in its days of grace, and mustn't take back the counters.
void ZO_EventManager::SetCreateEvent() {
    // The |= below still calls CreatePlayerEventData after one record was made, and a single
    // upload then covers them all.
    bool isCreated = false;
    for (const ZO_ClientEventData& event : ZO_GameData::clientEventDataList)
        if (event.eventInfo->isPlayerEventData && ContainDicZoEventInfoType(event.eventData.eventId) &&
            ZO_GameData::FindEventByType(event.eventInfo->eventType) == &event)
            isCreated |= CreatePlayerEventData(event);
    if (isCreated) UploadCounters();
}

bool ZO_EventManager::CreatePlayerEventData(const ZO_ClientEventData& event) {
    const ZO_EventData& row = event.eventData;
    // This order matters. TurnToRun compares the end in the record with the schedule, and
    // FindPlayerEventData overwrites that end. TurnToRun may also remove the EventBaseInfo of
    // another run, which CreateBaseEvent then replaces.
    TurnToRun(row);
    CreateBaseEvent(event);
    if (FindPlayerEventData(event)) return false;

    ZO_PlayerEventData record{.eventId = std::string(KeyOfRecord(row.eventId)), .eDate = row.eDate};
    if (row.eventId == GlobalStrings::KEY_ATTEND_PASS) record.eDate = LastSecondOfThisMonth();
    // This event starts from the team level of the moment, kept in subCount, and from statistics
    // that are reset. Both happen only when the record is made, so a later check doesn't move the
    // start.
    if (row.eventId == NameOf(Type::ReachEvent1)) {
        record.subCount = ZO_PlayerData::gamePlayData.GetTeamLevel();
        ZO_PlayerData::ResetStatistics(ZO_PlayerData::GetStatisticsKey_Event01_Mine());
    }
    EventCounters().push_back(std::move(record));
    return true;
}

// All runs of an event share its id, and a player may have been away while none ran. What was counted in another run is
// set aside under its end: if only the clock was wrong, that run comes back.
void ZO_EventManager::TurnToRun(const ZO_EventData& event) {
    const auto find = [](const std::string& id) {
        return FindFirst(EventCounters(), &ZO_PlayerEventData::eventId, id);
    };
    // Take a run from 10 to 20 June with deleteDay 2, so that end is 22 June. A record ending on 5
    // June is from an earlier run. One ending on 30 June is from a later run only if the last
    // visit was after 22 June or a record of this run lies aside; otherwise it stays in place.
    const Ticks start = MomentOf(event.sDate), end = MomentOf(event.eDate) + event.deleteDay * kTicksPerDay;
    const std::string aside = event.eventId + "@" + event.eDate;
    ZO_PlayerEventData* record = find(event.eventId);
    const bool isEarlier = record && MomentOf(record->eDate) <= start;
    // Else only the end has been moved.
    const bool isLater =
        record && MomentOf(record->eDate) > end && (ZO_PlayerData::LastVisit() > end || find(aside) != nullptr);
    if (isEarlier || isLater) {
        // Id E with end D becomes E@D, the same form as the name in aside, so the record is found
        // again when a run with that end is back.
        record->eventId += "@" + record->eDate;
        RemoveEventBaseInfo(event.eventId);
        record = nullptr;
    }
    if (!record) record = find(aside);
    if (record) record->eventId = event.eventId;
}

void ZO_EventManager::SetRemoveEvent() {
    // A record that was set aside, or one with a month's key, matches no row by its id and so gets
    // no days of grace.
    const auto endOf = [](const ZO_PlayerEventData& record) {
        const auto* row = FindFirst(ZO_GameData::GameContents.eventListData, &ZO_EventData::eventId, record.eventId);
        return MomentOf(record.eDate) + (row ? row->deleteDay : 0) * kTicksPerDay;
    };
    const auto isForgotten = [&](const ZO_PlayerEventData& record) {
        return !FindZoEventInfo(record.eventId) && ServerClock::IsLongPast(endOf(record));
    };
    // There are two limits: the EventBaseInfo goes as soon as the end is past, but the record
    // stays until IsLongPast, so TurnToRun can still bring it back.
    for (const ZO_PlayerEventData& record : EventCounters())
        if (!FindZoEventInfo(record.eventId) && endOf(record) < ServerClock::Now()) RemoveEventBaseInfo(record.eventId);
    if (std::erase_if(EventCounters(), isForgotten)) UploadCounters();
}

void ZO_EventManager::CreateBaseEvent(const ZO_ClientEventData& event) {
    EventBaseInfo info;
    // There is one EventBaseInfo for each type. SetEvent is called only if none exists yet, and
    // its refusal keeps the info out of the list.
    if (!FindBaseEventInfo(event.eventInfo->eventType) && info.SetEvent(event))
        ZO_GameData::eventBaseInfoList.push_back(std::move(info));
}

EventBaseInfo* ZO_EventManager::FindBaseEventInfo(Type type) {
    return FindFirst(ZO_GameData::eventBaseInfoList, &EventBaseInfo::eventType, type);
}

void ZO_EventManager::RemoveEventBaseInfo(const std::string& eventId) {
    std::erase_if(ZO_GameData::eventBaseInfoList, [&](const EventBaseInfo& info) { return info.eventId == eventId; });
}

// ---- counting

int ZO_EventManager::GetEventDataMainCount(const std::string& eventId) {
    // Works from the id alone, so a record is still read when its event has left the running list;
    // the lookup by type needs a running event.
    const ZO_PlayerEventData* record = FindEventCounters(eventId);
    return record ? record->mainCount : 0;
}

int ZO_EventManager::GetEventDataMainCount(Type type) {
    const ZO_PlayerEventData* record = FindPlayerEventData(type);
    return record ? record->mainCount : 0;
}

int ZO_EventManager::GetEventDataSubCount(Type type) {
    const ZO_PlayerEventData* record = FindPlayerEventData(type);
    return record ? record->subCount : 0;
}

void ZO_EventManager::AddEventCount(int amount, const ZO_ClientEventData& event) {
    if (!ContainDicZoEventInfoType(event.eventData.eventId) || !event.eventInfo->isPlayerEventData) return;
    if (ZO_PlayerEventData* record = FindPlayerEventData(event)) record->mainCount += amount;
}

void ZO_EventManager::AddSubEventCount(int amount, const ZO_ClientEventData& event) {
    if (!ContainDicZoEventInfoType(event.eventData.eventId)) return;
    if (ZO_PlayerEventData* record = FindPlayerEventData(event)) record->subCount += amount;
}

bool ZO_EventManager::SpendEventData(int amount, const ZO_ClientEventData& event) {
    ZO_PlayerEventData* record = FindPlayerEventData(event);
    // Tested before anything is taken: with 5 gathered, a price of 7 answers false and leaves the
    // 5.
    if (!record || record->mainCount < amount) return false;
    record->mainCount -= amount;
    return true;
}
