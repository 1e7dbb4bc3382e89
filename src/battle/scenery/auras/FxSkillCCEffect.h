#pragma once
#include "engine/view/ParticleEffect.h"

// What poison, fire or ice look like on a fighter.
class FxSkillCCEffect : public Component {
    COMPONENT(FxSkillCCEffect, Component)

public:
    INNER_ENUM(CCtype, Poison, Fire, Ice)

    Part<ParticleEffect> _particleMain, _particleCloud, _particleIce;
    Part<Object> _goPosisonBubble, _goIceBorn;
    FIELDS(_particleMain, _particleCloud, _particleIce, _goPosisonBubble, _goIceBorn)

    void UpdateData(CCtype cctype, int size);  // the size is the fighter's posKey
};
