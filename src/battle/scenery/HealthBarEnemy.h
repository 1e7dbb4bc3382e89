#pragma once
#include "battle/combat/HealthBar.h"
#include "engine/widgets/ProgressBar.h"

// The bar over a common enemy; gone when it is empty.
class HealthBarEnemy : public HealthBar {
    COMPONENT(HealthBarEnemy, HealthBar)

public:
    Part<ProgressBar> healthBar;
    float hideSpeed = 0.5f;  // seconds
    FIELDS(healthBar, hideSpeed)

    void Init() override;
    void UpdateHealth(float rate) override;
    void HideBar();  // fades out, until the next Init
};
