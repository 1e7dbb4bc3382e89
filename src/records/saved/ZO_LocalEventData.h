#pragma once
#include "engine/data/Record.h"

// The roulette's state of today. Never leaves the device.
struct ZO_LocalEventData {
    int wheel_dayCount = 0;
    std::vector<int> wheel_dataList;
    FIELDS(wheel_dayCount, wheel_dataList)
};
