#include "ui/hud/GameScCanvasMiddleLeft.h"

void GameScCanvasMiddleLeft::Init() {
    InitBigSale();
    InitCheckNewDayEvent();
}

void GameScCanvasMiddleLeft::InitCheckNewDayEvent() {
    InitAdReward();
    InitEventShop();
    InitRewardEventIcon();
}

void GameScCanvasMiddleLeft::HideAll() {
    for (Object* root : {tRootAdReward.Get(), tRootAdBigSale.Get(), tRootEventDay.Get(), tRootReachEvent.Get()})
        root->SetActive(false);
}

bool GameScCanvasMiddleLeft::ShowIcon(Object& root, bool isOn) {
    root.SetActive(isOn && !root.Children().empty());
    return root.IsActiveSelf();
}
