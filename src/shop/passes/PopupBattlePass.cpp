#include "shop/passes/PopupBattlePass.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/telemetry/ZO_Events.h"
#include "guidance/telemetry/ZO_PurchaseManager.h"
#include "shop/passes/Zo_BattlePassManager.h"
#include "shop/store/CashPurchase.h"
#include "shop/store/ShopInfoListItem.h"
#include "ui/Screens.h"
#include "ui/dialogs/PopupInstanceToast.h"

static const GiftPlace kPasses(
    GiftPlace::Passes, "PopupBattlePass",
    [](bool isOpen) {
        return Zo_BattlePassManager::CanClaimAny(isOpen ? ZO_GamePlay::battlePassManager.battlePassData
                                                        : ZO_PlayerData::battlePassData);
    },
    PopupBattlePass::Open);

void PopupBattlePass::Open() {
    Screens::Open<PopupBattlePass>({}, [](PopupBattlePass&) {
        ZO_Events::Purchase();
        ZO_GamePlay::battlePassManager.UpdateData();
        CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinDia);
        CanvasHub::RaiseGameplayEvent(GameplayEventType::CheckNoticeBattlePass);
    });
}

void PopupBattlePass::OnSet(const std::any&) {
    _pageTitle->AddCloseEvent([this] { Close(); });
    ZO_GamePlay::purchaseManager.Init();
    ZO_GamePlay::battlePassManager.Init();
    _bundles = Zo_BattlePassManager::Bundles();
    _bundleList->Show<ShopInfoListItem>(_bundles.size(), [this](ShopInfoListItem& item, int index) {
        const data_BattlePassBundleInfo& bundle = *_bundles[index];
        item.UpdateData({bundle.bundleId, bundle.alias, bundle.iconButtonRes}, &bundle == _curBattlePassBundleInfo);
        item._notice->Show(ZO_GamePlay::battlePassManager.CanClaimAny(bundle.bundleId));
    });
    OnSelectBattlePass(*_bundles.at(0));
}

void PopupBattlePass::OnCellClicked(int index) {
    if (_bundles[index] != _curBattlePassBundleInfo) OnSelectBattlePass(*_bundles[index]);
}

void PopupBattlePass::OnSelectBattlePass(const data_BattlePassBundleInfo& bundle) {
    _curBattlePassBundleInfo = &bundle;
    UpdateBattlePass();
    _track->DoJump(0);
}

static bool CountsStages(const data_BattlePassBundleInfo& bundle) {
    return bundle.measure == data_BattlePassBundleInfo::Measure::Stage;
}

std::string PopupBattlePass::LabelOf(const data_BattlePassInfo& tier) {
    if (!CountsStages(*data_BattlePassBundleInfo::Find(tier.bundleId)))
        return Localisation::Translate(tier.alias, tier.condition);
    return Format("{0}\n{1}", Localisation::Translate(tier.alias), ZO_GamePlay::StageInLand(tier.condition - 1) + 1);
}

std::string PopupBattlePass::ProgressOf(const data_BattlePassBundleInfo& bundle) {
    const int measure = Zo_BattlePassManager::MeasureOf(bundle.bundleId);
    if (!CountsStages(bundle)) return Localisation::Translate(bundle.conditionAlias, measure);
    return Localisation::Translate(bundle.conditionAlias, ZO_GamePlay::StageName(measure - 1));
}

void PopupBattlePass::UpdateBattlePass() {
    const Zo_BattlePassManager& manager = ZO_GamePlay::battlePassManager;
    const data_BattlePassBundleInfo& bundle = *_curBattlePassBundleInfo;
    const int measure = manager.MeasureOf(bundle.bundleId);
    PassTrack::Pass pass{.title = Localisation::Translate(bundle.alias),
                         .progress = ProgressOf(bundle),
                         .goldPicture = bundle.iconGoldRes,
                         .freePicture = bundle.iconFreeRes,
                         .goldPass = data_ShopProductInfo::FindByIap(bundle.bundleId),
                         .hasGoldPass = manager.HasGoldPass(bundle.bundleId)};
    for (int i = 0; const data_BattlePassInfo* tier = data_BattlePassInfo::Find(bundle.bundleId, i); ++i) {
        const data_BattlePassInfo* next = data_BattlePassInfo::Find(bundle.bundleId, i + 1);
        const int way = next ? std::max(1, next->condition - tier->condition) : 1;
        pass.tiers.push_back(
            {.label = LabelOf(*tier),
             .gold = {{tier->rewardGold, 0, float(tier->rewardGoldAmount)}, manager.IsReceived(*tier, true)},
             .free = {{tier->rewardFree, 0, float(tier->rewardFreeAmount)}, manager.IsReceived(*tier, false)},
             .isReached = tier->condition <= measure,
             .part = float(measure - tier->condition) / float(way)});
    }
    _track->Build(std::move(pass));
    _bundleList->Refresh();
}

void PopupBattlePass::OnClaimCallback(int index, bool isGold) {
    Zo_BattlePassManager& manager = ZO_GamePlay::battlePassManager;
    const data_BattlePassInfo& tier = *data_BattlePassInfo::Find(_curBattlePassBundleInfo->bundleId, index);
    if (manager.IsReceived(tier, isGold))
        PopupInstanceToast::Show("Notice/str_isReceivedItem");
    else if (manager.MeasureOf(tier.bundleId) < tier.condition)
        PopupInstanceToast::Show("Popup/str_AchieveEventNoReward");
    else if (isGold && !manager.HasGoldPass(tier.bundleId))
        PopupInstanceToast::Show("Notice/str_NotBuyBattlePass");
    else
        ShowClaimed(_curBattlePassBundleInfo->alias, manager.DoClaim(tier, isGold));
}

void PopupBattlePass::OnClickAllReceive() {
    Zo_BattlePassManager& manager = ZO_GamePlay::battlePassManager;
    const std::string& bundleId = _curBattlePassBundleInfo->bundleId;
    if (manager.CanClaimAny(bundleId))
        ShowClaimed(_curBattlePassBundleInfo->alias, manager.DoAllClaim(bundleId));
    else if (data_BattlePassInfo::FindByCondition(bundleId, manager.MeasureOf(bundleId)))
        PopupInstanceToast::Show("Popup/str_AchieveEventNoReward");
    else
        PopupInstanceToast::Show(manager.HasGoldPass(bundleId) ? "Popup/str_AchieveEventAllRecieve"
                                                               : "Notice/str_NotBuyBattlePass");
}

void PopupBattlePass::TakeGift() {
    RewardList rewards;
    for (const data_BattlePassBundleInfo* bundle : _bundles)
        for (const data_RewardInfo& reward : ZO_GamePlay::battlePassManager.DoAllClaim(bundle->bundleId))
            AddReward(rewards, reward);
    ShowClaimed("Main/str_Toolbar_BattlePass", std::move(rewards));
}

void PopupBattlePass::ShowClaimed(const std::string& passAlias, RewardList rewards) {
    if (rewards.empty()) return;
    GiftPlace::ShowReward({.strTitle = PassTrack::RewardTitle(passAlias), .rewardList = std::move(rewards)});
    CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinDia);
    UpdateBattlePass();
}

void PopupBattlePass::OnClickPurchaseGoldPass() {
    if (const auto* product = data_ShopProductInfo::FindByIap(_curBattlePassBundleInfo->bundleId))
        CashPurchase::Buy(*product);
}
