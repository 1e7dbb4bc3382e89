#pragma once
#include "battle/scenery/auras/StartSize.h"

// The light around a fighter of the player while a soul buff is on.
class FxBuffAura : public Component {
    COMPONENT(FxBuffAura, Component)

public:
    Part<ParticleEffect> _particleEffect1;
    FIELDS(_particleEffect1)

    void UpdateStartSize(float size) { SetStartSize(*this, *_particleEffect1, {size, size + 0.5f}); }
};
