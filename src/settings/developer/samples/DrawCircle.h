#pragma once
#include "engine/scene/Drawable.h"

// An ellipse of glowing lines around an axis of its object. Around X or Y the flat world sees it edge on.
class DrawCircle : public Drawable {
    COMPONENT(DrawCircle, Drawable)

public:
    INNER_ENUM(Axis, X, Y, Z)

    int segments = 16;
    float horizRadius = 10, vertRadius = 10, offset = 0;
    Axis axis = Axis::Z;
    FIELDS(segments, horizRadius, vertRadius, offset, axis)

    DrawCircle() { colour = {1, 0.92f, 0.02f}; }

    Vec3 Point(int index) const;  // from 0 at the top, clockwise
    void Draw(DrawList& list) override;
};
