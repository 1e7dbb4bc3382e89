#pragma once
#include "engine/view/ParticleEffect.h"

// The flash of something that has become stronger, drawn 256 wide.
class FxUIPowerUP : public Component {
    COMPONENT(FxUIPowerUP, Component)

public:
    static constexpr bool kNeedsRect = true;
    Part<ParticleEffect> _effectStar;
    FIELDS(_effectStar)

    void UpdateData(float circle, float starSpeedMin, float starSpeedMax);
};
