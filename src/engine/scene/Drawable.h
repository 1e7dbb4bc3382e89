#pragma once
#include "engine/Math.h"
#include "engine/scene/Component.h"

class DrawList;

// A component that shows something. In the world it is sorted by `order`; inside the interface by the hierarchy.
class Drawable : public Component {
public:
    Colour colour;  // tints the picture; its alpha fades it

    // Adds what there is to see. Called each frame while the component runs; must not change anything that others see.
    virtual void Draw(DrawList& list) = 0;
};
