#pragma once
#include "records/tables/GameData.h"
#include "services/backend/functions/WalletDesk.h"

constexpr int kMostAtOnce = 10000;  // pieces of one purchase

// Counts the purchase of so many pieces against the product's limit, or refuses it, and puts into the wallet what they
// give: money, a hunter skin, a pass, or time with a blessing. One that an event doubles counts once and `gives` twice.
void SellProduct(FunctionCall& call, WalletDesk& desk, const data_ShopProductInfo& product, int count, int gives = 1);

// The same for a product that was bought for real money. Not a server function: the store alone reports purchases.
void GrantStorePurchase(FunctionCall& call, const std::string& iapId);
// The same as a call of its own. A receipt that comes again is granted once. Answers why it was refused, or nothing.
std::optional<BackendError> CarryStorePurchase(BackendServer& server, const std::string& ticket,
                                               const std::string& iapId, const std::string& receipt);
