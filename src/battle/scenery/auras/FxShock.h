/*
 * Fits a particle effect to a given size, which becomes the radius of its particles.
 */
#pragma once
#include "engine/view/ParticleEffect.h"

// The current that holds somebody.
class FxShock : public Component {
    COMPONENT(FxShock, Component)

public:
    Part<ParticleEffect> _particleSystem;
    FIELDS(_particleSystem)

    void UpdateData(float size) { _particleSystem->particles.radius = size; }
};
