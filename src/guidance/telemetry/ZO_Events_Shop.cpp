/*
 * Reports money spent and earned: summons, purchases, coupons, event rewards and other changes of
 * the wallet. Purchase sends what ZO_PurchaseManager has gathered during a visit, while the others
 * build their report from their arguments and the wallet as it stands. Both wallet reports also
 * update the statistic of rich players first.
 */
#include "backend/ZO_PlayerData.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/telemetry/ZO_Events.h"
#include "records/Calendar.h"
#include "records/tables/LiveEvents.h"
#include "services/Services.h"
#include "shop/store/ZO_PurchaseManager.h"
#include "shop/summon/GachaSpending.h"

void ZO_Events::UseGachaShop(const GachaSpending& spend) {
    const ZO_Wallet& wallet = ZO_PlayerData::GetWalletForReadOnly();
    BackendBridge::SendCustomEvent(BackendBridge::CustomEventTypes::Use_Gacha,
                                   JsonObject("spend", spend, "wallet", wallet.vC, "gachLevel", wallet.gachaLevelData));
}

void ZO_Events::PurchaseOnce_Coupon(const std::string& couponCode, const ZO_Result_Wallet& wallet) {
    // The balances come from the coupon's own reply through GetJobItem, so this report doesn't
    // depend on the local wallet.
    BackendBridge::SendCustomEvent(
        BackendBridge::CustomEventTypes::Use_Purchase_CouponEvent,
        JsonObject("purchaseList", ZO_PurchaseManager::GetJobItem(couponCode, "Coupon", wallet)));
}

void ZO_Events::Purchase() {
    ZO_PurchaseManager::JobInfo& job = ZO_GamePlay::purchaseManager.jobInfo;
    // Only productIdList decides whether a visit is reported. CalcWallet appends its lines to
    // addVc and nothing here empties the job, so Init has to run before the next visit, or the old
    // entries would be sent again.
    if (job.productIdList.empty()) return;
    job.CalcWallet();
    BackendBridge::SendCustomEvent(
        BackendBridge::CustomEventTypes::Use_Purchase,
        JsonObject("productIds", job.productIdList, "addedVc", job.addVc, "addedLimited", job.addLimitedGoods,
                   "addedSp", job.addSp, "addedTimeSp", job.addTimeSp, "addedEventData", job.addEventData,
                   "addedItemData", job.addItemData, "addSpecialItme", job.addSpecialItem));
}

// Keeps a statistic in units of ten thousand, and only for more than ten of them: a balance of
// 250,000 is stored as 25, while 100,000 gives 10 and is left out.
static void ReportRichPlayer() {
    const int tenThousands = int(std::nearbyint(ZO_PlayerData::GetWalletMoney("DA") / 10'000));
    if (tenThousands > 10) ZO_PlayerData::UpdateUserStatistics(false, "rich_da", tenThousands);
}

void ZO_Events::WalletChangeForShop(const std::string& contents, const std::string& productId, int amount) {
    ReportRichPlayer();
    BackendBridge::SendCustomEvent(BackendBridge::CustomEventTypes::Change_Wallet,
                                   JsonObject("contents", contents, "productId", productId, "amount", amount, "wallet",
                                              ZO_PlayerData::GetWalletForReadOnly()));
}

void ZO_Events::EventPurchase(const std::string& name) {
    Services::Get().backend->WriteTelemetryEvent("custom", "EventPurchase", SystemTime(),
                                                 JsonObject("EventName", name));
}

// A null row stands for a failed claim, which is still reported, under the same event type but
// with nothing except the result.
void ZO_Events::EventRewardChange(const data_EventRewardInfo* row) {
    const std::string body =
        row ? JsonObject("eventLogName", std::string(NameOf(row->eventType)), "productId", row->productId,
                         "eventRewardType", std::string(NameOf(row->rewardType)), "eventRewardAmount", row->amount)
            : JsonObject("eventResult", std::string("Fail"));
    BackendBridge::SendCustomEvent(BackendBridge::CustomEventTypes::Change_EventReward, body);
}

void ZO_Events::WalletChange(const std::string& contents) {
    ReportRichPlayer();
    BackendBridge::SendCustomEvent(BackendBridge::CustomEventTypes::Change_Wallet,
                                   JsonObject("contents", contents, "wallet", ZO_PlayerData::GetWalletForReadOnly()));
}

// Sums up several rewards in one report. The first row's event type names the whole report, so the
// rows should belong to one event; without rows the name stays unset. The pointers are not checked
// and must not be null.
void ZO_Events::EventRewardChange(const std::vector<const data_EventRewardInfo*>& rows) {
    std::optional<std::string> name;
    std::vector<std::string> products;
    std::map<std::string, int> sums;
    for (const data_EventRewardInfo* row : rows) {
        if (!name) name = NameOf(row->eventType);
        // A row with the product "No" is left out of the list, yet its amount still counts: rows
        // of 5 and 7 of one reward type give 12, whether or not they name a product.
        if (row->productId != "No") products.push_back(row->productId);
        sums[std::string(NameOf(row->rewardType))] += row->amount;
    }
    BackendBridge::SendCustomEvent(BackendBridge::CustomEventTypes::Change_EventReward,
                                   JsonObject("eventLogName", name, "productId", products, "eventReward", sums,
                                              "wallet", ZO_PlayerData::GetWalletForReadOnly()));
}
