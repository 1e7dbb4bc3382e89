/*
 * Reports what this player has gathered to a statistic shared by all players, and reads the total
 * back from a leaderboard. FlushData does both for each EventBaseInfo with a global key, at its
 * own intervals and with a random delay that spreads the calls of many players; FlushDataForce
 * does both at once and leaves the times alone. Answers come later, so they look up the
 * EventBaseInfo again by type instead of holding on to it.
 */
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "engine/platform/Platform.h"
#include "events/schedule/ZO_EventManager.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "records/ZO_Constants.h"
#include "services/Deployment.h"
#include "services/Services.h"

void ZO_EventManager::FlushData() {
    const Ticks now = ServerClock::Now();
    for (EventBaseInfo& info : ZO_GameData::eventBaseInfoList) {
        if (info.GLOBAL_STATISTICS_KEY.empty()) continue;
        if (info.randomServerTick == 0)
            info.randomServerTick =
                Platform::Get().random.Int(0, ZO_Constants::LEADERBOARD_EVENT_RANDOM_MAX) * kTicksPerSecond;
        if (info.oldWriteServerTime + info.writeInterval + info.randomServerTick < now) {
            WriteData(info);
            // The random delay counts here and in the test above: with an interval of 60 s and a
            // delay of 5 s, the next write is due after 70 s.
            info.oldWriteServerTime = now + info.randomServerTick;
        }
        if (info.oldReadServerTime + info.readInterval + info.randomServerTick < now) {
            ReadData(info);
            info.oldReadServerTime = now + info.randomServerTick;
        }
    }
}

void ZO_EventManager::FlushDataForce() {
    for (const EventBaseInfo& info : ZO_GameData::eventBaseInfoList) {
        if (info.GLOBAL_STATISTICS_KEY.empty()) continue;
        WriteData(info);
        ReadData(info);
    }
}

void ZO_EventManager::WriteData(const EventBaseInfo& info) {
    const std::string& mine = info.MY_STATISTICS_KEY;
    const int count = GetEventDataMainCount(info.eventId);
    // Only the difference is sent: 12 gathered and 9 reported give 3. The statistic then stands at
    // 12 at once, and a failure takes the 3 back.
    const int increase = count - ZO_PlayerData::GetStatistics(mine);
    if (count < 1 || increase < 1) return;
    // What is on its way counts as reported, or the next report would hold it again.
    ZO_PlayerData::userStatistics[mine] += increase;
    ZO_CloudScript::UpdateStatistics(info.GLOBAL_STATISTICS_KEY, increase, mine, count,
                                     [=, type = info.eventType](bool success) {
                                         if (!success) ZO_PlayerData::userStatistics[mine] -= increase;
                                         EventBaseInfo* still = FindBaseEventInfo(type);
                                         if (success && still) still->globalStatisticsValue += increase;
                                     });
    UploadCounters();
}

void ZO_EventManager::ReadData(const EventBaseInfo& info) {
    const auto read = [type = info.eventType](const ZO_GameData::Entries& entries) {
        const std::string master = Deployment::MasterOf(Services::Get().backend->titleId);
        // The total is the value in the master player's entry; without that entry the old value
        // stays.
        const LeaderboardEntry* total = FindFirst(entries, &LeaderboardEntry::playerId, master);
        EventBaseInfo* still = FindBaseEventInfo(type);
        if (total && still) still->globalStatisticsValue = total->value;
    };
    // As a laptop wakes up, there is no line for a moment, and the visit may end before the next read is due.
    const auto failed = [type = info.eventType] {
        constexpr Ticks kSoon = 20 * kTicksPerSecond;
        // Sets the time back so that the test in FlushData comes true in 20 seconds: interval and
        // delay are subtracted here and added again there.
        if (EventBaseInfo* still = FindBaseEventInfo(type))
            still->oldReadServerTime = ServerClock::Now() + kSoon - still->readInterval - still->randomServerTick;
    };
    ZO_GameData::GetLeaderboardForEventData(info.GLOBAL_STATISTICS_KEY, read, failed);
}
