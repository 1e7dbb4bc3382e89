#pragma once
#include "engine/view/SpriteEffect.h"

// Something that lives on a region's landmark: smoke, a light, turning sails. It stands still with the ground, and
// there is one wherever the landmark returns.
class GroundEffect : public SpriteEffect {
    COMPONENT(GroundEffect, SpriteEffect)

public:
    void Draw(DrawList& list) override;
};
