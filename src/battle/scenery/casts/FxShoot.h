#pragma once
#include "engine/routines/Routine.h"
#include "engine/view/ParticleEffect.h"

// A slow ball of light that hurts nobody.
class FxShoot : public Component {
    COMPONENT(FxShoot, Component)

public:
    Part<ParticleEffect> _particle;  // its tail
    FIELDS(_particle)

    void DoCastSkill(Vec2 dir);
    Routine IECast(float castTime);
};
