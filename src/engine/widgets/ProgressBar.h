#pragma once
#include "engine/scene/Rect.h"

// Shows a part of a whole: `fill` grows from the left. It is never shorter than high, so that its ends stay round.
class ProgressBar : public Component {
    COMPONENT(ProgressBar, Component)

public:
    static constexpr bool kNeedsRect = true;
    float part = 0;  // 0 to 1; to be set in templates, code uses Set
    Part<Rect> fill;
    FIELDS(part, fill)

    void Set(float part);
    void Set(double have, double of) { Set(of > 0 ? float(have / of) : 0); }
    void OnEnable() override { Set(part); }
};
