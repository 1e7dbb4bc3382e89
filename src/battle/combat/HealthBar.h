#pragma once
#include "engine/scene/Component.h"

// The bar over an enemy. This one shows nothing.
class HealthBar : public Component {
    COMPONENT(HealthBar, Component)

public:
    virtual void Init() {}
    virtual void UpdateHealth(float /*rate*/) {}
};
