#pragma once
#include "engine/scene/Object.h"

// A burst on a screen, drawn 150 wide.
class FxUIBigbang : public Component {
    COMPONENT(FxUIBigbang, Component)

public:
    static constexpr bool kNeedsRect = true;
    void UpdateData(float circleSize);
};
