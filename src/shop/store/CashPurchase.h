#pragma once
#include <functional>
#include <string>

#include "records/tables/Shop.h"

// How any screen buys for real money. The store's sheet asks; IAPNotify does all that follows.
class CashPurchase {
public:
    // `done` runs once, perhaps after its screen has closed: with true when the wallet has been read again. A failure
    // has been told to the player by then; whoever cancels the sheet is told nothing.
    static void Buy(const data_ShopProductInfo& product, std::function<void(bool bought)> done = {});

    static std::string PriceText(const data_ShopProductInfo& product);  // empty for what the store doesn't know
    // In the one-plus-one event, a pack of diamonds counts twice when it is first bought.
    static bool IsDoubled(const data_ShopProductInfo& product);
};
