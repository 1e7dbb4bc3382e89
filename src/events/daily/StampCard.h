#pragma once
#include "backend/RewardList.h"
#include "records/tables/LiveEvents.h"

// One of the three calendars that pay once a day, as it stands now: the cycle of Day30, the newcomer's week Day7, and
// the scheduled Event7. Days are those of the server, and one that is missed is not counted.
struct StampCard {
    using Type = data_EventInfo::Type;

    RewardList rewards;      // by day
    int stamps = 0;          // so many of them have been taken
    bool canAttend = false;  // the next one can be taken today

    static StampCard Of(Type type);
    static bool CanAttend(Type type);  // the same, for the dots: it takes no memory
    bool IsFull() const { return stamps >= int(rewards.size()); }

    // Stamps today, gives its reward and saves both; none when that is not allowed.
    static std::optional<data_RewardInfo> Attend(Type type);
};
