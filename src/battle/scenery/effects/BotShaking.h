#pragma once
#include "engine/routines/Routine.h"
#include "engine/scene/Object.h"

// Lets its object tremble from side to side about its place.
class BotShaking : public Component {
    COMPONENT(BotShaking, Component)

public:
    float _shakeSpeed = 50, _shakeAmount = 0.15f, _shakeTime = 0.18f;
    bool _shakeX = true, _shakeY = false;
    FIELDS(_shakeSpeed, _shakeAmount, _shakeTime, _shakeX, _shakeY)

    void Shaking() { _IEShake.Restart(IEShakeCo(_shakeTime)); }

private:
    Routine IEShakeCo(float time);
    Routine _IEShake;
};
