#include "engine/layout/GridLayout.h"

void GridLayout::Arrange() {
    const std::vector<Rect*>& members = Members();
    const int count = int(members.size());
    const Vec2 room = OwnRect().Size(), step = cell + gap;
    const float wide = room.x - padding.left - padding.right;
    const int across = columns > 0 ? columns : std::max(1, int((wide + gap.x + 0.01f) / step.x)),
              rows = (count + across - 1) / across;
    if (fits) OwnRect().SetSize({room.x, padding.top + padding.bottom + std::max(0.f, float(rows) * step.y - gap.y)});
    for (int i = 0; i < count; ++i) {
        const int row = i / across, inRow = std::min(across, count - row * across);
        const float free = wide - float(inRow) * step.x + gap.x;
        const float left = padding.left + (align == AlignX::Left ? 0 : align == AlignX::Right ? free : free / 2);
        const Vec2 corner{left + float(i % across) * step.x, padding.top + float(row) * step.y};
        Rect& r = *members[size_t(i)];
        r.SetAnchors({0, 1}, {0, 1});
        r.SetSizeDelta(cell);
        r.SetAnchoredPosition({corner.x + r.Pivot().x * cell.x, (r.Pivot().y - 1) * cell.y - corner.y});
    }
}
