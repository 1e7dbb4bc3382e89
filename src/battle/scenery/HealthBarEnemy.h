#pragma once
#include "battle/combat/HealthBar.h"
#include "engine/widgets/ProgressBar.h"

// The bar over a common enemy; gone when it is empty.
class HealthBarEnemy : public HealthBar {
    COMPONENT(HealthBarEnemy, HealthBar)

public:
    Part<ProgressBar> healthBar;
    FIELDS(healthBar)

    void Init() override { UpdateHealth(1); }
    void UpdateHealth(float rate) override;
};
