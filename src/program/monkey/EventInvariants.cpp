#include <set>

#include "backend/ZO_PlayerData.h"
#include "engine/text/Format.h"
#include "events/hub/EventEntries.h"
#include "program/monkey/Invariant.h"

namespace {

// What the player had claimed at one check.
struct EventClaims {
    std::string player = ZO_PlayerData::playerId;
    ZO_AttendationData stamps = ZO_PlayerData::attendationData;
    int grade = ZO_PlayerData::gamePlayData.newbieGrade;
};

// A claim that is forgotten can be made again.
const Invariant kEventClaimsStay("stamps and grades are taken once, across restarts too", Invariant::Always, [] {
    static EventClaims last;
    const EventClaims before = std::exchange(last, {});
    if (before.player != last.player) return std::string();
    const ZO_AttendationData &was = before.stamps, &is = last.stamps;
    const bool mainHolds = is.lastMainAttendDay != was.lastMainAttendDay || is.mainAttendCount == was.mainAttendCount;
    const int newcomerStamps = is.lastsubAttendDay != was.lastsubAttendDay;
    const bool subHolds = is.subAttendCount == was.subAttendCount + newcomerStamps;
    return Invariant::Unless(mainHolds && subHolds && last.grade >= before.grade, ToJson(was) + " then " + ToJson(is));
});

const Invariant kEventCountersAreSound("an event has one record, and it counts nothing below 0", Invariant::Always, [] {
    std::set<std::string> ids;
    for (const ZO_PlayerEventData& record : ZO_PlayerData::gamePlayData.eventDataList)
        if (!ids.insert(record.eventId).second || record.mainCount < 0) return ToJson(record);
    return std::string();
});

const Invariant kReachStepsArePaidOnce("a step of the reach event is paid once", Invariant::Always, [] {
    std::set<std::string> ids;
    for (const std::string& id : ZO_PlayerData::GetWalletForReadOnly().eventData)
        if (!ids.insert(id).second) return id;
    return std::string();
});

const Invariant kEventEntriesAreHonest("no entry of the hub reads Ended, or Done under a dot", Invariant::AtRest, [] {
    for (const EventEntries::EventInfoData& entry : EventEntries::Listed()) {
        const std::string subtitle = EventEntries::SubtitleAlias(*entry.eventInfo);
        if (subtitle == "str_endEvent" || (entry.isCanReceive && subtitle != entry.eventInfo->subAlias))
            return Format("{0}: {1}", NameOf(entry.eventInfo->eventType), subtitle);
    }
    return std::string();
});

}  // namespace
