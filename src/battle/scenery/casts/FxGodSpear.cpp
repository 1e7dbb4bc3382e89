/*
 * Places the spear above and behind its target, flies it there in flyTime and spawns the impact
 * after the same time.
 */
#include "battle/scenery/casts/FxGodSpear.h"

#include "engine/routines/Tween.h"
#include "engine/scene/Pool.h"
#include "records/GlobalStrings.h"

void FxGodSpear::DoCastSkill(Vec2 dir, Vec3 targetPos) {
    const bool fliesRight = dir.x > 0;
    tMove->SetTurned(!fliesRight);
    tMove->SetPosition(targetPos + Vec3(fliesRight ? -positionOffet.x : positionOffet.x, positionOffet.y));
    // A flight left over from an earlier cast would pull against the new one.
    Tween::Stop(*tMove);
    Tween::MoveWorld(*tMove, targetPos, flyTime);
    IEImpact();
}

Routine FxGodSpear::IEImpact() {
    co_await Seconds(flyTime);
    if (Object* impact = Pool::SpawnFrom(GlobalStrings::POOL_WORLD_BOSS_SKILL_EFFECT, goPrefabImpact, tMove))
        Pool::Despawn(*impact, 1);
}
