/*
 * Launches the blade at 12 times the direction and numbers the targets that it strikes.
 */
#include "battle/scenery/effects/FxArcSword.h"

void FxArcSword::Initialize(int targetLayer, Vec2 direction, DamageData damageData, std::string_view hitEffect) {
    damageData.damagedSort = 0;
    Launch(targetLayer, direction * 12, std::move(damageData), hitEffect);
}

void FxArcSword::OnContact(Object& other) {
    ICanTakeDamage* target = FindTarget(other, 0.7f);
    if (!target) return;
    // The copy is taken before counting on, so the first target gets a damagedSort of 0 and the
    // second 1.
    const DamageData hit = _damageData;
    ++_damageData.damagedSort;
    target->TakeDamage(hit);
}
