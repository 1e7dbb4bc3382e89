/*
 * Draws an ellipse as a closed ring of thin quads. Draw walks the segments, takes both ends of
 * each from Point, turns them into world positions and adds one tinted piece of the white sprite
 * for each.
 */
#include "settings/developer/samples/DrawCircle.h"

#include <cmath>
#include <numbers>

#include "engine/drawing/DrawList.h"
#include "engine/drawing/Sprites.h"
#include "engine/scene/Object.h"

Vec3 DrawCircle::Point(int index) const {
    // Index equal to segments gives the full turn, so the last piece ends where the first began.
    const float angle = 2 * std::numbers::pi_v<float> * float(index) / float(segments);
    const float s = std::sin(angle) * horizRadius, c = std::cos(angle) * vertRadius;
    if (axis == Axis::X) return {offset, c, s};
    return axis == Axis::Y ? Vec3{c, offset, s} : Vec3{s, c, offset};
}

void DrawCircle::Draw(DrawList& list) {
    constexpr float kWidth = 0.05f;
    const auto inWorld = [this](int index) {
        const Vec3 point = Point(index);
        return GetObject().ToWorld()(Vec2{point.x, point.y});
    };
    for (int i = 0; i < segments; ++i) {
        const Vec2 start = inWorld(i), end = inWorld(i + 1), way = end - start;
        // The way turned by a quarter and scaled to half the width, 0.025. The lower bound keeps a
        // piece without length from dividing by zero.
        const Vec2 side = Vec2{-way.y, way.x} * (kWidth / 2 / std::max(way.Length(), 0.001f));
        list.Add(Sprites::All().Find("white")->region, {start - side, end - side, end + side, start + side},
                 {.tint = colour, .glows = true});
    }
}
