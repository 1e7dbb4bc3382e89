#pragma once
#include "engine/scene/Object.h"

// The rectangle of an interface object, placed in its parent's rectangle. The anchors are two points of the parent
// (0 to 1 on each axis); the size is the distance between them plus SizeDelta; the pivot is the point of this rectangle
// that AnchoredPosition moves, and about which it turns and grows. Everything is worked out when somebody asks.
class Rect final : public Component {
    COMPONENT(Rect, Component)

public:
    void SetAnchors(Vec2 min, Vec2 max) {
        Change(_anchorMin, min);
        Change(_anchorMax, max);
    }
    Vec2 Pivot() const { return _pivot; }
    void SetPivot(Vec2 pivot) { Change(_pivot, pivot); }
    Vec2 AnchoredPosition() const { return _anchoredPosition; }
    void SetAnchoredPosition(Vec2 position) { Change(_anchoredPosition, position); }
    Vec2 SizeDelta() const { return _sizeDelta; }
    void SetSizeDelta(Vec2 delta) { Change(_sizeDelta, delta); }

    Vec2 Size() const;
    // Sets the size whatever the anchors are.
    void SetSize(Vec2 size) { SetSizeDelta(_sizeDelta + size - Size()); }
    Box Local() const;  // in the object's own points: the pivot is at 0, 0

private:
    friend class Object;
    Vec2 Solve();  // the pivot's place in the parent's points
    void Change(Vec2& value, Vec2 to);

    Vec2 _anchorMin{0.5f, 0.5f}, _anchorMax{0.5f, 0.5f}, _pivot{0.5f, 0.5f}, _anchoredPosition, _sizeDelta{100, 100},
        _size;
};
