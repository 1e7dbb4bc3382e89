#include "battle/attacks/Effects.h"

#include "engine/routines/Tween.h"
#include "records/GlobalStrings.h"

Object* ShowEffect(std::string_view templateName, Vec3 position, bool isMirrored, float seconds) {
    Object* effect = Pool::SpawnFrom(GlobalStrings::POOL_GAME_EFFECT, templateName);
    if (!effect) return nullptr;
    effect->SetPosition(position);
    effect->SetTurned(isMirrored);
    Pool::Despawn(*effect, seconds);
    return effect;
}

void BeginFlight(Object& bullet) {
    Tween::Stop(bullet);
    bullet.SetActive(false);
    bullet.SetActive(true);
}
