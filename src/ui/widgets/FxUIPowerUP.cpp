/*
 * Scales the flash to the circle and divides the star speeds by the same factor, which cancels the
 * scale.
 */
#include "ui/widgets/FxUIPowerUP.h"

#include "engine/scene/Object.h"

void FxUIPowerUP::UpdateData(float circle, float starSpeedMin, float starSpeedMax) {
    const float scale = circle / 256;
    GetObject().SetScale(scale);
    _effectStar->particles.speed = {starSpeedMin / scale, starSpeedMax / scale};
}
