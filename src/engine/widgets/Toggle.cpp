/*
 * Keeps a toggle, its graphics and its group in step: changes end in SetSilently, and Set adds the
 * handlers of `changed`.
 */
#include "engine/widgets/Toggle.h"

#include "engine/widgets/Button.h"
#include "engine/widgets/Graphic.h"

void Toggle::OnEnable() {
    _group = GetObject().FindInParents<ToggleGroup>();
    if (_group) _group->_toggles.push_back(this);
    // Where one toggle has to stay on, a second tap undoes nothing, so flips is false.
    flips = !_group || _group->allowsNone;
    SetSilently(on);
}

void Toggle::OnDisable() {
    if (_group) std::erase(_group->_toggles, this);
}

void Toggle::SetSilently(bool to) {
    on = to;
    Graphic::Switch(GetObject(), on);
    if (!on || !_group) return;
    const std::vector<Toggle*> others = _group->_toggles;
    for (Toggle* other : others)
        if (other != this && other->on) other->SetSilently(false);
}

void Toggle::Set(bool to) {
    if (to && _group) {
        // The others go off through Set, so that their handlers run too. These may enable or
        // disable toggles, hence the copied list.
        const std::vector<Toggle*> others = _group->_toggles;
        for (Toggle* other : others)
            if (other != this && other->on) other->Set(false);
    }
    SetSilently(to);
    changed.Raise(on);
}

void Toggle::OnClick() {
    if (on && _group && !_group->allowsNone) return;
    Button::sounded.Raise(sound);
    Set(!on);
}
