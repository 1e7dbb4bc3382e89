#pragma once
#include "records/FunctionResults.h"

struct ZO_EventProductItem;

// The books of one visit to a dialog in which money is spent: Init when it opens, ZO_Events::Purchase when it closes.
// It decides nothing; all of it is read from the server's wallet afterwards.
class ZO_PurchaseManager {
public:
    INNER_ENUM(SpecialItemType, WorldBossSkillBook)

    // One coupon, or one reward of the chat.
    struct jobItemShop {
        std::string id, category;
        int amount = 0;
        std::vector<std::string> earnRecord, spendRecord;
        FIELDS(id, category, amount, earnRecord, spendRecord)
    };

    struct JobInfo {
        struct PurchaseManager_LimitedGoods {
            std::string productId;
            int buyCount = 0;
            FIELDS(productId, buyCount)
        };
        std::vector<std::string> productIdList;  // "item_item_02(3)"
        std::vector<std::string> addVc;          // "DA : 70(-30)"
        std::vector<PurchaseManager_LimitedGoods> addLimitedGoods;
        std::vector<std::string> addSp, addTimeSp, addEventData, addItemData, addSpecialItem;
        std::vector<jobItemShop> jobItemList_shop;
        ZO_Wallet beforeWallet;

        void AddShop(jobItemShop item) { jobItemList_shop.push_back(std::move(item)); }
        void CalcWallet();  // fills addVc
        void CalcLimitedGoods(const ZO_EventLimitedGoodsData& limits, const std::string& productId);
    };
    JobInfo jobInfo;

    void Init();
    void SetBeforeWallet();  // what has moved until now is none of this visit's business
    void ChangeWallet(const std::string& iapId, int count);
    void ChangeWallet_EventProduct(const ZO_EventProductItem& item, int count);
    void AddRewardItem(const std::vector<std::string>& rewardIds);  // what was had for nothing, to be reported, too
    void AddSpecialItem(std::string_view itemName, int id);

    static jobItemShop GetJobItem(std::string couponCode, std::string couponType, const ZO_Result_Wallet& reply);
};

namespace ZO_GamePlay {
extern ZO_PurchaseManager purchaseManager;
}
