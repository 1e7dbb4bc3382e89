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
    static RewardList RewardsDue();
    // Gives and saves what is due, and answers it.
    static RewardList Grant();
};
