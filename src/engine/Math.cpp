#include "engine/Math.h"

// A critically damped spring, with its exponential replaced by a polynomial that holds for any step.
float SmoothDamp(float current, float target, float& velocity, float smoothTime, float deltaTime) {
    if (deltaTime <= 0) return current;
    const float omega = 2 / std::max(0.0001f, smoothTime), x = omega * deltaTime;
    const float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    const float change = current - target, kick = (velocity + omega * change) * deltaTime;
    velocity = (velocity - omega * kick) * decay;
    const float next = target + (change + kick) * decay;
    if ((target - current > 0) == (next > target)) {  // never past the target
        velocity = 0;
        return target;
    }
    return next;
}
