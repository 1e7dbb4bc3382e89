#include "engine/widgets/Button.h"

namespace {
constexpr float kDrop = 4, kShrink = 0.95f, kSeconds = 0.06f;
}

void Button::SetGrey(bool to) { Graphic::Switch(GetObject(), greyed = to); }

void Button::Click() {
    sounded.Raise(sound);
    clicked.Raise();
}

void Button::ShowPressed(bool pressed) {
    if (pressed == _pressed) return;
    _pressed = pressed;
    if (_motion) _motion->Stop();
    if (!face) {
        if (pressed) _scale = GetObject().Scale();
        _motion = Tween::Scale(GetObject(), pressed ? _scale * kShrink : _scale, kSeconds).Unscaled();
        return;
    }
    _motion = Tween::AnchoredY(*face, pressed ? -kDrop : 0, kSeconds).Unscaled();
    if (auto* plate = GetObject().Find<Image>(); plate && plate->Shown()) {
        SpriteName& shown = plate->other && plate->otherSprite ? plate->otherSprite : plate->sprite;
        if (pressed) _up = shown;
        shown = pressed ? SpriteName(std::string(_up.Name()) + "_down") : _up;
    }
}
