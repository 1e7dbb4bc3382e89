#pragma once
#include "battle/attacks/ProjectileNoneTarget.h"

// A blade of light that flies ahead and strikes everybody on its way; its numbers stand one above the other.
class FxArcSword : public ProjectileNoneTarget {
    COMPONENT(FxArcSword, ProjectileNoneTarget)

public:
    void Initialize(int targetLayer, Vec2 direction, DamageData damageData, std::string_view hitEffect);

    void OnContact(Object& other) override;
};
