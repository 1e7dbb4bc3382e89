/*
 * Credits changes in balances to named sources. Book has to follow right after a source has acted,
 * or its change falls to whichever is booked next.
 */
#include "tools/player/Ledger.h"

#include "hunter/inventory/Inventory.h"
#include "records/tables/GameData.h"

void Ledger::Book(const std::string& source) {
    for (const data_ItemType& item : Tables().itemTypeList) {
        if (item.category == data_ItemType::Category::No) continue;
        const double balance = Inventory::AmountOf(item.type);
        // The first booking compares with 0, so an opening balance of 500 counts as income; 420 at
        // the next one is a spending of 80.
        const double change = balance - std::exchange(_balances[item.type], balance);
        if (change > 0) _accounts[item.type][source].income += change;
        if (change < 0) _accounts[item.type][source].spending -= change;
    }
}

Ledger::Entry Ledger::Total(ItemType item) const {
    Entry total;
    if (!_accounts.contains(item)) return total;
    for (const auto& [source, entry] : _accounts.at(item)) {
        total.income += entry.income;
        total.spending += entry.spending;
    }
    return total;
}

Ledger::Entry Ledger::Of(ItemType item, const std::string& source) const {
    const bool isBooked = _accounts.contains(item) && _accounts.at(item).contains(source);
    return isBooked ? _accounts.at(item).at(source) : Entry{};
}
