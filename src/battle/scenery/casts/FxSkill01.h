#pragma once
#include "engine/view/ParticleEffect.h"

// A flash that fills the screen, whoever casts it.
class FxSkill01 : public Component {
    COMPONENT(FxSkill01, Component)

public:
    Part<ParticleEffect> _particle;
    FIELDS(_particle)

    void DoCastSkill() { _particle->particles.size = {20, 30}; }
};
