/*
 * Keeps a shared list of the enabled slots and hands the turn to the highest rank whenever one
 * comes or goes. The turn is stored in takesInput, which IsSeen and LowerEdge read, so ShowHighest
 * must run after each change of the list.
 */
#include "ui/widgets/TopSlot.h"

#include "engine/scene/Rect.h"
#include "foundation/app/GameController.h"
#include "ui/ZO_DialogManager.h"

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

bool TopSlot::IsSeen() const {
    return takesInput && ZO_DialogManager::Instance()->IsEmpty() && !GameController::Instance().safeMode;
}

std::optional<float> TopSlot::LowerEdge() {
    std::optional<float> edge;
    for (const Ref<TopSlot>& slot : _wanting) {
        // A slot may have died since the list was last swept, so the reference is checked before
        // use.
        const Rect* rect = slot && slot->takesInput ? slot->GetObject().FindRect() : nullptr;
        if (!rect || rect->Local().Size().y == 0) continue;
        // At its full size, though it may still be unfolding.
        const float low = slot->GetObject().Position().y + rect->Local().min.y;
        // The first edge is compared with itself. Slots of equal rank can share the turn; edges of
        // 900 and 850 give 850.
        edge = std::min(low, edge.value_or(low));
    }
    return edge;
}

void TopSlot::ShowHighest() {
    std::erase_if(_wanting, [](const Ref<TopSlot>& slot) { return !slot; });
    // Ranks start at 0: a slot with a negative rank would never get its turn.
    int highest = 0;
    for (const Ref<TopSlot>& slot : _wanting) highest = std::max(highest, slot->rank);
    for (const Ref<TopSlot>& slot : _wanting) {
        slot->takesInput = slot->rank == highest;
        slot->colour.a = slot->takesInput ? 1 : 0;
    }
}
