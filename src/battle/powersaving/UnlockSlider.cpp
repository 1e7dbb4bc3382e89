/*
 * Lets a drag move the slider only if it starts within one knob's width of the knob's position,
 * and eases the value back to min afterwards.
 */
#include "battle/powersaving/UnlockSlider.h"

#include "engine/routines/Tween.h"

void UnlockSlider::OnDragStart(const Touch& touch) {
    _holdsKnob = std::abs(touch.start.x - knob->GetObject().Position().x) <= knob->Size().x;
    if (_holdsKnob) Tween::Stop(GetObject());
    OnDrag(touch);
}

void UnlockSlider::OnDrag(const Touch& touch) {
    if (_holdsKnob) Slider::OnDrag(touch);
}

void UnlockSlider::OnDragEnd() {
    Tween::Value(GetObject(), value, min, 0.25f, [this](float to) { SetSilently(to); }).Unscaled();
}
