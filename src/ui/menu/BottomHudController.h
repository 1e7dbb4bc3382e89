#pragma once
#include "engine/scene/Component.h"

// The three buttons at the lower right. Each opens its sub-menu, whose entries raise the Open… events of their screens.
class BottomHudController : public Component {
    COMPONENT(BottomHudController, Component)

public:
    HANDLERS(OnClickMajorHunter, OnClickMajorMonster, OnClickMajorBattle)

    void OnClickMajorHunter();
    void OnClickMajorMonster();
    void OnClickMajorBattle();

    static Vec2 GetButtonPivot(Vec2 position) { return position - Vec2{45, 0}; }  // for what points at a button

    static void CheckResetBattleDataBattleCount();  // opens the world boss, once a new day's count of battles is stored
};
