/*
 * Sends a shot along a straight way and damages those it touches, without stopping or weakening.
 * Launch holds the flight itself and leaves its length and end to the caller; Initialize uses it
 * for a shot that returns to the pool on arrival.
 */
#include "battle/attacks/ProjectileNoneTarget.h"

#include "battle/attacks/Effects.h"
#include "engine/routines/Tween.h"

void ProjectileNoneTarget::Initialize(int targetLayer, Vec2 direction, DamageData damageData,
                                      std::string_view hitEffect) {
    // Counts on a direction of length 1: (-1, 0) gives a way of 16 units to the left.
    Launch(targetLayer, direction * 16, std::move(damageData), hitEffect, [this] { Pool::Despawn(GetObject()); });
}

void ProjectileNoneTarget::Launch(int targetLayer, Vec2 way, DamageData damageData, std::string_view hitEffect,
                                  std::function<void()> arrived) {
    _targetLayer = targetLayer;
    _damageData = std::move(damageData);
    _hitEffect = hitEffect;
    BeginFlight(GetObject());
    Tween::MoveWorld(GetObject(), GetObject().Position() + Vec3(way), 0.8f)
        .With(Ease::OutCubic)
        .Then(std::move(arrived));
}

ICanTakeDamage* ProjectileNoneTarget::FindTarget(Object& other, float effectSeconds) const {
    if (!(_targetLayer >> other.layer & 1)) return nullptr;
    // Shown before the lookup, so an object on a target layer gets the effect even if it can't
    // take damage.
    ShowEffect(_hitEffect, GetObject().Position(), GetObject().IsTurned(), effectSeconds);
    return other.Find<ICanTakeDamage>();
}

void ProjectileNoneTarget::OnContact(Object& other) {
    if (auto* target = FindTarget(other, 0.5f)) target->TakeDamage(_damageData);
}
