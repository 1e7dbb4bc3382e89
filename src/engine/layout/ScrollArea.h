#pragma once
#include "engine/scene/Rect.h"
#include "engine/widgets/Touchable.h"

// A window on a `content` that is longer than itself: fingers drag and flick it, the wheel turns it. Put a Mask beside
// it. The content hangs at the start: anchor="wide top", or "high left" when it is horizontal.
class ScrollArea : public Touchable {
    COMPONENT(ScrollArea, Touchable)

public:
    bool horizontal = false;
    Event<> scrolled;
    Part<Rect> content;
    FIELDS(horizontal, scrolled, content)

    // How far it is from the start, and how far it can go.
    float ScrollPosition() const { return _position; }
    float ScrollSize() const { return std::max(0.f, ContentLength() - ViewLength()); }
    float NormalisedPosition() const { return ScrollSize() > 0 ? _position / ScrollSize() : 0; }
    void SetScrollPosition(float position);  // at once
    float ViewLength() const { return Along(GetObject().FindRect()->Size()); }

    float DragWish(Vec2 way) const override;
    void OnDragStart(const Touch&) override;
    void OnDrag(const Touch& touch) override;
    void OnDragEnd() override;
    bool IsRolling() const override;
    bool OnWheel(Vec2 notches) override;
    void OnUpdate() override;
    void OnDisable() override;

protected:
    virtual float ContentLength() const { return content ? Along(content->Size()) : 0; }
    virtual void OnScroll() {}  // the position has changed
    float Along(Vec2 v) const { return horizontal ? v.x : v.y; }

private:
    enum class Motion { None, Dragged, Flicked, Returning };
    void MoveTo(float position);

    Motion _motion = Motion::None;
    float _position = 0, _velocity = 0, _target = 0, _dragged = 0;
};
