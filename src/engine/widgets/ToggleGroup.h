#pragma once
#include "engine/scene/Object.h"

class Toggle;

// Of the toggles below it at most one is on: whichever was switched on last. A finger can't switch that one off, code
// can.
class ToggleGroup : public Component {
    COMPONENT(ToggleGroup, Component)

public:
    bool allowsNone = false;  // for fingers, too
    FIELDS(allowsNone)

    void SetAllOff();  // runs the handlers of those that were on

private:
    friend class Toggle;
    std::vector<Toggle*> _toggles;
};
