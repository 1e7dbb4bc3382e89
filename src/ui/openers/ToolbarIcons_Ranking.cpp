#include "backend/ZO_PlayerData.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "ui/menu/Screens.h"
#include "ui/menu/ToolbarIcons.h"

// A list that is due is forgotten first, so that the screen reads it anew.
void ToolbarIcons::OnClickRanking() {
    const std::string key = ZO_PlayerData::GetStatisticsKey_Stage();
    if (ZO_GameData::leaderboardController.GetNextUpdateTime(false, key) < ServerClock::Now())
        ZO_GameData::ResetRecord(key, true);
    Screens::Open("PopupRankingList");
}
