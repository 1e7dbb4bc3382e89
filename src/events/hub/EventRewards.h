#pragma once
#include "backend/RewardList.h"
#include "records/tables/LiveEvents.h"

// What the events that pay on the device have in common.
class EventRewards {
public:
    static data_RewardInfo Of(const std::string& vcKey, int amount);  // of the type None for an unknown code
    // A line for each type of item, in the order of their first appearance; unknown ones are left out.
    static RewardList Merged(const RewardList& rewards);
    static RewardList Merged(const data_EventRewardInfo::List& rows);

    // Gives the rows and saves them with the progress, in one step.
    static void Grant(const data_EventRewardInfo::List& rows);
    static void Show(const RewardList& rewards, std::string title = "");  // empty: "Event rewards"
    // The same for a gift: while others wait in the hub, a second button takes the next one.
    static void ShowGift(const RewardList& rewards, std::string title = "");
    static void SayNothingToTake(bool isFinished);
    static void UpdateCoins();
};
