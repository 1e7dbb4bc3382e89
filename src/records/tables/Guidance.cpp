/*
 * Finds missions, guide missions, tutorial steps and defeat tips in the shared tables; apart from
 * the guide mission lookup by id, each search goes row by row and stops at the first match.
 */
#include "records/tables/Guidance.h"

#include "records/tables/GameData.h"

const data_MissionInfo* data_MissionInfo::Find(Type type) {
    return FirstRow(Tables().missionInfoList, [&](const auto& row) { return row.missionType == type; });
}

const data_GuideMissionInfo* data_GuideMissionInfo::FindById(int id) { return Tables().guideMissionInfoList.Find(id); }

// Several guide missions can share a type; the one earliest in the table is returned.
const data_GuideMissionInfo* data_GuideMissionInfo::FindByType(Types type) {
    return FirstRow(Tables().guideMissionInfoList, [&](const auto& row) { return row.type == type; });
}

const data_TutorialInfo* data_TutorialInfo::Find(TutorialType type) {
    return FirstRow(Tables().tutorialInfoList, [&](const auto& row) { return row.type == type; });
}

const data_GameTipInfo* data_GameTipInfo::Find_defeat(Type category) {
    return FirstRow(Tables().gametipinfoList_defeat, [&](const auto& row) { return row.type == category; });
}
