/*
 * Restarts the pop at each enabling: any tween still running is stopped, then the scale springs
 * from 0.3 to 1.
 */
#include "ui/widgets/RedDot.h"

#include "engine/routines/Tween.h"

void RedDot::OnEnable() {
    Tween::Stop(GetObject());
    GetObject().SetScale(0.3f);
    Tween::Scale(GetObject(), {1, 1}, 0.25f).With(Ease::OutBack).Unscaled();
}
