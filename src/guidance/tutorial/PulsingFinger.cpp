/*
 * Each frame scales the hand along an elastic curve that starts at 1, overshoots, settles near
 * 1.25 and restarts every 0.8 seconds.
 */
#include "guidance/tutorial/PulsingFinger.h"

#include "engine/scene/Time.h"

void PulsingFinger::OnUpdate() {
    constexpr float kPeriod = 0.8f, kSwing = 0.3f;
    _age = std::fmod(_age + Time::delta, kPeriod);
    const float t = _age / kPeriod;
    const float elastic = 1 - std::exp2(-10 * t) * std::cos(t * 2 * kPi / kSwing);
    GetObject().SetScale(1 + 0.25f * elastic);
}
