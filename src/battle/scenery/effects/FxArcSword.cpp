#include "battle/scenery/effects/FxArcSword.h"

#include "battle/attacks/Effects.h"
#include "engine/routines/Tween.h"

void FxArcSword::Initialize(int targetLayer, Vec2 direction, DamageData damageData, std::string_view hitEffect) {
    _targetLayer = targetLayer;
    _damageData = std::move(damageData);
    _damageData.damagedSort = 0;
    _hitEffect = hitEffect;
    BeginFlight(GetObject());
    Tween::MoveWorld(GetObject(), GetObject().Position() + Vec3(direction * 12), 0.8f).With(Ease::OutCubic);
}

void FxArcSword::OnContact(Object& other) {
    if (!(_targetLayer >> other.layer & 1)) return;
    ShowEffect(_hitEffect, GetObject().Position(), GetObject().IsTurned(), 0.7f);
    auto* target = other.Find<ICanTakeDamage>();
    if (!target) return;
    const DamageData hit = _damageData;
    ++_damageData.damagedSort;
    target->TakeDamage(hit);
}
