#pragma once
#include "engine/scene/Object.h"

// The hand that shows where to tap: it springs to a quarter more than its size, again and again.
class PulsingFinger : public Component {
    COMPONENT(PulsingFinger, Component)

public:
    void OnEnable() override { _age = 0; }
    void OnUpdate() override;

private:
    float _age = 0;
};
