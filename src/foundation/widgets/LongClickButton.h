#pragma once
#include "engine/widgets/Touchable.h"

// Repeats while a finger rests on its widget. It stands beside a Button, which answers the plain tap.
class LongClickButton : public Touchable {
    COMPONENT(LongClickButton, Touchable)

public:
    float requiredHoldTime = 0.5f;       // before the first repeat
    float repeatHoldTime = 0.1f;         // between two
    Event<> onLongClick;                 // bind one of the two events, not both
    Event<int> onLongClickWithHoldCont;  // with the number of the repeat: 1, 2, 3…
    FIELDS(requiredHoldTime, repeatHoldTime, onLongClick, onLongClickWithHoldCont)

    void OnPress(const Touch&) override;
    void OnExit() override { Reset(); }
    void OnRelease() override { Reset(); }
    void OnEnable() override { Reset(); }
    void OnDisable() override { Reset(); }
    void OnUpdate() override;

private:
    void Reset();

    bool pointerDown = false;
    float pointerDownTimer = 0, totalPointerDownTimer = 0;
    int repeatHoldCount = 0;
};
