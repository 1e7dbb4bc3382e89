/*
 * Turns the breath, sizes its effects and lets them emit for castTime.
 */
#include "battle/scenery/casts/FxThrower.h"

#include "engine/scene/Object.h"

void FxThrower::DoCastSkill(Vec2 dir, float size, float castTime) {
    GetObject().SetTurned(dir.x < 0);
    // A size of 2 gives particles from 2 to 3.
    for (ParticleEffect* effect : _particle) effect->particles.size = {size, 1.5f * size};
    // An earlier cast that ends now would switch off the new breath.
    StopRoutines();
    IECast(castTime);
}

Routine FxThrower::IECast(float castTime) {
    for (ParticleEffect* effect : _particle) effect->particles.emits = true;
    co_await Seconds(castTime);
    for (ParticleEffect* effect : _particle) effect->particles.emits = false;
}
