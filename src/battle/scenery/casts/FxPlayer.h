#pragma once
#include "engine/view/ParticleEffect.h"

// Plays particles anew whenever it is switched on, also those on an object that stayed active meanwhile.
class FxPlayer : public Component {
    COMPONENT(FxPlayer, Component)

public:
    Part<ParticleEffect> _particle;  // with those below it
    FIELDS(_particle)

    void OnEnable() override { _particle->Play(); }
};
