#pragma once
#include "engine/routines/Routine.h"
#include "engine/scene/Object.h"

// A spear that falls out of the sky behind its caster.
class FxGodSpear : public Component {
    COMPONENT(FxGodSpear, Component)

public:
    std::string goPrefabImpact;  // of the pool "WorldBossSkillEffect"
    Part<Object> tMove;
    float flyTime = 0.4f;
    Vec2 positionOffet{8.5f, 10};
    FIELDS(goPrefabImpact, tMove, flyTime, positionOffet)

    void DoCastSkill(Vec2 dir, Vec3 targetPos);

private:
    Routine IEImpact();
};
