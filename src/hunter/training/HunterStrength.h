#pragma once
#include "hunter/training/HunterStrengthListItem.h"

// The strength tab: attack, defense and health, trained for gold.
class HunterStrength : public Component {
    COMPONENT(HunterStrength, Component)

public:
    std::vector<Part<HunterStrengthListItem>> StrengthListItems;  // in that order
    FIELDS(StrengthListItems)

    void DoShow(std::function<void()> onNeedUpdate);  // called whenever levels were staged
    void UpdateData();
};
