#pragma once
#include "records/Calendar.h"
#include "records/tables/LiveEvents.h"

struct ZO_ClientEventData;

// What is known of a counting event only while the game runs: the total of all players, and when it was last exchanged.
// The running event and the player's counters move with every check, so they are looked up by `eventId`.
struct EventBaseInfo {
    static constexpr Ticks writeInterval = 300 * kTicksPerSecond, readInterval = 600 * kTicksPerSecond;

    std::string eventId;
    data_EventInfo::Type eventType = data_EventInfo::Type::None;
    Ticks oldWriteServerTime = 0, oldReadServerTime = 0;
    Ticks randomServerTick = 0;                            // keeps all devices from calling at the same moment
    std::string GLOBAL_STATISTICS_KEY, MY_STATISTICS_KEY;  // only the reach event has them
    int globalStatisticsValue = 0;

    // False for an event that counts nothing, or has nothing to pay.
    bool SetEvent(const ZO_ClientEventData& event);

private:
    void SetStatistics();
};
