#include "records/saved/ZO_MissionData.h"

#include "records/tables/Guidance.h"

// Room for all kinds, so that the first egg of a day takes no memory in the middle of the fight.
constexpr size_t kMissionsAtOnce = 64;

void ZO_MissionData::AddMission(int id, int count) {
    dailyMissions.reserve(kMissionsAtOnce);
    seasonMissions.reserve(kMissionsAtOnce);
    if (ZO_DailyMission* daily = FindDaliyMission(id)) {
        daily->count += count;
        return;
    }
    if (ZO_SeasonMission* season = FindSeasonMission(id)) {
        season->count += count;
        return;
    }
    const data_MissionInfo* info = data_MissionInfo::FindById(id);
    if (!info) return;
    if (info->isDaily == data_MissionInfo::IsDaily::Daily)
        dailyMissions.push_back({id, count});
    else
        seasonMissions.push_back({id, count});
}

int ZO_MissionData::GetMissionCount(int id) const {
    if (const ZO_DailyMission* daily = FindDaliyMission(id)) return daily->count;
    const ZO_SeasonMission* season = FindSeasonMission(id);
    return season ? season->count : 0;
}
