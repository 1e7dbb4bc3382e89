/*
 * Switches a group's lit toggles off through Set, over a copied list.
 */
#include "engine/widgets/ToggleGroup.h"

#include "engine/widgets/Toggle.h"

void ToggleGroup::SetAllOff() {
    const std::vector<Toggle*> all = _toggles;
    for (Toggle* toggle : all)
        if (toggle->on) toggle->Set(false);
}
