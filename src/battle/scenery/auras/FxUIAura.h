#pragma once
#include "engine/view/ParticleEffect.h"

// A glow of any colour behind something on a screen.
class FxUIAura : public Component {
    COMPONENT(FxUIAura, Component)

public:
    static constexpr bool kNeedsRect = true;
    Part<ParticleEffect> _mainArua, _subAura;
    FIELDS(_mainArua, _subAura)

    void UpdateData(float size, Colour color) {
        for (ParticleEffect* aura : {_mainArua.Get(), _subAura.Get()}) {
            aura->particles.size = size;
            aura->particles.colour = color;
        }
    }
};
