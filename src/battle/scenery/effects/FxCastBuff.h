#pragma once
#include "engine/view/SpriteEffect.h"
#include "records/tables/Passives.h"

// The sign of a buff, over whoever casts it for the team.
class FxCastBuff : public Component {
    COMPONENT(FxCastBuff, Component)

public:
    Part<SpriteEffect> _sprite;
    FIELDS(_sprite)

    void DoCast(PassiveType buffType);
};
