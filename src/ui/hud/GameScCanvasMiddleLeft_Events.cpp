#include "gamedata/ZO_GameData.h"
#include "ui/hud/GameScCanvasMiddleLeft.h"

bool GameScCanvasMiddleLeft::CheckForEventShop() {
    return ZO_GameData::IsInEventByType(data_EventInfo::Type::EventShop);
}

void GameScCanvasMiddleLeft::InitEventShop() { ShowIcon(*tRootEventDay, CheckForEventShop()); }

void GameScCanvasMiddleLeft::InitRewardEventIcon() {
    ShowIcon(*tRootReachEvent, !ZO_GameData::clientEventDataList.empty());
}
