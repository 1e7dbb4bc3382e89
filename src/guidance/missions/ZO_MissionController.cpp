#include "guidance/missions/ZO_MissionController.h"

#include "backend/ZO_PlayerData.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/tables/GameData.h"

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

void ZO_MissionController::ResetDailyMission() {
    ZO_MissionData& data = ZO_PlayerData::missionData;
    data.dailyMissions.clear();
    for (const data_MissionInfo& mission : Tables().missionInfoList)
        if (mission.isDaily == data_MissionInfo::IsDaily::Daily)
            data.dailyMissions.push_back({.id = int(mission.missionType)});
    data.dayOffset = ServerClock::Today().dayOfYear;
    ZO_PlayerData::isMissionWorking = false;
    ZO_GamePlay::reservePacket.mission = ZO_GamePlay::reservePacket.showBusy = true;
}
