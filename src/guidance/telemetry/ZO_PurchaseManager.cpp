/*
 * Gathers in jobInfo what is bought between Init and ZO_Events::Purchase. Init notes the starting
 * wallet and subscribes to OnPurchased, which leads each purchase to ChangeWallet; event products,
 * free rewards and special items are added by direct calls. At the end CalcWallet compares the
 * current wallet with the starting one.
 */
#include "guidance/telemetry/ZO_PurchaseManager.h"

#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "engine/text/Format.h"
#include "records/tables/Shop.h"
#include "records/title/ZO_EventProduct.h"

// Lives as long as the program, so the pointer that Init hands to OnPurchased stays valid.
ZO_PurchaseManager ZO_GamePlay::purchaseManager;

// A negative change brings its own sign, so only the others get a plus; fractions of the change
// are cut off.
static std::string BalanceLine(const std::string& code, double balance, double change) {
    return Format("{0} : {1}({2}{3})", code, balance, change < 0 ? "" : "+", int64_t(change));
}

void ZO_PurchaseManager::Init() {
    // The reset must come first, as beforeWallet is part of jobInfo and would be wiped. Removing
    // the old handler before adding it keeps a repeated Init from recording each purchase twice.
    jobInfo = {};
    SetBeforeWallet();
    ZO_CloudScript::OnPurchased.RemoveStatic(this);
    ZO_CloudScript::OnPurchased.AddStatic(this,
                                          [this](const std::string& iapId, int count) { ChangeWallet(iapId, count); });
}

void ZO_PurchaseManager::SetBeforeWallet() { jobInfo.beforeWallet = ZO_PlayerData::GetWalletForReadOnly(); }

// Looks the product up in the wallet, which must therefore contain the purchase already. The
// checks are independent, so one product can land in several lists; an unknown iapId records
// nothing.
void ZO_PurchaseManager::ChangeWallet(const std::string& iapId, int count) {
    const data_ShopProductInfo* product = data_ShopProductInfo::FindByIap(iapId);
    if (!product) return;
    const ZO_Wallet& wallet = ZO_PlayerData::GetWalletForReadOnly();
    const std::string& id = product->productId;
    jobInfo.productIdList.push_back(Format("{0}({1})", id, count));
    if (product->limitedType != LimitedType::No) jobInfo.CalcLimitedGoods(wallet.limitedGoodsData, id);
    if (ZO_PlayerData::GetSubscribe(id)) jobInfo.addSp.push_back(id);
    if (FindFirst(wallet.timeSpData, &ZO_TimeSubcribeProduct::id, id)) jobInfo.addTimeSp.push_back(id);
    if (wallet.IsEventdataInWallet(id)) jobInfo.addEventData.push_back(id);
    if (wallet.IsItemdataInWallet(id)) jobInfo.addItemData.push_back(id);
}

void ZO_PurchaseManager::ChangeWallet_EventProduct(const ZO_EventProductItem& item, int count) {
    jobInfo.productIdList.push_back(Format("{0}({1})", item.productId, count));
    if (item.limitedType != LimitedType::No)
        jobInfo.CalcLimitedGoods(ZO_PlayerData::GetWalletForReadOnly().eventLimitedGoodsData, item.productId);
}

void ZO_PurchaseManager::AddRewardItem(const std::vector<std::string>& rewardIds) {
    jobInfo.productIdList.insert(jobInfo.productIdList.end(), rewardIds.begin(), rewardIds.end());
}

void ZO_PurchaseManager::AddSpecialItem(std::string_view itemName, int id) {
    jobInfo.addSpecialItem.push_back(Format("{0}_{1}", itemName, id));
}

ZO_PurchaseManager::jobItemShop ZO_PurchaseManager::GetJobItem(std::string couponCode, std::string couponType,
                                                               const ZO_Result_Wallet& reply) {
    jobItemShop item{.id = std::move(couponCode), .category = std::move(couponType), .amount = 1};
    for (const auto& [code, earned] : reply.resultAddVc)
        item.earnRecord.push_back(BalanceLine(code, reply.resultWallet.GetWalletMoney(code), earned));
    return item;
}

void ZO_PurchaseManager::JobInfo::CalcLimitedGoods(const ZO_EventLimitedGoodsData& limits,
                                                   const std::string& productId) {
    const ZO_LimitedGoods* counter = limits.Find(productId);
    if (!counter) return;
    // buyCount is the wallet's running total, not this visit's share, so it is replaced and not
    // added: two purchases that bring the counter to 2 and then 3 leave one entry with 3.
    if (auto* known = FindFirst(addLimitedGoods, &PurchaseManager_LimitedGoods::productId, productId))
        known->buyCount = counter->buyCount;
    else
        addLimitedGoods.push_back({productId, counter->buyCount});
}

void ZO_PurchaseManager::JobInfo::CalcWallet() {
    for (const auto& [code, balance] : ZO_PlayerData::GetWalletForReadOnly().vC) {
        const double change = balance - beforeWallet.GetWalletMoney(code);
        // A currency that is new to the wallet is listed even at zero, as "(+0)". A known one is
        // listed only if it moved: 100 before and 70 now give a change of -30.
        if (change != 0 || !beforeWallet.vC.contains(code)) addVc.push_back(BalanceLine(code, balance, change));
    }
}
