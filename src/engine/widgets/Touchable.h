#pragma once
#include "engine/scene/Object.h"

// A finger on the screen, or the mouse while its button is down. In canvas pixels.
struct Touch {
    Vec2 at, start;
    Vec2 moved;  // since the last frame
};

// A component that fingers act on, anywhere in its rectangle or on pictures below it. Press, exit, release and click go
// to all such components of one object: the nearest to what was hit. A drag goes to whichever of them, or of those
// above, wants it most; the press is then over, without a click.
class Touchable : public Component {
    COMPONENT(Touchable, Component)

public:
    static constexpr bool kNeedsRect = true;
    bool interactable = true;  // off: fingers end here and nothing happens
    bool costs = false;        // a tap pays, or says yes: one that was meant for something else does nothing
    bool flips = false;        // the next tap undoes this one: a double click counts once
    FIELDS(interactable, costs, flips)

    virtual void OnPress(const Touch&) {}
    virtual void OnExit() {}     // the finger slid off, or became a drag
    virtual void OnRelease() {}  // the finger left the screen without an exit before
    virtual void OnClick() {}    // after OnRelease

    virtual float DragWish(Vec2 /*way*/) const { return 0; }
    virtual void OnDragStart(const Touch&) {}
    virtual void OnDrag(const Touch&) {}
    virtual void OnDragEnd() {}

    // It moves on by itself: a finger only stops it, and presses nothing on it.
    virtual bool IsRolling() const { return false; }

    // The wheel above it; false leaves it to those above.
    virtual bool OnWheel(Vec2 /*notches*/) { return false; }
};
