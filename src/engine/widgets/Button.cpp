/*
 * Shows a button's states and sends out its clicks. ShowPressed lets only real changes through,
 * stops the running tween and starts the next one: on the face if there is one, else on the scale
 * of the whole object.
 */
#include "engine/widgets/Button.h"

namespace {
constexpr float kDrop = 4, kShrink = 0.95f, kSeconds = 0.06f;

void ShowDown(SpriteName& sprite, bool down) {
    constexpr std::string_view kDown = "_down";
    std::string name(sprite.Name());
    // An empty name, or one that already ends as wanted, stays as it is, so "_down" is never added
    // twice or cut from a name without it.
    if (name.empty() || name.ends_with(kDown) == down) return;
    if (down)
        name += kDown;
    else
        name.resize(name.size() - kDown.size());
    sprite = SpriteName(name);
}
}  // namespace

void Button::SetGrey(bool to) {
    greyed = to;
    Graphic::Switch(GetObject(), greyed);
}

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
    // Both looks, as a button may be greyed while it is held.
    if (auto* plate = GetObject().Find<Image>()) {
        ShowDown(plate->sprite, pressed);
        ShowDown(plate->otherSprite, pressed);
    }
}
