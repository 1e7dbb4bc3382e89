#pragma once
#include "engine/widgets/Slider.h"

// A slider that no brush of a pocket moves: only a drag that begins on its knob does, and it springs back when let go.
class UnlockSlider : public Slider {
    COMPONENT(UnlockSlider, Slider)

public:
    void OnClick() override {}
    void OnDragStart(const Touch& touch) override;
    void OnDrag(const Touch& touch) override;
    void OnDragEnd() override;

private:
    bool _holdsKnob = false;
};
