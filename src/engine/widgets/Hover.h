#pragma once
#include "engine/scene/Object.h"

// Shows a mouse what it can click: the widget under it lights up, and the cursor becomes a hand or a caret.
class Hover {
public:
    // Once a frame that is drawn.
    static void Frame();
    // Whether the object belongs to the widget under the mouse.
    static bool Lights(const Object& object);
};
