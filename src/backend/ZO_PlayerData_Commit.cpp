/*
 * Turns staged upgrades into changed player data, a delayed save on this device and an upload to
 * the backend. An upgrade that is applied here is first checked, then edits hunterData or
 * battleData in place and names the changed sections to Commit, which gathers them in
 * reservePacket. The checks have to come first, as nothing here takes a raised level back. The
 * artifact search differs: a cloud script carries it out, and its answer reaches the caller
 * through the callback.
 */
#include "backend/BackendLine.h"
#include "backend/GameHost.h"
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "guidance/missions/ZO_MissionController.h"
#include "guidance/telemetry/ZO_Events.h"
#include "records/tables/GameData.h"

// ---- what all commits end with

void ZO_PlayerData::Commit(ZO_ReservePacket changed, WalletChange wallet, OnDone callback) {
    KeepOnDevice();
    reservePacket.Add(changed);
    reservePacket.showBusy = false;
    // Stays matches neither case, so no UpdateWT call is made here. IsSentIfAny makes one if
    // localWallet holds something, and IsSent makes one even when it is empty.
    if (wallet == WalletChange::IsSent || (wallet == WalletChange::IsSentIfAny && !_state.localWallet.Empty()))
        ZO_CloudScript::UpdateWT();
    UpdatePlayerData(std::move(callback));
}

void ZO_PlayerData::KeepOnDevice() {
    if (!_state.isStopped)
        ZO_Coroutine::WaitTime(SaveLocalData, 0.3f);  // the next start must not find what is broken here
}

// Without a valid login nothing is uploaded, except while its state is Unknown. The callback is
// not called when this returns early, and in the Unknown state Upload gets an empty one instead,
// so a caller must not rely on hearing back.
void ZO_PlayerData::UpdatePlayerData(OnDone callback) {
    const bool isInDoubt = loginTrackerState == LoginTrackerState::Unknown;  // it goes once the login is confirmed
    if (_state.isStopped || (loginTrackerState != LoginTrackerState::Valid && !isInDoubt)) return;
    BackendLine::Upload(isInDoubt ? OnDone() : std::move(callback));
}

// ---- the hunter

Growth ZO_PlayerData::UpgradeHunter(HunterJobs& staged) {
    const HunterJobs jobs = std::exchange(staged, {});
    // Money spent is held as negative amounts. A batch needs at least one entry of -1 or less:
    // -0.5 alone is refused, and so is an empty list.
    const bool isForNothing = std::ranges::none_of(jobs.money, [](const auto& spent) { return spent.second <= -1; });
    if (isForNothing || !Purse::Covers(jobs.money)) return {Growth::Hunter};
    const auto known = [](const JobItem& job) { return data_SkillInfo::FindById(job.itemId); };
    const data_PriceInfo* row =
        data_PriceInfo::Find(data_PriceInfo::Type::Hunter, data_MonsterInfo::Rating::Hunter, false);
    if (!row || !std::ranges::all_of(jobs.enchantSkillJobList, known)) return {Growth::Hunter};

    if (jobs.attackCount > 0) hunterData.lvAttack = row->Raised(hunterData.lvAttack, jobs.attackCount);
    if (jobs.defenseCount > 0) hunterData.lvDefense = row->Raised(hunterData.lvDefense, jobs.defenseCount);
    if (jobs.hpCount > 0) hunterData.lvHp = row->Raised(hunterData.lvHp, jobs.hpCount);
    for (const JobItem& job : jobs.enchantSkillJobList) {
        if (!hunterData.GetSkillData(job.itemId)) hunterData.skillDataList.push_back({job.itemId});
        hunterData.GetSkillData(job.itemId)->level += job.count;
    }
    TutorialHub::RaiseGameplayEvent(GameplayEventType::EnchantHunterSkill);

    using enum data_MissionInfo::Type;
    // Mission progress follows the steps asked for: 3 attack, 2 defense and 0 hp add 5 to both
    // missions. Skill levels are not counted.
    const int levels = jobs.attackCount + jobs.defenseCount + jobs.hpCount;
    for (const auto mission : {Daliy_HunterEnchant, HunterEnchant}) ZO_MissionController::AddMission(mission, levels);
    Purse::Pay(jobs.money);
    Commit({.gamePlayData = true, .hunterData = true}, WalletChange::Stays);
    ZO_Events::HunterDataChange();
    ZO_Events::GamePlayDataChange("Hunter");
    return {Growth::Hunter, true};
}

Growth ZO_PlayerData::UpgradeRune(RuneJobs& staged) {
    const RuneJobs jobs = std::exchange(staged, {});
    const auto known = [](const JobItem& job) { return data_RuneInfo::Find(job.itemId); };
    if (jobs.money.empty() || !CanEarn()) return {Growth::Runes};
    // The runes are looked up before Pay, so an unknown id refuses the batch without costing
    // anything.
    if (!std::ranges::all_of(jobs.enchantJobList, known) || !Purse::Pay(jobs.money)) return {Growth::Runes};

    for (const JobItem& job : jobs.enchantJobList) {
        if (!hunterData.GetRuneData(job.itemId)) hunterData.runeDataList.push_back({job.itemId});
        hunterData.GetRuneData(job.itemId)->level += job.count;
    }
    Commit({.gamePlayData = true, .hunterData = true});
    return {Growth::Runes, true};
}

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
    // The higher of the staged sum and the table's price has to be owned. With a basePrice of 100
    // and 3 searches, a staged 250 still needs 300. On the tutorial step no staged gems are
    // required, yet this price applies to it too.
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
    // One job that doesn't fit stops everything, including the change of selected skills. An empty
    // list passes, so this can also be called to save just the selection.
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

bool ZO_PlayerData::ConfirmPurchaseSoulBuff(SoulBuffJobs& jobs, bool needUpdateGamePlayData) {
    if (!CanEarn()) {
        jobs = {};
        CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinDia);
        return false;
    }
    // A purse that can't pay leaves jobs as they are, so the choice is still there for another
    // try, while a failed CanEarn above clears them.
    if (!Purse::Pay(jobs.money)) return false;
    for (const JobItem& job : jobs.jobList) {
        if (!hunterData.buffData.IsBuff(job.itemId)) hunterData.buffData.AddBuff({.buffId = job.itemId, .level = 1});
        // Adds to the time already there instead of starting over: with a buffTime of 600, a count
        // of 2 moves the end 1200 further.
        hunterData.buffData.GetBuff(job.itemId)->expireTime += float(Tables().constData.buffTime) * job.count;
    }
    jobs = {};
    Commit({.gamePlayData = needUpdateGamePlayData, .hunterData = true}, WalletChange::IsSent);
    return true;
}
