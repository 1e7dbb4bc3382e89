#include "battle/attacks/ProjectileNoneTarget.h"

#include "battle/attacks/Effects.h"
#include "engine/routines/Tween.h"

void ProjectileNoneTarget::Initialize(int targetLayer, Vec2 direction, DamageData damageData, std::string_view hitEffect) {
    _targetLayer = targetLayer;
    _damageData = std::move(damageData);
    _hitEffect = hitEffect;
    BeginFlight(GetObject());
    Tween::MoveWorld(GetObject(), GetObject().Position() + Vec3(direction * 16), 0.8f).With(Ease::OutCubic).Then([this] {
        Pool::Despawn(GetObject());
    });
}

void ProjectileNoneTarget::OnContact(Object& other) {
    if (!(_targetLayer >> other.layer & 1)) return;
    ShowEffect(_hitEffect, GetObject().Position(), GetObject().IsTurned(), 0.5f);
    if (auto* target = other.Find<ICanTakeDamage>()) target->TakeDamage(_damageData);
}
