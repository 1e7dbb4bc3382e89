#pragma once
#include <map>

#include "records/tables/Items.h"

// Money that moves together, by item: what is earned is above 0, what is spent below.
using Money = std::map<ItemType, double>;

inline double AmountOf(const Money& money, ItemType item) {
    const auto found = money.find(item);
    return found == money.end() ? 0 : found->second;
}

// What the player owns of each currency. Some lie in the progress record, some in the wallet, two in both: only this
// knows. Whoever moves money commits afterwards (ZO_PlayerData::Commit).
class Purse {
public:
    static double Owned(ItemType item);
    static void Add(ItemType item, double amount);
    // False, and nothing spent, when there is not enough.
    static bool Spend(ItemType item, double amount);

    static bool Covers(const Money& change);
    static bool Pay(const Money& change);  // all of it, or nothing and false
};
