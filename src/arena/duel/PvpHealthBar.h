#pragma once
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Text.h"

// The health of one side of a duel, all members together.
class PvpHealthBar : public Component {
    COMPONENT(PvpHealthBar, Component)

public:
    Part<ProgressBar> _bar;
    Part<Text> _textHealth, _textName;
    FIELDS(_bar, _textHealth, _textName)

    void UpdateData(double maxHealth);
    void UpdateHealth(double health);  // nothing, until the maximum is known

private:
    double _maxHealth = 0;
    std::string _strMaxHealth;
};
