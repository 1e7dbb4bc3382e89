#include "guidance/ZO_MissionController.h"

#include "backend/ZO_PlayerData.h"

void ZO_MissionController::AddMission(Type mission, int count) {
    ZO_PlayerData::AddMissionData(int(mission), count);
    ZO_PlayerData::missionData.AddMission(int(mission), count);
}

void ZO_MissionController::SetMission(Type mission, int value) {
    if (mission != Type::StageClear && mission != Type::TeamLevel) return;
    ZO_MissionData& data = ZO_PlayerData::missionData;
    if (ZO_SeasonMission* reached = data.FindSeasonMission(int(mission)))
        reached->count = value;
    else
        data.AddMission(int(mission), value);
}
