#pragma once
#include "engine/scene/Drawable.h"

// Everything on and below this object is drawn as one figure: by this component's `order` among other things of the
// world, and by the hierarchy inside.
class SortingGroup : public Drawable {
    COMPONENT(SortingGroup, Drawable)

public:
    void Draw(DrawList&) override {}
    Reach GetReach() const override;
};
