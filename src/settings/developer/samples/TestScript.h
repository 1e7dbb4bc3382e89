#pragma once
#include "engine/scene/Component.h"

// Tries the device's files out: saves a number when it becomes active, and reads it back on demand.
class TestScript : public Component {
    COMPONENT(TestScript, Component)

public:
    void OnEnable() override;
    int OnClick() const;  // 0 when it was lost
};
