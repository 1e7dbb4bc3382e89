#pragma once
#include "battle/combat/HealthBar.h"
#include "engine/widgets/ProgressBar.h"

// A boss keeps its bar to the end.
class HealthBarBoss : public HealthBar {
    COMPONENT(HealthBarBoss, HealthBar)

public:
    Part<ProgressBar> rtHpProgress;
    FIELDS(rtHpProgress)

    void Init() override { UpdateHealth(1); }
    void UpdateHealth(float rate) override;
};
