/*
 * Turns running time into sums of sines, which stretch and tilt the flames and set the glow's
 * alpha around its starting value.
 */
#include "backend/login/CampFire.h"

// Never twice the same, always between -1 and 1.
static float Flicker(float seconds, float pace) {
    const float t = seconds * pace;
    return 0.5f * std::sin(t) + 0.3f * std::sin(t * 2.3f + 1) + 0.2f * std::sin(t * 4.1f + 2);
}

void CampFire::OnUpdate() {
    _seconds += Time::unscaledDelta;
    for (size_t i = 0; i < _flames.size(); ++i) {
        // Pace grows by 2.5 and phase by 7 per flame, so the layers stay out of step.
        const float pace = 5 + 2.5f * float(i), phase = _seconds + float(i) * 7;
        _flames[i]->GetObject().SetScale({1 + 0.06f * Flicker(phase + 3, pace), 1 + 0.1f * Flicker(phase, pace)});
        _flames[i]->GetObject().SetRotation(2.5f * Flicker(phase + 9, pace * 0.5f));
    }
    _light = 1 + 0.14f * Flicker(_seconds, 6);
    _glow->colour.a = _glowing * _light;
}
