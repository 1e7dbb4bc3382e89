#pragma once
#include "engine/Math.h"
#include "engine/scene/Component.h"

class DrawList;

// World units to one unit of a picture: pictures fill the screen as drawn when a camera has its usual half height
// of 3.8.
constexpr float kPictureUnit = 7.6f / 720;

// A component that shows something. In the world each is sorted by its `order`, higher ones in front; below a
// SortingGroup or a Canvas they lie as in the hierarchy: parents behind children, the first child behind its siblings.
class Drawable : public Component {
    COMPONENT(Drawable, Component)

public:
    Colour colour;  // tints the picture; its alpha fades it
    int order = 0;
    FIELDS(colour, order)

    // What Draw acts on: itself; everything on and below its object, until DrawEnd; the same, sorted as one figure;
    // the same, as a part of the interface.
    enum class Reach { Itself, Below, Figure, Canvas };
    virtual Reach GetReach() const { return Reach::Itself; }

    // Adds what there is to see, in the space of its object (Object::ToWorld). Called each frame while the component
    // runs; must not change anything that others see.
    virtual void Draw(DrawList& list) = 0;
    virtual void DrawEnd(DrawList&) {}

    // Whether a finger stops here instead of reaching what lies behind.
    virtual bool StopsTouches() const { return false; }

private:
    friend class Object;
    friend class SceneView;
    Drawable* _next = nullptr;  // on the same object
};
