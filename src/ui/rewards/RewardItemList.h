#pragma once
#include "engine/layout/GridLayout.h"
#include "engine/layout/ScrollArea.h"
#include "ui/widgets/RewardRow.h"

// Rewards in rows, popping up one after the other. It is as high as they need; beyond two rows it scrolls.
class RewardItemList : public Component {
    COMPONENT(RewardItemList, Component)

public:
    Part<ScrollArea> _scroller;
    Part<GridLayout> _grid;
    FIELDS(_scroller, _grid)

    void Build(std::span<const data_RewardInfo> rewards);
};
