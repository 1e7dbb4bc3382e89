/*
 * Counts unscaled time from the press and raises both events at each repeat until a Reset ends it.
 * A press with both events bound is ignored.
 */
#include "foundation/widgets/LongClickButton.h"

void LongClickButton::Reset() {
    pointerDown = false;
    pointerDownTimer = totalPointerDownTimer = 0;
    repeatHoldCount = 0;
}

void LongClickButton::OnPress(const Touch&) {
    if (!onLongClick.IsEmpty() && !onLongClickWithHoldCont.IsEmpty()) return;
    Reset();
    pointerDown = true;
}

void LongClickButton::OnUpdate() {
    if (!pointerDown) return;
    pointerDownTimer += Time::unscaledDelta;
    totalPointerDownTimer += Time::unscaledDelta;
    // Both times must have passed: with 0.5 and 0.1 the first repeat comes just after half a
    // second, later ones each after more than 0.1.
    if (totalPointerDownTimer <= requiredHoldTime || pointerDownTimer <= repeatHoldTime) return;
    pointerDownTimer = 0;
    const int count = ++repeatHoldCount;
    onLongClick.Raise();
    onLongClickWithHoldCont.Raise(count);
}
