#pragma once
#include "engine/scene/Component.h"

// Lets Enter press the button that it stands on, or the last one of its row, when a finger could.
class WantedButton : public Component {
    COMPONENT(WantedButton, Component)

public:
    void OnEnable() override { Rest(); }
    void OnUpdate() override;

private:
    void Rest();

    int64_t _restsUntil = 0;  // a frame
};
