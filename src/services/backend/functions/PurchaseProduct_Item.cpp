#include "services/backend/functions/Products.h"

struct PurchaseProductArguments {
    std::string IapId;
    int Count = 0;
    FIELDS(IapId, Count)
};

using Category = data_ShopProductInfo::Category;

// Sells a product for a currency of the wallet: charges, counts and grants it.
std::string PurchaseProduct_Item(FunctionCall& call) {
    const auto arguments = call.Read<PurchaseProductArguments>();
    const auto* product = arguments.IapId.empty() ? nullptr : data_ShopProductInfo::FindByIap(arguments.IapId);
    const auto sells = {Category::Item,      Category::Cube,     Category::WorldBoss,
                        Category::RunePiece, Category::Exchange, Category::HunterSkin};
    if (!product || product->priceType == ItemType::RM || std::ranges::find(sells, product->category) == sells.end())
        Refuse(BackendError::kInvalidParameter, "This is not for sale");
    const int most = product->salesMethod == data_ShopProductInfo::SalesMethod::Bulk ? kMostAtOnce : 1;
    if (arguments.Count < 1 || arguments.Count > most)
        Refuse(BackendError::kInvalidParameter, "Nobody can buy so many");

    WalletDesk desk(call);
    // Prices in currencies of the player's progress are taken by the game.
    const data_ItemType* price = data_ItemType::Find(product->priceType);
    if (price && price->category == data_ItemType::Category::Wallet)
        desk.Charge(price->vcKey, double(product->price) * arguments.Count);
    SellProduct(call, desk, *product, arguments.Count);
    return desk.Close();
}
