#pragma once
#include "battle/combat/DamageData.h"
#include "engine/scene/Object.h"

// A blade of light that flies ahead and strikes everybody on its way with full strength.
class FxArcSword : public Component {
    COMPONENT(FxArcSword, Component)

public:
    // From where it is now. One that still flies begins anew.
    void Initialize(int targetLayer, Vec2 direction, DamageData damageData, std::string_view hitEffect);

    void OnContact(Object& other) override;

private:
    DamageData _damageData;
    int _targetLayer = 0;
    std::string _hitEffect;
};
