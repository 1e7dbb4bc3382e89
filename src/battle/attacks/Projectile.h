#pragma once
#include "battle/combat/Bot.h"

// A bullet for one fighter: flies to where that one stands at the start, straight or in an arc, and hits it on arrival.
class Projectile : public Component {
    COMPONENT(Projectile, Component)

public:
    INNER_ENUM(Moving, Curve, Line)

    Moving movingType = Moving::Curve;
    float speed = 0.2f;  // seconds for the whole range
    FIELDS(movingType, speed)

    void Initialize(Bot& target, DamageData damageData, float range, std::function<void()> onCollision = {});

private:
    Ref<Bot> _botTarget;
    DamageData _damageData;
    std::function<void()> _onCollision;
};
