#pragma once
#include "battle/scenery/auras/StartSize.h"

// The fire around the strong ones of a last wave.
class FxFireAura : public Component {
    COMPONENT(FxFireAura, Component)

public:
    Part<ParticleEffect> _mainArua, _subAura;
    FIELDS(_mainArua, _subAura)

    void UpdateStartSize(int size) {
        SetStartSize(*this, *_mainArua, float(size));
        SetStartSize(*this, *_subAura, float(size));
    }
};
