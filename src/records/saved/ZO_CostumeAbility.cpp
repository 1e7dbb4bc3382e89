/*
 * Creates presets on demand and reports their highest level, which is 1 even without presets.
 */
#include "records/saved/ZO_CostumeAbility.h"

ZO_CostumeSlot* ZO_CostumeAbility::GetSlot(int index, int maxCostumeSlot) {
    if (index < 0 || index >= maxCostumeSlot) return nullptr;
    // Index 3 on an empty list makes four presets; growth can invalidate pointers handed out
    // earlier.
    if (slots.size() <= size_t(index)) slots.resize(index + 1);
    return &slots[index];
}

int ZO_CostumeAbility::GetHighestLevel() const {
    int highest = 1;
    for (const ZO_CostumeSlot& slot : slots) highest = std::max(highest, slot.lv);
    return highest;
}
