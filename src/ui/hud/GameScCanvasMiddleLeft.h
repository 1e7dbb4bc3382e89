#pragma once
#include "engine/scene/Object.h"
#include "foundation/app/GameplayEventHub.h"
#include "records/GachaCategory.h"

// The column of shortcuts at the left edge: decides which of its four offers are shown. Each icon stands in its root
// for the whole run, and what a tap does is its own business. The meal and the passes above them show themselves.
class GameScCanvasMiddleLeft : public Component {
    COMPONENT(GameScCanvasMiddleLeft, Component)

public:
    Part<Object> tRootAdReward, tRootAdBigSale, tRootEventDay, tRootReachEvent;
    FIELDS(tRootAdReward, tRootAdBigSale, tRootEventDay, tRootReachEvent)

    void OnEnable() override { GamePlayHub::OnGameplayEvent.Add(this, &GameScCanvasMiddleLeft::OnStoryEvent); }
    void OnDisable() override { GamePlayHub::OnGameplayEvent.Remove(this); }
    void HideAll();  // the next player has other offers

    // ---- GameScCanvasMiddleLeft_Shop.cpp

    void InitAdReward();
    void InitBigSale();
    // The draw whose last advert is longest ago, once that is an hour; none while all adverts are used up.
    static std::optional<GachaCategory> CheckForAdTime();

    // ---- GameScCanvasMiddleLeft_Events.cpp

    void InitEventShop();
    void InitRewardEventIcon();
    void UpdateEventIcons();  // those two and the meal, whenever the events have been checked
    static bool CheckForEventShop();

private:
    void OnStoryEvent(GameplayEventType type, int, int);
    // Answers whether the icon is shown now. A root without one takes no room.
    static bool ShowIcon(Object& root, bool isOn);
};
