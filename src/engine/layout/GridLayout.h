#pragma once
#include "engine/drawing/Sprites.h"
#include "engine/drawing/Text.h"
#include "engine/layout/Layout.h"

// Its children in cells of one size, row by row.
class GridLayout : public Layout {
    COMPONENT(GridLayout, Layout)

public:
    Vec2 cell{100, 100}, gap;
    int columns = 0;  // 0: as many as there is room for
    Sides padding;
    AlignX align = AlignX::Left;  // of a row that is not full
    bool fits = false;            // the rectangle becomes as high as the grid
    FIELDS(cell, gap, columns, padding, align, fits)

    void Arrange() override;

protected:
    Vec2 GivenSize() const override { return {OwnRect().Size().x, fits ? 0 : OwnRect().Size().y}; }
};
