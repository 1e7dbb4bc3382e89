#pragma once
#include "engine/scene/Drawable.h"

// Acts on everything on and below its object: its colour tints and fades it, and it can be greyed or out of reach.
class CanvasGroup : public Drawable {
    COMPONENT(CanvasGroup, Drawable)

public:
    bool grey = false;
    bool takesInput = true;
    FIELDS(grey, takesInput)

    Reach GetReach() const override { return Reach::Below; }
    void Draw(DrawList& list) override;
    void DrawEnd(DrawList& list) override;
};
