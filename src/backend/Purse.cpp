/*
 * Routes each currency by the category of its data_ItemType row to the wallet or the progress
 * record in ZO_PlayerData. Pay first has Covers check the whole change, then moves it entry by
 * entry through Add and Spend.
 */
#include "backend/Purse.h"

#include <cmath>

#include "backend/ZO_PlayerData.h"

using Category = data_ItemType::Category;

double Purse::Owned(ItemType item) {
    const data_ItemType* row = data_ItemType::Find(item);
    if (!row) return 0;
    return row->category == Category::Wallet ? ZO_PlayerData::GetWalletMoney(row->vcKey)
                                             : ZO_PlayerData::GetMoney(row->vcKey);
}

void Purse::Add(ItemType item, double amount) {
    const data_ItemType* row = data_ItemType::Find(item);
    if (row && row->category == Category::Wallet) ZO_PlayerData::AddWalletMoney(row->vcKey, amount);
    if (row && row->category == Category::PlayerData) ZO_PlayerData::AddMoney(row->vcKey, amount);
}

bool Purse::Spend(ItemType item, double amount) {
    const data_ItemType* row = data_ItemType::Find(item);
    if (!row) return false;
    return row->category == Category::Wallet ? ZO_PlayerData::SpendWalletMoney(row->vcKey, amount)
                                             : ZO_PlayerData::SpendMoney(row->vcKey, amount);
}

// An item has one entry in the map, so checking each alone is enough. Earnings pass unchecked.
bool Purse::Covers(const Money& change) {
    return std::ranges::all_of(
        change, [](const auto& entry) { return entry.second >= 0 || Owned(entry.first) + entry.second >= 0; });
}

bool Purse::Pay(const Money& change) {
    if (!Covers(change)) return false;
    for (const auto& [item, amount] : change) {
        if (amount > 0) Add(item, amount);
        // A price under one piece is checked but not taken: -0.5 moves nothing, -1.5 spends 1.5.
        if (amount <= -1) Spend(item, -amount);
    }
    return true;
}
