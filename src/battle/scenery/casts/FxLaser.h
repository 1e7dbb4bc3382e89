#pragma once
#include "engine/routines/Routine.h"
#include "engine/view/ParticleEffect.h"

// A ray that lasts as long as it is cast. Drawn to the right; whoever casts it places it, and takes it away.
class FxLaser : public Component {
    COMPONENT(FxLaser, Component)

public:
    Part<ParticleEffect> _particle;  // with those below it
    FIELDS(_particle)

    void DoCastSkill(Vec2 dir, float castTime);

private:
    Routine IECast(float castTime);
};
