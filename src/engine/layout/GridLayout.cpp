/*
 * Places the children row by row in cells of one size and shifts each row by the alignment within
 * the width it leaves free.
 */
#include "engine/layout/GridLayout.h"

static float FreeBefore(AlignX align, float free) {
    if (align == AlignX::Left) return 0;
    return align == AlignX::Right ? free : free / 2;
}

void GridLayout::Arrange() {
    const std::vector<Rect*>& members = Members();
    const int count = int(members.size());
    const Vec2 room = OwnRect().Size(), step = cell + gap;
    const float wide = room.x - padding.left - padding.right;
    // The last cell needs no gap after it, so one is added to the room: 320 wide with cells of 100
    // and gaps of 10 gives 330 / 110 = 3.
    const int across = columns > 0 ? columns : std::max(1, int((wide + gap.x + 0.01f) / step.x));
    const int rows = (count + across - 1) / across;
    if (fits) OwnRect().SetSize({room.x, padding.top + padding.bottom + std::max(0.f, float(rows) * step.y - gap.y)});
    for (int i = 0; i < count; ++i) {
        const int row = i / across, inRow = std::min(across, count - row * across);
        const float free = wide - float(inRow) * step.x + gap.x;
        const float left = padding.left + FreeBefore(align, free);
        Place(*members[size_t(i)], {left + float(i % across) * step.x, padding.top + float(row) * step.y}, cell);
    }
}
