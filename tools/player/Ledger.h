#pragma once
#include <map>
#include <string>

#include "records/tables/Items.h"

// Where each currency came from and where it went. It only compares balances, so what one source gives and takes
// between two bookings counts as the difference.
class Ledger {
public:
    struct Entry {
        double income = 0, spending = 0;
    };
    using Sources = std::map<std::string, Entry>;

    // Whatever has changed since the last booking was this source's doing.
    void Book(const std::string& source);

    double Income(ItemType item) const { return Total(item).income; }
    double Spending(ItemType item) const { return Total(item).spending; }
    double Income(ItemType item, const std::string& source) const { return Of(item, source).income; }
    double Spending(ItemType item, const std::string& source) const { return Of(item, source).spending; }
    const std::map<ItemType, Sources>& Accounts() const { return _accounts; }

private:
    Entry Total(ItemType item) const;
    Entry Of(ItemType item, const std::string& source) const;

    std::map<ItemType, double> _balances;
    std::map<ItemType, Sources> _accounts;
};
