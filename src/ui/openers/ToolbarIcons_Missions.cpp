/*
 * Opens the mission list by way of the daily reset check, never directly.
 */
#include "gamedata/ZO_GamePlay.h"
#include "guidance/missions/PopupMissionList.h"
#include "ui/menu/Screens.h"
#include "ui/menu/ToolbarIcons.h"

// Yesterday's missions are never shown.
void ToolbarIcons::OnClickMission() {
    ZO_GamePlay::CheckResetDailyMission(Screens::AfterDailyReset(PopupMissionList::Open));
}
