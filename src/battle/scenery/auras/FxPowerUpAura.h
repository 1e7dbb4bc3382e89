#pragma once
#include "battle/scenery/auras/StartSize.h"

// Power that rises around somebody whom a pet or the player helps.
class FxPowerUpAura : public Component {
    COMPONENT(FxPowerUpAura, Component)

public:
    Part<ParticleEffect> _particleShock;
    Part<Object> _goParticle;
    FIELDS(_particleShock, _goParticle)

    // It begins anew.
    void UpdateStartSize(float size) {
        if (_particleShock) SetStartSize(*this, *_particleShock, {size, size + 0.5f});
        _goParticle->SetActive(false);
        _goParticle->SetActive(true);
    }
};
