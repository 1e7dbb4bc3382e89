/*
 * Turns the ray and plays its particles for castTime.
 */
#include "battle/scenery/casts/FxLaser.h"

#include "engine/scene/Object.h"

void FxLaser::DoCastSkill(Vec2 dir, float castTime) {
    GetObject().SetTurned(dir.x < 0);
    // The end of an earlier cast would cut this one short.
    StopRoutines();
    IECast(castTime);
}

Routine FxLaser::IECast(float castTime) {
    _particle->Play();
    co_await Seconds(castTime);
    _particle->Stop();
}
