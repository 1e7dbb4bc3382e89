#include "services/backend/functions/Products.h"

#include "records/title/ZO_EventProduct.h"

// The code under which a wallet holds a kind of item. Two currencies of the player's progress have a twin there.
static std::string WalletCode(ItemType type) {
    const data_ItemType* item = data_ItemType::Find(type);
    if (!item) return {};
    if (item->vcKey == "PSG") return "PSW";
    if (item->vcKey == "RUP") return "RUPW";
    return item->category == data_ItemType::Category::Wallet ? item->vcKey : std::string();
}

void GiveProduct(FunctionCall& call, WalletDesk& desk, const data_ShopProductInfo& product, int count) {
    // Packs with several goods are listed aside; a row of the shop names only one.
    const auto packs = call.server.titleData.Read<std::map<std::string, std::vector<ZO_Goods>>>("ShopGoods");
    if (const auto pack = packs.find(product.productId); pack != packs.end()) {
        for (const ZO_Goods& goods : pack->second) desk.Grant(goods.vcKey, double(goods.amount) * count);
        return;
    }
    const std::string code = WalletCode(product.rewardType);
    if (code.empty()) Refuse(BackendError::kNotFound, product.productId + " gives nothing that a wallet can hold");
    desk.Grant(code, double(product.amount) * count);
}

void CountProduct(WalletDesk& desk, const data_ShopProductInfo& product, int count) {
    desk.Count(desk.wallet.limitedGoodsData, product.productId, product.limitedType, product.limitQuantity, count);
}
