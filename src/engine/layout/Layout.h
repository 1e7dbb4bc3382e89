#pragma once
#include "engine/scene/Rect.h"

// Places the active children of its object. It does so by itself whenever children come, go or change their size,
// before the frame is drawn; who needs the places earlier calls Arrange.
class Layout : public Component {
    COMPONENT(Layout, Component)

public:
    static constexpr bool kNeedsRect = true;
    virtual void Arrange() = 0;

    // Arranges what has changed, the innermost first. Once a frame, after World::Frame.
    static void Settle();

    void OnEnable() override;
    void OnDisable() override;

protected:
    // Active children that take part, and their own rectangle.
    const std::vector<Rect*>& Members() const;
    Rect& OwnRect() const { return *GetObject().FindRect(); }
    // `corner` is its upper left one, counted from the layout's, y downwards.
    static void Place(Rect& member, Vec2 corner, Vec2 size);
    // Its own size, 0 where the layout itself decides it.
    virtual Vec2 GivenSize() const { return OwnRect().Size(); }

private:
    virtual uint64_t Look() const;  // another number after every change that matters
    uint64_t _seen = 0;
    int _depth = 0;
};

// Beside the rectangle of a layout's child.
class LayoutElement : public Component {
    COMPONENT(LayoutElement, Component)

public:
    bool ignored = false;  // stays where it is
    float share = 0;       // in a row: takes this part of the free room
    FIELDS(ignored, share)
};
