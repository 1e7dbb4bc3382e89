#pragma once
#include <algorithm>
#include <cmath>

#include "engine/drawing/DrawList.h"

// Whole pixels of a window or a page, from its upper left corner. Right and bottom lie outside.
struct PixelBox {
    int left = 0, top = 0, right = 0, bottom = 0;

    int Width() const { return right - left; }
    int Height() const { return bottom - top; }
    bool IsEmpty() const { return right <= left || bottom <= top; }
    PixelBox Within(const PixelBox& o) const {
        return {std::max(left, o.left), std::max(top, o.top), std::min(right, o.right), std::min(bottom, o.bottom)};
    }
    bool operator==(const PixelBox&) const = default;
};

// Where the canvas lies in the window, in pixels; what is left over stays black.
struct Viewport {
    int width = 0, height = 0, left = 0, bottom = 0, across = 0, up = 0;

    float PixelScale(const Camera& camera) const { return float(up) / camera.canvas.y; }
    // What a batch may touch: its clip, or else the canvas.
    PixelBox RoomOf(const DrawList& list, const DrawList::Batch& batch) const;
    bool operator==(const Viewport&) const = default;
};

// Pages that show up together arrive over several frames instead of in one long one.
constexpr size_t kUploadBytesOfAFrame = 12 << 20;
