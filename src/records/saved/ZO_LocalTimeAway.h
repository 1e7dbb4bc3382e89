#pragma once
#include <vector>

#include "engine/data/Record.h"

// What has been paid for breaks, and not been told yet.
struct ZO_LocalTimeAway {
    int64_t minits = 0;
    std::vector<double> earned;  // in the order of ZO_PlayerData::OfflineReward
    FIELDS(minits, earned)
};
