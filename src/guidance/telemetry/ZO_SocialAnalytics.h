#pragma once
#include "records/tables/Interface.h"

// Tells the social network's counter of app events what the player has reached.
class ZO_SocialAnalytics {
public:
    INNER_ENUM(LogState, COMPLETED_TUTORIAL, ACHIEVED_LEVEL, UNLOCKED_ACHIEVEMENTS, Gacha, Reward)

    static void InitializeAnalytics();  // tells that the app is in use
    static void OnPauseChanged(bool paused);
    static void SendSocialLog(LogState state, std::string_view log, const data_analyticsInfo* milestone = nullptr);

private:
    static void SetEventHistory(const data_analyticsInfo& milestone);
};
