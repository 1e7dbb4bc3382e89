#pragma once
#include "records/saved/ZO_BattleData.h"
#include "records/saved/ZO_MissionData.h"

// What is counted anew each day, or each week, as the device has left it on that day.
struct ZO_LocalDay {
    int64_t day = 0;  // since the year 1
    std::vector<ZO_DailyMission> missions;
    int bossBattles = 0;
    int bossDifficult = 0;
    ZO_TribeTowerData tower;
    FIELDS(day, missions, bossBattles, bossDifficult, tower)
};
