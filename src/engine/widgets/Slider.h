#pragma once
#include "engine/scene/Rect.h"
#include "engine/widgets/Touchable.h"

// Chooses a number between two others by a `knob` that runs along the slider; `fill` ends at the knob. The limits may
// be equal or the wrong way round: the value then sits on one of them.
class Slider : public Touchable {
    COMPONENT(Slider, Touchable)

public:
    float min = 0, max = 1, value = 0;  // to be set in templates, code uses Set and SetLimits
    bool whole = false;                 // whole numbers only
    Event<float> changed;
    Part<Rect> knob, fill;
    FIELDS(min, max, value, whole, changed, knob, fill)

    // Runs the handlers, also when nothing changes.
    void Set(float value);
    void SetSilently(float value);
    void SetLimits(float min, float max);

    float DragWish(Vec2) const override { return 2; }  // before any scroll area around it
    void OnDragStart(const Touch& touch) override { OnDrag(touch); }
    void OnDrag(const Touch& touch) override;
    void OnPress(const Touch& touch) override { _pressed = touch.at; }
    void OnClick() override { SetFrom(_pressed); }
    void OnEnable() override { SetSilently(value); }

private:
    void SetFrom(Vec2 at);
    Vec2 _pressed;
};
