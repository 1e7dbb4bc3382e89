#pragma once
#include "records/tables/GameData.h"
#include "services/backend/functions/WalletDesk.h"

// Puts into the wallet what so many pieces of a product give. Products pay what a wallet can hold.
void GiveProduct(FunctionCall& call, WalletDesk& desk, const data_ShopProductInfo& product, int count);

// Counts the purchase against the product's limit, or refuses it.
void CountProduct(WalletDesk& desk, const data_ShopProductInfo& product, int count);
