#pragma once
#include "engine/scene/Rect.h"

// The flash of something that has become stronger, as wide as its rectangle: <spark field="_spark" size="168 168"/>.
class Spark : public Component {
    COMPONENT(Spark, Component)

public:
    static constexpr bool kNeedsRect = true;

    void Play();  // from its beginning, also while it still plays
    void OnDisable() override;

private:
    Part<Object> _effect;  // made when it is first needed
};
