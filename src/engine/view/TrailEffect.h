#pragma once
#include "engine/drawing/Trail.h"
#include "engine/scene/Drawable.h"

// The streak behind a moving edge, such as a blade's: between two points of its object.
class TrailEffect : public Drawable {
    COMPONENT(TrailEffect, Drawable)

public:
    Vec2 tip{0, 1}, hilt;
    Trail trail;
    void VisitFields(FieldVisitor& visitor);

    void OnEnable() override;
    void Draw(DrawList& list) override;

private:
    double _drawn = 0;
};
