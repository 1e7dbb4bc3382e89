/*
 * Works out a rectangle's size and pivot from its parent's rectangle, when the object's matrix is
 * next asked for.
 */
#include "engine/scene/Rect.h"

void Rect::Change(Vec2& value, Vec2 to) {
    if (value == to) return;
    value = to;
    GetObject().MarkMoved();
}

// In a parent 200 wide with its pivot at 0.5, anchors 0 to 1 and a delta of -20 give a width of
// 180; with pivot 0.5 and no offset, x is -100 + 0 + 100 = 0.
Vec2 Rect::Solve() {
    const Object* parent = GetObject().Parent();
    const Rect* outer = parent ? parent->FindRect() : nullptr;
    const Vec2 space = outer ? outer->Size() : Vec2{}, origin = outer ? -(outer->_pivot * space) : Vec2{};
    const Vec2 low = _anchorMin * space, span = _anchorMax * space - low;
    _size = span + _sizeDelta;
    return origin + low + _pivot * span + _anchoredPosition;
}

Vec2 Rect::Size() const {
    // Called for its side effect: on a moved object it runs Solve, which refreshes _size.
    GetObject().ToWorld();
    return _size;
}

Box Rect::Local() const {
    const Vec2 size = Size(), low = -(_pivot * size);
    return {low, low + size};
}
