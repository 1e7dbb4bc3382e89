#include "modes/dungeon/BotAttackDungeonBoss.h"

#include "battle/scenery/casts/FxThrower.h"
#include "foundation/app/GameplayEventHub.h"

void BotAttackDungeonBoss::Action(AttackType attackType) {
    BotAttack::Action(attackType);
    _dealDamage = _attackPower;
}

void BotAttackDungeonBoss::OnAnim_Skill01_Bit() {
    DungeonHub::RaiseGameplayEvent(GameplayEventType::CastingCameraShake);
    if (const Object* effect = Show(Row().bulletSkill01, shootingPoint->Position(), 1.2f))
        if (auto* thrower = effect->Find<FxThrower>()) thrower->DoCastSkill(_direction, 8, 0.8f);
    HitWithSkill();
}
