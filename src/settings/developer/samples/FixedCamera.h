#pragma once
#include "engine/scene/Component.h"

// While a GameMode is there, shows as much of the world's width in any window as in one of the mode's resolution.
class FixedCamera : public Component {
    COMPONENT(FixedCamera, Component)

public:
    float orthographicSize = 3.8f;  // half of the visible height, at that resolution
    FIELDS(orthographicSize)

    void OnStart() override;
};
