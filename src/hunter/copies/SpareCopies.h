#pragma once
#include "records/tables/Equipment.h"
#include "records/tables/Monsters.h"

class ItemCard;

// So many spare copies of one weapon or one monster, as the working copy of its screen has them. Merging, breaking down
// and potential look alike for both: the dialogs and views of this room know either only through this.
struct SpareCopies {
    const data_WeaponInfo* weaponInfo = nullptr;
    const data_MonsterInfo* monsterInfo = nullptr;
    int parts = 0;

    explicit operator bool() const { return weaponInfo || monsterInfo; }
    const std::string& Name() const;                                                         // "Foxflame"
    const std::string& KindName() const;                                                     // "Weapons"
    int Essence() const { return weaponInfo ? weaponInfo->essence : monsterInfo->essence; }  // of one copy
    ItemType EssenceType() const { return weaponInfo ? ItemType::WeaponEssence : ItemType::MonsterEssence; }
    void ShowOn(ItemCard& card) const;
};
