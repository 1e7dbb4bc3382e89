#pragma once
#include "engine/scene/Component.h"

// Leaves a side mode's battle: "ButtonRetreat" of the pool "GameUI". Whoever spawns it says how.
class BattleRetreatButton : public Component {
    COMPONENT(BattleRetreatButton, Component)

public:
    std::function<void()> onClickEvent;
    HANDLERS(OnClickItem)

private:
    void OnClickItem();
};
