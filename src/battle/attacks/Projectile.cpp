/*
 * Flies a bullet to where its target stands at launch and deals the damage when the tween ends,
 * wherever the target is by then.
 */
#include "battle/attacks/Projectile.h"

#include "engine/routines/Tween.h"

void Projectile::Initialize(Bot& target, DamageData damageData, float range, std::function<void()> onCollision) {
    _botTarget = target;
    _damageData = std::move(damageData);
    _onCollision = std::move(onCollision);
    Object& self = GetObject();
    const Vec3 end = target.Position() + Vec3(0, 1.2f);
    // Keeps the pace even at any distance: a speed of 0.2, a range of 10 and a distance of 5 take
    // 0.1 seconds. The range must not be 0.
    const float distance = std::abs(end.x - self.Position().x), seconds = speed * distance / range;
    Tween::Stop(self);
    Tween flight = movingType == Moving::Line ? Tween::MoveWorld(self, end, seconds)
                                              : Tween::Jump(self, end, distance * 0.1f, 1, seconds);
    flight.With(Ease::Linear).Then([this] {
        // The target may be gone by now; the callback runs all the same.
        if (_botTarget) _botTarget->TakeDamage(_damageData);
        if (_onCollision) _onCollision();
    });
}
