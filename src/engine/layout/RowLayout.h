#pragma once
#include "engine/drawing/Sprites.h"
#include "engine/layout/Layout.h"

// Its children side by side, or one below the other.
class RowLayout : public Layout {
    COMPONENT(RowLayout, Layout)

public:
    INNER_ENUM(Align, Start, Middle, End, Fill)

    bool vertical = false;
    float gap = 0;
    Sides padding;
    Align align = Align::Start;    // where the row lies in a room that is longer
    Align across = Align::Middle;  // where each child lies beside the row's way; Fill gives it all the room
    bool fits = false;             // the rectangle becomes as long as the row
    FIELDS(vertical, gap, padding, align, across, fits)

    void Arrange() override;

protected:
    Vec2 GivenSize() const override {
        const Vec2 size = OwnRect().Size();
        if (!fits) return size;
        return vertical ? Vec2{size.x, 0} : Vec2{0, size.y};
    }
};
