#pragma once
#include "records/tables/Guidance.h"

// Counts what the player does for the missions.
class ZO_MissionController {
public:
    using Type = data_MissionInfo::Type;

    static void AddMission(Type mission, int count = 1);
    // For what is reached rather than counted: StageClear and TeamLevel, no others.
    static void SetMission(Type mission, int value);

    static void ResetDailyMission();  // a new day; whoever calls it uploads
};
