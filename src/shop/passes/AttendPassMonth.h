#pragma once
#include "backend/RewardList.h"
#include "records/Calendar.h"
#include "records/saved/ZO_MainStoryPlayData.h"
#include "records/tables/LiveEvents.h"
#include "records/tables/Shop.h"

// The attendance pass of this month: a free and a gold reward for each day, which wait until the month ends. In its
// record, mainCount is the last day taken of the gold track and subCount that of the free one.
class AttendPassMonth {
public:
    using Track = data_EventRewardInfo::List;

    // None while the event doesn't run or the event manager has made no record. Don't keep it: the list moves.
    static ZO_PlayerEventData* FindRecord();
    static Track TrackOf(EventSub track);  // by day
    static const data_ShopProductInfo* FindGoldPass();
    static bool HasGoldPass();
    static int DaysOfMonth();

    static bool IsAnyDue();

    // What the player may take at this moment, also if the month ends while an answer is waited for.
    struct Claim {
        std::string record;
        int day = 0;
        bool hasGoldPass = false;
    };
    static Claim MakeClaim();
    static RewardList RewardsDue(const Claim& claim);
    // Gives and saves what is due, and answers it.
    static RewardList Grant(const Claim& claim);

private:
    static ZO_PlayerEventData* FindRecord(const Claim& claim);
};
