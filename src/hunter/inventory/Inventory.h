#pragma once
#include <functional>
#include <vector>

#include "records/tables/Items.h"

// What the player holds, as the inventory lists it, and the opening of eggs.
class Inventory {
public:
    INNER_ENUM(Filter, All, Money, Consumeble)

    // What is in the wallet, then what is in the progress, then what is counted otherwise; each in the table's order.
    static std::vector<ItemType> List(Filter filter);
    static double AmountOf(ItemType item);

    static bool IsMonsterEgg(ItemType item) {
        return item >= ItemType::MonsterEggMystery && item <= ItemType::MonsterEggGod;
    }
    static bool IsWeaponEgg(ItemType item) {
        return item >= ItemType::WeaponEggMystery && item <= ItemType::WeaponEggWonder;
    }
    static bool IsEgg(ItemType item) { return IsMonsterEgg(item) || IsWeaponEgg(item); }

    // Takes the eggs and gives what was in them in one step; answers those ids, or none when nothing has happened.
    // `onSaved` comes with the upload's answer.
    static std::vector<int> OpenEggs(const data_ItemType& egg, int count, std::function<void(bool)> onSaved);
};
