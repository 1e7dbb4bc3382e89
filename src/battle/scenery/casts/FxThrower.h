#pragma once
#include "engine/routines/Routine.h"
#include "engine/view/ParticleEffect.h"

// Breath of fire, ice or stone. Drawn to the right; whoever casts it places it, and takes it away.
class FxThrower : public Component {
    COMPONENT(FxThrower, Component)

public:
    std::vector<Part<ParticleEffect>> _particle;
    FIELDS(_particle)

    void DoCastSkill(Vec2 dir, float size, float castTime);

private:
    Routine IECast(float castTime);
};
