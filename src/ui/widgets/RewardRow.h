#pragma once
#include <span>

#include "ui/widgets/RewardCell.h"

// Several rewards side by side: the widget <rewards/>. Beside a GridLayout instead of a RowLayout they fill a grid.
class RewardRow : public Component {
    COMPONENT(RewardRow, Component)

public:
    static constexpr bool kNeedsRect = true;
    float side = 96;     // of a cell
    bool named = false;  // each has its name below
    FIELDS(side, named)

    // Makes cells as they are needed and keeps them for the next time.
    void Show(std::span<const data_RewardInfo> rewards);
    RewardCell& Cell(size_t index) const { return *_cells[index]; }

private:
    std::vector<Part<RewardCell>> _cells;
};
