#pragma once
#include "engine/Math.h"

// Looks at the world from the front. Screen points are canvas pixels from the lower left corner.
struct Camera {
    Vec2 at;
    float halfHeight = 3.8f;  // in world units
    Vec2 canvas = {1280, 720};

    float Aspect() const { return canvas.x / canvas.y; }
    float HalfWidth() const { return halfHeight * Aspect(); }
    Box View() const { return {at - Vec2{HalfWidth(), halfHeight}, at + Vec2{HalfWidth(), halfHeight}}; }
    Vec2 ToScreen(Vec2 world) const { return (world - at) * (canvas.y / (2 * halfHeight)) + canvas / 2; }
    Vec2 ToWorld(Vec2 screen) const { return (screen - canvas / 2) * (2 * halfHeight / canvas.y) + at; }
};
