#pragma once
#include "backend/RewardList.h"
#include "records/tables/LiveEvents.h"
#include "shop/passes/PassTrack.h"
#include "shop/store/IShop.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/rewards/GiftPlace.h"

// The battle pass: a tab for each bundle, and its track. Claims are staged in Zo_BattlePassManager, and granted
// when it closes.
class PopupBattlePass : public ZO_Dialog, public IShop, public IGiftPage {
    COMPONENT(PopupBattlePass, ZO_Dialog)

public:
    static void Open();

    Part<PageTitle> _pageTitle;
    Part<CellList> _bundleList;
    Part<PassTrack> _track;
    FIELDS(_pageTitle, _bundleList, _track)
    HANDLERS(OnCellClicked, OnClickGold, OnClickFree, OnClickAllReceive, OnClickPurchaseGoldPass)

    void OnSet(const std::any&) override;
    void DoRebuild(const data_ShopProductInfo&) override { UpdateBattlePass(); }
    void TakeGift() override;  // those of all passes

    static std::string LabelOf(const data_BattlePassInfo& tier);

private:
    static std::string ProgressOf(const data_BattlePassBundleInfo& bundle);
    void OnCellClicked(int index);
    void OnSelectBattlePass(const data_BattlePassBundleInfo& bundle);
    void UpdateBattlePass();
    void OnClickGold(int index) { OnClaimCallback(index, true); }
    void OnClickFree(int index) { OnClaimCallback(index, false); }
    void OnClaimCallback(int index, bool isGold);
    void OnClickAllReceive();
    void ShowClaimed(const std::string& passAlias, RewardList rewards);
    void OnClickPurchaseGoldPass();

    std::vector<const data_BattlePassBundleInfo*> _bundles;
    const data_BattlePassBundleInfo* _curBattlePassBundleInfo = nullptr;
};
