#include "backend/GameHost.h"
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/telemetry/ZO_Events.h"
#include "records/tables/GameData.h"

void ZO_PlayerData::UpgradeArtifact(const ArtifactJobs& jobs, OnDone onResult) {
    constexpr int kStepOfFirstSearch = 21;  // of the tutorial; the server charges that one, too
    const double spent = -AmountOf(jobs.money, ItemType::GemCoin);
    if (gamePlayData.tutorial != kStepOfFirstSearch && spent < 1) return onResult(false);
    if (!CheckLoginTracket()) {
        CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinDia);
        return onResult(false);
    }
    const data_PriceInfo* row = data_PriceInfo::Find(data_PriceInfo::Type::Artifact);
    const auto known = [](const JobItem& job) { return data_ArtifactInfo::Find(job.itemId); };
    const double price = row ? std::max(spent, double(row->basePrice * jobs.totalCount)) : data_PriceInfo::kNotForSale;
    if (Purse::Owned(ItemType::GemCoin) < price || !std::ranges::all_of(jobs.enchantArtifactList, known))
        return onResult(false);

    ZO_CloudScript::EnchantArtifact(jobs.totalCount, jobs.enchantArtifactList,
                                    [onResult = std::move(onResult)](bool success) {
                                        if (!success)
                                            GameHost::ShowToast("Notice/str_Notify", "Notice/str_ArtifactFail");
                                        onResult(success);
                                    });
}

void ZO_PlayerData::UpgradeWorldBoss(JobList& staged, const std::vector<int>& selectedSkills, bool updateGamePlayData) {
    const JobList jobs = std::exchange(staged, {});
    const auto fits = [](const JobItem& job) {
        const ZO_WorldBossSkillData* skill = battleData.FindSkill(job.itemId);
        return data_WorldBossSkillInfo::FindById(job.itemId) && skill && skill->parts >= job.count;
    };
    if (!std::ranges::all_of(jobs, fits)) return;
    for (const JobItem& job : jobs) {
        ZO_WorldBossSkillData* skill = battleData.FindSkill(job.itemId);
        skill->lv = std::min(data_WorldBossSkillInfo::FindById(job.itemId)->maxLevel, skill->lv + job.count);
        skill->parts = std::max(0, skill->parts - job.count);
    }
    battleData.worldBossData.wb_SelectedSkills = selectedSkills;
    Commit({.gamePlayData = updateGamePlayData, .battleData = true}, WalletChange::Stays);
    ZO_Events::BattleDataChangeForWorldBoss();
}

void ZO_PlayerData::UpdateTribeTowerData() {
    Commit({.battleData = true}, WalletChange::Stays);
    ZO_Events::BattleDataChangeForTribeTower();
}

bool ZO_PlayerData::ConfirmPurchaseSoulBuff(SoulBuffJobs& jobs, bool needUpdateGamePlayData, OnDone callback) {
    if (!CheckLoginTracket()) {
        jobs = {};
        CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinDia);
        return false;
    }
    if (!Purse::Pay(jobs.money)) return false;
    for (const JobItem& job : jobs.jobList) {
        if (!hunterData.buffData.IsBuff(job.itemId)) hunterData.buffData.AddBuff({.buffId = job.itemId, .level = 1});
        hunterData.buffData.GetBuff(job.itemId)->expireTime += float(Tables().constData.buffTime) * job.count;
    }
    jobs = {};
    Commit({.gamePlayData = needUpdateGamePlayData, .hunterData = true}, WalletChange::IsSent, std::move(callback));
    return true;
}
