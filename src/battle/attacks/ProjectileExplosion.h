#pragma once
#include "battle/combat/DamageData.h"
#include "engine/scene/Object.h"

// A bullet that flies to a point and hurts everybody whom it touches on the way, each next one less. Then it bursts and
// goes back to its pool.
class ProjectileExplosion : public Component {
    COMPONENT(ProjectileExplosion, Component)

public:
    float speed = 0.2f;  // seconds for the whole range
    FIELDS(speed)

    // From where it is now. A bullet that still flies begins anew.
    void Initialize(int targetLayer, Vec3 targetPosition, DamageData damageData, float range,
                    std::string_view hitEffect, std::function<void()> onCollision = {});

    void OnContact(Object& other) override;
    void OnAfterUpdate() override;
    void OnDespawn() override { _hasArrived = false; }

private:
    DamageData _damageData;
    int _targetLayer = 0;
    std::string _hitEffect;
    std::function<void()> _onCollision;
    bool _hasArrived = false;
};
