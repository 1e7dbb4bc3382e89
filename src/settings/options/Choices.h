#pragma once
#include "engine/widgets/Toggle.h"

// One out of a few, all in view at once: a plate for each option, laid out by whatever layout stands beside this.
class Choices : public Component {
    COMPONENT(Choices, Component)

public:
    Event<int> chosen;  // by the player
    FIELDS(chosen)

    void SetOptions(const std::vector<std::string>& labels);
    void Select(int index);  // tells nobody

private:
    std::vector<Part<Toggle>> _plates;
};
