#include "shop/passes/Zo_BattlePassManager.h"

#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "guidance/telemetry/ZO_Events.h"
#include "records/tables/GameData.h"
#include "ui/dialogs/PopupToast.h"

Zo_BattlePassManager ZO_GamePlay::battlePassManager;

static bool IsOnPage(const data_BattlePassBundleInfo& bundle) {
    return bundle.position == data_BattlePassBundleInfo::Position::Pass;
}

std::vector<const data_BattlePassBundleInfo*> Zo_BattlePassManager::Bundles() {
    std::vector<const data_BattlePassBundleInfo*> bundles;
    for (const data_BattlePassBundleInfo& bundle : Tables().battlePassbundleInfoList)
        if (IsOnPage(bundle)) bundles.push_back(&bundle);
    return bundles;
}

// Every bundle gets its entry in the player's record here; they are uploaded with the first claim.
void Zo_BattlePassManager::Init() {
    Reset();
    for (const data_BattlePassBundleInfo* bundle : Bundles())
        if (!ZO_PlayerData::battlePassData.Find(bundle->bundleId))
            ZO_PlayerData::battlePassData.dataList.push_back({bundle->bundleId});
    battlePassData = ZO_PlayerData::battlePassData;
}

int Zo_BattlePassManager::MeasureOf(const std::string& bundleId) {
    using enum data_BattlePassBundleInfo::Measure;
    const ZO_MainStoryPlayData& progress = ZO_PlayerData::gamePlayData;
    const data_BattlePassBundleInfo* bundle = data_BattlePassBundleInfo::Find(bundleId);
    if (!bundle) return 0;
    switch (bundle->measure) {
        case Stage: return progress.clearStageId;
        case PotenStones: return progress.psCount;
        case TeamLevel: return progress.GetTeamLevel();
        case Adventure: return progress.adventureData.adventureId;
    }
    return 0;
}

bool Zo_BattlePassManager::HasGoldPass(const std::string& bundleId) { return ZO_PlayerData::GetSubscribe(bundleId); }

bool Zo_BattlePassManager::IsReceived(const ZO_BattlePassData& claimed, const Tier& tier, bool isGold) {
    const ZO_BattlePass* entry = claimed.Find(tier.bundleId);
    return entry && (unsigned(isGold ? entry->rewardGold : entry->rewardFree) >> tier.index & 1);
}

bool Zo_BattlePassManager::CanClaim(const ZO_BattlePassData& claimed, const Tier& tier, bool isGold) {
    return tier.condition <= MeasureOf(tier.bundleId) && (!isGold || HasGoldPass(tier.bundleId)) &&
           !IsReceived(claimed, tier, isGold);
}

bool Zo_BattlePassManager::CanClaimAny(const ZO_BattlePassData& claimed, const std::string& bundleId) {
    const std::vector<Tier>* tiers = Tier::Find(bundleId);
    return tiers && std::ranges::any_of(*tiers, [&](const Tier& tier) {
               return CanClaim(claimed, tier, false) || CanClaim(claimed, tier, true);
           });
}

bool Zo_BattlePassManager::CanClaimAny(const ZO_BattlePassData& claimed) {
    return std::ranges::any_of(Tables().battlePassbundleInfoList, [&](const data_BattlePassBundleInfo& bundle) {
        return IsOnPage(bundle) && CanClaimAny(claimed, bundle.bundleId);
    });
}

RewardList Zo_BattlePassManager::DoClaim(const Tier& tier, bool isGold) {
    RewardList rewards;
    if (ZO_PlayerData::CheckLoginTracket()) SetNewJobItem(tier, isGold, rewards);
    return rewards;
}

RewardList Zo_BattlePassManager::DoAllClaim(const std::string& bundleId) {
    RewardList rewards;
    const std::vector<Tier>* tiers = Tier::Find(bundleId);
    if (!tiers || !ZO_PlayerData::CheckLoginTracket()) return rewards;
    for (const Tier& tier : *tiers)
        for (const bool isGold : {false, true}) SetNewJobItem(tier, isGold, rewards);
    return rewards;
}

void Zo_BattlePassManager::SetNewJobItem(const Tier& tier, bool isGold, RewardList& into) {
    ZO_BattlePass* entry = battlePassData.Find(tier.bundleId);
    if (!entry || !CanClaim(battlePassData, tier, isGold)) return;
    (isGold ? entry->rewardGold : entry->rewardFree) |= int(1u << tier.index);
    const ItemType type = isGold ? tier.rewardGold : tier.rewardFree;
    const int amount = isGold ? tier.rewardGoldAmount : tier.rewardFreeAmount;
    jobInfo.receiveBattlePass.push_back({tier.bundleId, tier.index, isGold, type, amount});
    jobInfo.money[type] += amount;
    AddReward(into, {type, 0, float(amount)});
}

bool Zo_BattlePassManager::UpdateData() {
    // They are gone from here on, however it ends: a late answer must not find those of the next opening.
    const auto [money, jobs] = std::exchange(jobInfo, {});
    if (jobs.empty() || !ZO_PlayerData::CanEarn()) return false;
    if (!std::ranges::all_of(jobs, [](const auto& job) { return data_ItemType::Find(job.rewardType); })) {
        PopupToast::ShowAfterOthers(
            {.titleAlias = "Notice/str_Notify", .contentsAlias = "Notice/str_NetworkOrServerFail"});
        return false;
    }

    for (const ZO_BattlePass& entry : battlePassData.dataList) ZO_PlayerData::UpdateDataBattlePass(entry, entry.id);
    Purse::Pay(money);
    ZO_CloudScript::UpdateWT([](bool success) {
        if (success) ZO_Events::WalletChange("battle_pass");
    });
    ZO_PlayerData::Commit({.gamePlayData = true, .battlePass = true}, ZO_PlayerData::WalletChange::Stays);
    return true;
}
