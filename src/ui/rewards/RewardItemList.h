#pragma once
#include "engine/layout/GridLayout.h"
#include "engine/layout/ScrollArea.h"
#include "gamedata/ZO_StageReward.h"
#include "ui/widgets/RewardRow.h"

// Rewards in rows, popping up one after the other. It is as high as they need; beyond two rows it scrolls.
class RewardItemList : public Component {
    COMPONENT(RewardItemList, Component)

public:
    Part<ScrollArea> _scroller;
    Part<GridLayout> _grid;
    FIELDS(_scroller, _grid)

    // Hears the monster's or weapon's id of a tapped cell. Set it before Build: without it, cells take no taps.
    std::function<void(int itemId)> onSelected;

    Colour nameColour = Colour::Hex(0xfff6df);

    void Build(std::span<const data_RewardInfo> rewards);
    void Build(const ZO_StageReward& reward) { Build(reward.Listed()); }
};
