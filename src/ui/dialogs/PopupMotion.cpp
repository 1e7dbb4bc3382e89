#include "ui/dialogs/PopupMotion.h"

#include "engine/routines/Tween.h"
#include "engine/scene/Object.h"

void PopupMotion::OnEnable() {
    if (_dim) {
        Tween::Stop(_dim->GetObject());
        _dim->colour.a = 0;
        Tween::Fade(*_dim, _dark, 0.15f).Unscaled();
    }
    Tween::Stop(*_body);
    _body->SetScale({0.001f, 0.5f});
    IEGrow();
}

Routine PopupMotion::IEGrow() {
    co_await Frames(2);  // until then it may show what it said last time
    Tween::Scale(*_body, {1, 1}, 0.3f).With(Ease::OutBack).Unscaled();
}
