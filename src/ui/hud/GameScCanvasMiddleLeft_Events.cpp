/*
 * Shows the event icons according to the events that are running; UpdateEventIcons refreshes both
 * and has the meal check itself.
 */
#include "events/notices/EventIcons.h"
#include "events/schedule/ZO_EventManager.h"
#include "gamedata/ZO_GameData.h"
#include "ui/hud/GameScCanvasMiddleLeft.h"

bool GameScCanvasMiddleLeft::CheckForEventShop() {
    return ZO_GameData::IsInEventByType(data_EventInfo::Type::EventShop);
}

void GameScCanvasMiddleLeft::InitEventShop() { ShowIcon(*tRootEventDay, CheckForEventShop()); }

void GameScCanvasMiddleLeft::InitRewardEventIcon() {
    const std::string recent = ZO_EventManager::GetRecentEvent();
    // An empty name means there is no event to show. The icon is looked up only once its root is
    // known to be on and to have a child.
    if (ShowIcon(*tRootReachEvent, !recent.empty()))
        tRootReachEvent->FindInChildren<RewardEventIcon>()->Init(ZO_EventManager::GetValueDicZoEventInfoType(recent));
}

void GameScCanvasMiddleLeft::UpdateEventIcons() {
    InitEventShop();
    InitRewardEventIcon();
    GetObject().FindInChildren<ThreeMeal>()->CheckVisibleThreeMeal();
}
