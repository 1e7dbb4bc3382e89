/*
 * Gives the explosion one of two configured colours and starts nothing itself.
 */
#pragma once
#include "engine/view/ParticleEffect.h"

// A rocket that bursts over a screen.
class FxShootFireWork : public Component {
    COMPONENT(FxShootFireWork, Component)

public:
    static constexpr bool kNeedsRect = true;
    INNER_ENUM(colorType, Blue, Red)

    Colour _colorBlue, _colorRed;
    Part<ParticleEffect> _fireWorkExplosion;
    FIELDS(_colorBlue, _colorRed, _fireWorkExplosion)

    void InitFireWork(colorType type) {
        // Whatever is not Red turns blue, so a further colorType would need a case here.
        _fireWorkExplosion->particles.colour = type == colorType::Red ? _colorRed : _colorBlue;
    }
};
