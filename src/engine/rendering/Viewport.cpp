/*
 * Turns a batch's clip, or the whole canvas, into window pixels that stay within the canvas.
 */
#include "engine/rendering/Viewport.h"

PixelBox Viewport::RoomOf(const DrawList& list, const DrawList::Batch& batch) const {
    const Camera& camera = list.GetCamera();
    Box clip{{}, camera.canvas};
    if (batch.clip >= 0) {
        clip = list.Clips()[batch.clip];
        if (batch.space == Space::World) clip = {camera.ToScreen(clip.min), camera.ToScreen(clip.max)};
    }
    const Vec2 pixel{float(across) / camera.canvas.x, float(up) / camera.canvas.y};
    const auto column = [&](float x) { return left + std::clamp(int(std::lround(x * pixel.x)), 0, across); };
    // Rows count downwards, so the clip's upper end gives the top: in a window 600 high with 50
    // below, 100 pixels up is row 450.
    const auto row = [&](float y) { return height - bottom - std::clamp(int(std::lround(y * pixel.y)), 0, up); };
    return {column(clip.min.x), row(clip.max.y), column(clip.max.x), row(clip.min.y)};
}
