#pragma once
#include "records/ZO_Ability.h"

struct ZO_CostumeSlot {
    int lv = 1;
    int cnt = 0;  // failed draws since the last rank-up
    std::vector<ZO_Ability> abilities;
    FIELDS(lv, cnt, abilities)
};

// The hunter's costume-ability presets.
struct ZO_CostumeAbility {
    int selectedSlot = 0;
    std::vector<ZO_CostumeSlot> slots;
    FIELDS(selectedSlot, slots)

    // Makes presets up to the index; none from maxCostumeSlot (a value of the title data) on.
    ZO_CostumeSlot* GetSlot(int index, int maxCostumeSlot);
    ZO_CostumeSlot* GetCurSlot(int maxCostumeSlot) { return GetSlot(selectedSlot, maxCostumeSlot); }
    int GetHighestLevel() const;
};

// Which ability lines are locked, a list of four flags for each preset. Never leaves the device.
struct ZO_CostumeLockInfo {
    std::vector<std::array<bool, 4>> lockInfoList;
    FIELDS(lockInfoList)
};
