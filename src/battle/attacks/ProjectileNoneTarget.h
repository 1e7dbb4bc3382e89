#pragma once
#include "battle/combat/DamageData.h"
#include "engine/scene/Object.h"

// A shot that flies 16 units straight ahead and goes through everybody on its way with full strength.
class ProjectileNoneTarget : public Component {
    COMPONENT(ProjectileNoneTarget, Component)

public:
    // From where it is now. A shot that still flies begins anew.
    void Initialize(int targetLayer, Vec2 direction, DamageData damageData, std::string_view hitEffect);

    void OnContact(Object& other) override;

protected:
    void Launch(int targetLayer, Vec2 way, DamageData damageData, std::string_view hitEffect,
                std::function<void()> arrived = {});
    // Who was hit; none for somebody who is no target.
    ICanTakeDamage* FindTarget(Object& other, float effectSeconds) const;

    DamageData _damageData;

private:
    int _targetLayer = 0;
    std::string _hitEffect;
};
