#pragma once
#include "engine/rendering/SoftShape.h"

// The innermost loops of drawing without a card: they take several pixels at once.
namespace SoftPaint {

constexpr int kAtOnce = 8;

// Rows of the window from `top` on, as RGBA. Each has room for kAtOnce pixels beyond its end.
struct Rows {
    uint32_t* pixels;
    int top, stride;

    uint32_t* Row(int y) const { return pixels + (y - top) * stride; }
};

struct Stroke {
    const SoftShape& shape;
    PixelBox part;  // of its bounds
    bool isLevel;   // as SoftShape::CoverOf says of the part
};
void Lay(const Stroke& stroke, const Rows& rows);
// Red and blue change places: between our order and a window's.
void CopySwapped(const uint32_t* from, int count, uint32_t* to);

}  // namespace SoftPaint
