#pragma once
#include "records/title/ZO_EventProduct.h"

// The steps of the reach event: one track for the mystery eggs that the player has found, one for those of all players,
// and a final reward for the end of the first. The server's wallet remembers which have been paid.
class ReachGoals {
public:
    using Step = ZO_AchieveProductItem;
    using Steps = std::vector<Step>;  // copies: the title data may be read again

    static Steps Track(EventSub track);  // by condition
    static int CountOf(EventSub track);
    static bool IsReceived(const Step& step);
    static bool IsOpen(const Step& step);

    static Steps OpenSteps();
    static bool CheckGetEventRewardData();  // whether there are any
    static bool IsCompleteEvent();

    // Asks the server for the steps, and tells whether it has paid them.
    static void RequestEvent(const Steps& steps, std::function<void(bool paid)> done);
};
