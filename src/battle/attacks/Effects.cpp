/*
 * Takes effects from the game effect pool, places them and, where a time is given, sends them back
 * after it. A null from the pool is handed on, so callers of the functions that return an effect
 * must check it.
 */
#include "battle/attacks/Effects.h"

#include "engine/routines/Tween.h"
#include "records/GlobalStrings.h"

Object* SpawnEffect(std::string_view templateName, Vec3 position, bool isMirrored) {
    Object* effect = Pool::SpawnFrom(GlobalStrings::POOL_GAME_EFFECT, templateName);
    if (!effect) return nullptr;
    effect->SetPosition(position);
    effect->SetTurned(isMirrored);
    return effect;
}

Object* ShowEffect(std::string_view templateName, Vec3 position, bool isMirrored, float seconds) {
    Object* effect = SpawnEffect(templateName, position, isMirrored);
    if (effect) Pool::Despawn(*effect, seconds);
    return effect;
}

void ShowOutcome(std::string_view templateName, Object& camera) {
    if (Object* sign = Pool::SpawnFrom(GlobalStrings::POOL_GAME_EFFECT, templateName, &camera))
        Pool::Despawn(*sign, 1.5f);
}

void BeginFlight(Object& bullet) {
    // Comes first, or the old tween would go on pulling at the bullet.
    Tween::Stop(bullet);
    bullet.SetActive(false);
    bullet.SetActive(true);
}
