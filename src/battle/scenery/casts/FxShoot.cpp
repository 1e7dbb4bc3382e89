/*
 * Sends the ball off at an even pace, 5 times dir in 1.5 seconds; IECast is started separately and
 * lets the tail emit for castTime.
 */
#include "battle/scenery/casts/FxShoot.h"

#include "engine/routines/Tween.h"
#include "engine/scene/Object.h"

void FxShoot::DoCastSkill(Vec2 dir) {
    Object& ball = GetObject();
    ball.SetTurned(dir.x < 0);
    Tween::Stop(ball);
    Tween::Move(ball, ball.LocalPosition() + Vec3(dir * 5), 1.5f).With(Ease::Linear);
}

Routine FxShoot::IECast(float castTime) {
    _particle->particles.emits = true;
    co_await Seconds(castTime);
    _particle->particles.emits = false;
}
