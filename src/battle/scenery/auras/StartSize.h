#pragma once
#include "engine/scene/Object.h"
#include "engine/view/ParticleEffect.h"

// A fighter scales what it wears to fit its figure. These particles are as large as they are told all the same.
inline void SetStartSize(const Component& aura, ParticleEffect& effect, Span size) {
    const float scale = aura.GetObject().Scale().y;
    effect.particles.size = {size.min / scale, size.max / scale};
}
