/*
 * Lays out the active children cell by cell in the order of the child list, while hidden and
 * destroyed ones keep their old position.
 */
#include "foundation/widgets/ZOGrid.h"

void ZOGrid::DoRefresh() {
    const auto& children = GetObject().Children();
    const int count = int(std::count_if(children.begin(), children.end(), [](const auto& child) {
        return child->IsActiveSelf() && !child->IsDestroyed();
    }));
    const bool wraps = numRow > 0 && count > numRow;
    const float shift = wraps ? height * float(count / numRow) * 0.5f : 0;
    const float inRow = float(wraps ? numRow : count);
    // Three centred cells of width 100 give a base of -150; the half cell added below puts their
    // middles at -100, 0 and 100.
    const float base = align == Align::Center ? -0.5f * width * inRow : align == Align::Right ? width * inRow : 0;
    int i = 0;
    for (const auto& child : children) {
        if (!child->IsActiveSelf() || child->IsDestroyed()) continue;
        // Only placed children are counted, so hidden ones leave no gap: with 10 cells in a row,
        // the thirteenth goes to column 2 of row 1.
        const int column = numRow > 0 ? i % numRow : i, row = numRow > 0 ? i / numRow : 0;
        ++i;
        const float x = base + offsetX + width * float(column) + 0.5f * width;
        const float y = alignVertical == AlignVertical::Center ? shift + offsetY - height * float(row)
                        : alignVertical == AlignVertical::Up   ? -(offsetY + height * float(row))
                                                               : 0;
        child->SetLocalPosition({x, y, 0});
    }
}
