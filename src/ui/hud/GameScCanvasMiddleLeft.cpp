/*
 * Refreshes the shortcuts that a story event concerns and switches their roots on or off.
 */
#include "ui/hud/GameScCanvasMiddleLeft.h"

void GameScCanvasMiddleLeft::OnStoryEvent(GameplayEventType type, int, int) {
    using enum GameplayEventType;
    if (type == CheckBigSale) InitBigSale();
    if (type == CheckAdReward || type == CheckNewDayEvent) InitAdReward();
    if (type == CheckNewDayEvent) UpdateEventIcons();
}

void GameScCanvasMiddleLeft::HideAll() {
    for (Object* root : {tRootAdReward.Get(), tRootAdBigSale.Get(), tRootEventDay.Get(), tRootReachEvent.Get()})
        root->SetActive(false);
}

bool GameScCanvasMiddleLeft::ShowIcon(Object& root, bool isOn) {
    // A root without children stays off whatever isOn says, so after a true answer there is a
    // child to fill.
    root.SetActive(isOn && !root.Children().empty());
    return root.IsActiveSelf();
}
