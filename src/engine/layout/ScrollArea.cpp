/*
 * Keeps one number, how far the content is scrolled, and turns drags, flicks and wheel notches
 * into changes of it. A finger moves the content at once; the wheel and the end of a drag only set
 * the motion, and OnUpdate carries it on in unscaled time. There the speed of a flick dies away,
 * and a position beyond the ends is pulled back between 0 and ScrollSize(). Each change goes
 * through MoveTo, which shifts the content before it tells the listeners.
 */
#include "engine/layout/ScrollArea.h"

#include "engine/widgets/Touches.h"

namespace {
constexpr float kWheelStep = 90, kReturnSeconds = 0.1f, kSlowest = 12;
constexpr float kReadable = 150;      // pixels a second: whoever taps what moves faster wants to stop it
constexpr float kRolling = 0.135f;    // of the speed is left after a second
constexpr float kResistance = 0.35f;  // of the finger's way, beyond the ends
}  // namespace

void ScrollArea::MoveTo(float position) {
    if (position == _position) return;
    _position = position;
    if (content)
        content->SetAnchoredPosition(horizontal ? Vec2{-position, content->AnchoredPosition().y}
                                                : Vec2{content->AnchoredPosition().x, position});
    OnScroll();
    scrolled.Raise();
}

void ScrollArea::SetScrollPosition(float position) {
    // Ends a flick or return first, or the next OnUpdate would carry the content away from here.
    _motion = Motion::None;
    _velocity = 0;
    MoveTo(std::clamp(position, 0.f, ScrollSize()));
}

// The share of the way that runs along the scrolling: (3, 4) gives 0.8 when vertical, 0.6 when
// horizontal.
float ScrollArea::DragWish(Vec2 way) const { return ScrollSize() > 0 ? std::fabs(Along(way)) / way.Length() : 0; }

void ScrollArea::OnDragStart(const Touch&) {
    _motion = Motion::Dragged;
    _velocity = _dragged = 0;
}

void ScrollArea::OnDrag(const Touch& touch) {
    const float way = horizontal ? -touch.moved.x : touch.moved.y;
    // Only a way further out is resisted: at -10, a way of -20 moves by -7 to -17, while the way
    // back counts in full.
    const bool beyond = (_position < 0 && way < 0) || (_position > ScrollSize() && way > 0);
    _dragged += way;
    MoveTo(_position + way * (beyond ? kResistance : 1));
}

void ScrollArea::OnDragEnd() { _motion = Motion::Flicked; }
bool ScrollArea::IsRolling() const { return _motion == Motion::Flicked && std::fabs(_velocity) > kReadable; }
void ScrollArea::OnDisable() { SetScrollPosition(_position); }

bool ScrollArea::OnWheel(Vec2 notches) {
    if (ScrollSize() <= 0) return false;
    // Notches add up while the content still moves: two quick ones from 0 aim at 180, not at 90
    // past wherever it has got to.
    const float from = _motion == Motion::Returning ? _target : _position;
    _target = std::clamp(from - (notches.y - notches.x) * kWheelStep, 0.f, ScrollSize());
    _motion = Motion::Returning;
    return true;
}

void ScrollArea::OnUpdate() {
    const float seconds = Time::unscaledDelta;
    if (seconds <= 0) return;
    if (_motion == Motion::Dragged) {
        // The way since the last update gives the speed, smoothed over frames. A finger that rests
        // adds 0, so the speed sinks before it lets go.
        _velocity = Lerp(_velocity, std::exchange(_dragged, 0) / seconds, seconds * 15);
        return;
    }
    if (_motion == Motion::Flicked) {
        const Object* held = Touches::Held();
        if (held && held->IsInside(GetObject())) _velocity = 0;
        // The power makes the decay independent of the frame rate: 1000 falls to 135 in a second,
        // in 30 frames or 60.
        _velocity *= std::pow(kRolling, seconds);
        if (std::fabs(_velocity) < kSlowest)
            _motion = Motion::None;
        else
            MoveTo(_position + _velocity * seconds);
    }
    // Checked at rest too, since the content may have become shorter. A return under way keeps its
    // target.
    const float inside = std::clamp(_position, 0.f, ScrollSize());
    if (inside != _position && _motion != Motion::Returning) {
        _target = inside;
        _motion = Motion::Returning;
    }
    if (_motion != Motion::Returning) return;
    const float next = SmoothDamp(_position, _target, _velocity, kReturnSeconds, seconds);
    // Within half a pixel it lands exactly on the target, so that the motion ends.
    const bool there = std::fabs(next - _target) < 0.5f;
    MoveTo(there ? _target : next);
    if (there) {
        _motion = Motion::None;
        _velocity = 0;
    }
}
