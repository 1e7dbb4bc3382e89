/*
 * Keeps a number within limits and puts the knob and the fill where it belongs. Every way of
 * setting it goes through SetSilently.
 */
#include "engine/widgets/Slider.h"

void Slider::SetSilently(float to) {
    if (whole) to = std::round(to);
    // With min 5 and max 2, a 3 becomes 5 and a 7 becomes 2.
    value = to < min ? min : std::min(to, max);  // the limits may cross
    const float span = max - min, part = span == 0 ? 0 : std::clamp((value - min) / span, 0.f, 1.f);
    if (knob) knob->SetAnchors({part, 0.5f}, {part, 0.5f});
    if (fill) fill->SetAnchors({0, 0}, {part, 1});
}

void Slider::Set(float to) {
    SetSilently(to);
    changed.Raise(value);
}

void Slider::SetLimits(float from, float to) {
    min = from;
    max = to;
    SetSilently(value);
}

void Slider::OnDrag(const Touch& touch) { SetFrom(touch.at); }

void Slider::SetFrom(Vec2 at) {
    const Box box = GetObject().FindRect()->Local();
    const float before = value, part = (GetObject().ToWorld().Inverse()(at).x - box.min.x) / box.Size().x;
    SetSilently(min + (max - min) * std::clamp(part, 0.f, 1.f));
    // Compared after rounding, so small movements between whole numbers stay silent.
    if (value != before) changed.Raise(value);
}
