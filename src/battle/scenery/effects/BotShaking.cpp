/*
 * Swings the object along a sine for the given time, then sets its local position to zero,
 * whatever it was before.
 */
#include "battle/scenery/effects/BotShaking.h"

Routine BotShaking::IEShakeCo(float time) {
    for (float passed = 0; passed < time; passed += Time::delta) {
        const float shift = float(std::sin(Time::now * _shakeSpeed)) * _shakeAmount;
        GetObject().SetLocalPosition({_shakeX ? shift : 0, _shakeY ? shift : 0});
        co_await Frames(1);
    }
    GetObject().SetLocalPosition({});
}
