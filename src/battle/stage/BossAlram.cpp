/*
 * Spawns a banner with the text for its kind, shrinks it from three times its size to 1 in 0.4
 * seconds and returns it to the pool after 1.2.
 */
#include "battle/stage/BossAlram.h"

#include "engine/routines/Tween.h"
#include "engine/scene/Pool.h"
#include "engine/text/Localisation.h"
#include "records/GlobalStrings.h"

void BossAlram::SpawnBossAlram(ArlamType alramType, Object* parent) {
    Object* banner = Pool::SpawnFrom(GlobalStrings::POOL_GAME_UI, "BossAlram", parent);
    if (!banner) return;
    banner->Get<BossAlram>().UpdateData(alramType);
    banner->SetScale(3);
    Tween::Scale(*banner, {1, 1}, 0.4f).With(Ease::OutBack);
    Pool::Despawn(*banner, 1.2f);
}

void BossAlram::UpdateData(ArlamType alramType) {
    // Every kind but Boss gets the general alarm.
    _textMessage->text = Localisation::Translate(alramType == ArlamType::Boss ? "Main/str_Boss" : "Main/str_Alram");
}
