#pragma once
#include "engine/drawing/SpriteName.h"
#include "engine/scene/Drawable.h"

// A picture in the world. Its pivot stands on the object's place.
class WorldSprite : public Drawable {
    COMPONENT(WorldSprite, Drawable)

public:
    SpriteName sprite;
    Vec2 size;    // in world units; 0: as large as it was drawn. Landscapes repeat to the sides instead of stretching
    Vec2 scroll;  // moves the picture inside its frame, in parts of its size
    bool grey = false;
    Colour fill{1, 1, 1, 0};  // covers the picture by its alpha: the flash of something that was hit
    FIELDS(sprite, size, scroll, grey, fill)

    // What it covers in the world.
    Box Bounds() const;

    void Draw(DrawList& list) override;

private:
    Box Local() const;
};
