/*
 * Lets just the highest-ranked of the enabled slots show and take input: a slot joins the list
 * when enabled and leaves it when disabled, and either change judges the whole list again.
 */
#include "ui/hud/TopSlot.h"

void TopSlot::OnEnable() {
    CanvasGroup::OnEnable();
    _wanting.emplace_back(this);
    ShowHighest();
}

void TopSlot::OnDisable() {
    CanvasGroup::OnDisable();
    std::erase_if(_wanting, [this](const Ref<TopSlot>& slot) { return slot.Get() == this; });
    ShowHighest();
}

void TopSlot::ShowHighest() {
    std::erase_if(_wanting, [](const Ref<TopSlot>& slot) { return !slot; });
    // Starts at 0, so a slot of negative rank stays hidden even when alone; equal highest ranks
    // show together.
    int highest = 0;
    for (const Ref<TopSlot>& slot : _wanting) highest = std::max(highest, slot->rank);
    for (const Ref<TopSlot>& slot : _wanting) {
        slot->takesInput = slot->rank == highest;
        slot->colour.a = slot->takesInput ? 1 : 0;
    }
}
