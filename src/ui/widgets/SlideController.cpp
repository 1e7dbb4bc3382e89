/*
 * Moves the drawer between x = -150 and x = 150, hiding its contents until it arrives.
 */
#include "ui/widgets/SlideController.h"

#include "engine/routines/Tween.h"

void SlideController::Slide(Place to) {
    const bool isOut = to == Place::Out;
    _goBufItems->SetActive(false);
    _goTint->SetActive(isOut);
    _goSlideButton->SetActive(!isOut);
    // A tap in mid-slide turns the drawer round; two tweens would otherwise pull at the same x.
    Tween::Stop(_rtTransform->GetObject());
    Tween::AnchoredX(*_rtTransform, isOut ? 150 : -150, 0.5f).Then([this] { _goBufItems->SetActive(true); });
}
