#pragma once
#include "engine/data/Record.h"
#include "records/saved/Find.h"

struct ZO_DailyMission {
    int id = 0;
    int count = 0;
    bool reward = false;  // claimed today
    FIELDS(id, count, reward)
};

struct ZO_SeasonMission {
    int id = 0;
    int count = 0;
    int rewardCount = 0;  // the part of the count that has been paid out
    FIELDS(id, count, rewardCount)
};

// The section "MissionData".
struct ZO_MissionData {
    int dayOffset = 0;  // day of the year of the last daily reset
    uint64_t ver = 0;
    std::vector<ZO_DailyMission> dailyMissions;
    std::vector<ZO_SeasonMission> seasonMissions;
    FIELDS(dayOffset, ver, dailyMissions, seasonMissions)

    ZO_DailyMission* FindDaliyMission(int id) { return FindFirst(dailyMissions, &ZO_DailyMission::id, id); }
    const ZO_DailyMission* FindDaliyMission(int id) const { return FindFirst(dailyMissions, &ZO_DailyMission::id, id); }
    ZO_SeasonMission* FindSeasonMission(int id) { return FindFirst(seasonMissions, &ZO_SeasonMission::id, id); }
    const ZO_SeasonMission* FindSeasonMission(int id) const {
        return FindFirst(seasonMissions, &ZO_SeasonMission::id, id);
    }
    int GetMissionCount(int id) const;
    // The first count of a mission lists it, among the daily ones or the others as its table row says.
    void AddMission(int id, int count);
};

// The journal of the device copy: what was counted since the section was last uploaded, oldest first.
struct ZO_LocalMission {
    int missionType = 0;
    int count = 0;
    uint64_t ver = 0;  // of the section when this was counted: a later one includes it
    FIELDS(missionType, count, ver)
};

struct ZO_LocalMissionData {
    std::vector<ZO_LocalMission> localMissions;
    FIELDS(localMissions)
};
