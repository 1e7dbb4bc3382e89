#pragma once
#include "engine/scene/Drawable.h"

// Cuts off what reaches beyond its rectangle, of everything on and below its object; fingers don't get there either.
class Mask : public Drawable {
    COMPONENT(Mask, Drawable)

public:
    static constexpr bool kNeedsRect = true;
    Reach GetReach() const override { return Reach::Below; }
    void Draw(DrawList& list) override;
    void DrawEnd(DrawList& list) override;
};
