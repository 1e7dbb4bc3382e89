#include "records/saved/ZO_MissionData.h"

int ZO_MissionData::GetMissionCount(int id) const {
    if (const ZO_DailyMission* daily = FindDaliyMission(id)) return daily->count;
    const ZO_SeasonMission* season = FindSeasonMission(id);
    return season ? season->count : 0;
}
