/*
 * Flies a bullet to a fixed point and damages what it touches on the way. Initialize resets the
 * state of a reused bullet and starts the tween, OnContact deals the damage during the flight, and
 * the tween's end only sets _hasArrived, which OnAfterUpdate turns into the return to the pool.
 */
#include "battle/attacks/ProjectileExplosion.h"

#include "battle/attacks/Effects.h"
#include "engine/routines/Tween.h"

void ProjectileExplosion::Initialize(int targetLayer, Vec3 targetPosition, DamageData damageData, float range,
                                     std::string_view hitEffect, std::function<void()> onCollision) {
    _targetLayer = targetLayer;
    _damageData = std::move(damageData);
    _hitEffect = hitEffect;
    _onCollision = std::move(onCollision);
    _hasArrived = false;
    BeginFlight(GetObject());
    const float distance = std::abs(targetPosition.x - GetObject().Position().x);
    Tween::MoveWorld(GetObject(), targetPosition, speed * distance / range).With(Ease::Linear).Then([this] {
        ShowEffect(_hitEffect, GetObject().Position(), GetObject().IsTurned(), 0.5f);
        if (_onCollision) _onCollision();
        _hasArrived = true;
    });
}

// Only now: the contacts of a frame come after its moves, and the last step is the one that hits.
void ProjectileExplosion::OnAfterUpdate() {
    if (_hasArrived) Pool::Despawn(GetObject());
}

void ProjectileExplosion::OnContact(Object& other) {
    // _targetLayer is a bit mask: an object on layer 9 counts only if bit 9 is set.
    if (!(_targetLayer >> other.layer & 1)) return;
    if (auto* target = other.Find<ICanTakeDamage>()) target->TakeDamage(_damageData);
    // Comes after the damage, so the first one touched takes the full hit.
    _damageData.AddPenetrate();
}
