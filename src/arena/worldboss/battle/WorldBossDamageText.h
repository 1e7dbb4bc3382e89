#pragma once
#include "engine/widgets/ProgressBar.h"
#include "modes/frame/DigitRow.h"
#include "ui/widgets/Spark.h"

// The score above the battle, and below it the boss's rage with the way to its next step.
class WorldBossDamageText : public Component {
    COMPONENT(WorldBossDamageText, Component)

public:
    Part<DigitRow> _total, _rage;
    Part<ProgressBar> _towardsRage;
    Part<Spark> _spark;
    FIELDS(_total, _rage, _towardsRage, _spark)

    void UpdateDataForWorBoss(std::string_view total, float towardsRage);
    void UpdateDataForRage(int rageLevel);
};
