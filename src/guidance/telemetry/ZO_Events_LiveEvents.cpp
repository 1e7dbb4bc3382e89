/*
 * Reports what the player got from the chat event and from achievement events. The first takes its
 * balances from the reply passed in, the second from the local wallet, which must be up to date by
 * then.
 */
#include "backend/ZO_PlayerData.h"
#include "guidance/telemetry/ZO_Events.h"
#include "records/tables/Shop.h"
#include "records/title/ZO_EventProduct.h"
#include "shop/store/ZO_PurchaseManager.h"

void ZO_Events::PurchaseOnce_ChatEvent(const data_ShopProductInfo& product, const ZO_Result_Wallet& reply) {
    const std::string label = "ChatEvent " + std::string(NameOf(product.limitedType));
    BackendBridge::SendCustomEvent(
        BackendBridge::CustomEventTypes::Use_Purchase_ChatEvent,
        JsonObject("purchaseList", ZO_PurchaseManager::GetJobItem(product.productIcon, label, reply)));
}

void ZO_Events::EventRewardAchieveEvent(const std::vector<ZO_AchieveProductItem>& items) {
    std::vector<std::string> products;
    std::map<std::string, int> sums;
    for (const ZO_AchieveProductItem& item : items) {
        products.push_back(item.productId);
        // Amounts are added up by reward type, while products keeps one entry per item, duplicates
        // included: 10 and 20 of one type become 30.
        sums[item.rewardType] += item.amount;
    }
    BackendBridge::SendCustomEvent(
        BackendBridge::CustomEventTypes::Change_AchieveEvent,
        JsonObject("productId", products, "eventReward", sums, "wallet", ZO_PlayerData::GetWalletForReadOnly()));
}
