#include "engine/widgets/ToggleGroup.h"

#include "engine/widgets/Toggle.h"

Toggle* ToggleGroup::Chosen() const {
    for (Toggle* toggle : _toggles)
        if (toggle->on) return toggle;
    return nullptr;
}

void ToggleGroup::SetAllOff() {
    const std::vector<Toggle*> all = _toggles;
    for (Toggle* toggle : all)
        if (toggle->on) toggle->Set(false);
}
