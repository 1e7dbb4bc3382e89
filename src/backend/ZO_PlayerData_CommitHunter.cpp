/*
 * Applies the staged batches for the hunter, the weapons and the runes. Hunter and rune batches
 * are checked first and then change hunterData in place. Weapon jobs depend on each other, so they
 * run on a copy of the inventory, which replaces the real one if every job fitted and the money
 * was paid. An accepted batch goes to Commit with the sections it has changed.
 */
#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "guidance/telemetry/ZO_Events.h"
#include "records/ZO_Constants.h"
#include "records/tables/GameData.h"

namespace {

// Stops at the cap: with a maxLevel of 100, 98 plus 5 gives 100. A level already above the cap
// would come down to it, even with a count of 0.
int Raised(int level, int count, const data_PriceInfo& row) { return std::min(int(row.maxLevel), level + count); }

bool TakeParts(ZO_WeaponData* weapon, int count) {
    if (!weapon || weapon->parts < count) return false;
    weapon->parts -= count;
    return true;
}

// Each step costs spare copies, and one must be left.
bool RaisePotential(const JobItem& job, ZO_WeaponInventory& weapons) {
    ZO_WeaponData* weapon = weapons.Find(job.itemId);
    const data_WeaponInfo* info = weapon ? data_WeaponInfo::Find(job.itemId) : nullptr;
    if (!info) return false;
    for (int step = 0; step < job.count; ++step, ++weapon->poten) {
        const auto cost = data_WeaponPotenInfo::FindCost(info->rating, weapon->poten);
        // With 5 parts and two steps at a cost of 2 each, 3 and then 1 are left, and a third step
        // fails. Parts taken by earlier steps are not given back on failure, so weapons must be a
        // copy that the caller can throw away.
        if (!cost || cost->parts == 0 || weapon->parts <= cost->parts) return false;
        weapon->parts -= cost->parts;
    }
    return true;
}

// The lists don't say in which order the player has acted. So all that was made comes first, then potential, which
// must leave a copy, then what may use up the last one: whatever fitted in any order fits in this.
bool Apply(const WeaponJobs& jobs, ZO_WeaponInventory& weapons) {
    for (const JobItem& job : jobs.improveJobList) {
        if (job.improvedItem == 0) return false;
        weapons.AddWeapon(ZO_WeaponData::NewWeaponData(job.improvedItem, job.count / ZO_Constants::MAX_PART_COUNT));
    }
    for (const JobItem& job : jobs.productJobList)
        weapons.AddWeapon(ZO_WeaponData::NewWeaponData(job.itemId, job.count));

    const data_PriceInfo* row = data_PriceInfo::Find(data_PriceInfo::Type::Weapon, data_MonsterInfo::Rating::SS, false);
    for (const JobItem& job : jobs.enchantJobList) {
        ZO_WeaponData* weapon = weapons.Find(job.itemId);
        if (!row || !weapon) return false;
        weapon->level = Raised(weapon->level, job.count, *row);
    }
    for (const JobItem& job : jobs.potenJobList)
        if (!RaisePotential(job, weapons)) return false;
    // Production uses up another weapon: 2 pieces at a weaponAmount of 3 take 6 parts of
    // ConditionWeaponId.
    for (const JobItem& job : jobs.productJobList) {
        const data_WeaponProductionInfo* info = data_WeaponProductionInfo::Find(job.itemId);
        if (!info || !TakeParts(weapons.Find(info->ConditionWeaponId), job.count * info->weaponAmount)) return false;
    }
    for (const JobList* list : {&jobs.improveJobList, &jobs.decompositionJobList})
        for (const JobItem& job : *list)
            if (!TakeParts(weapons.Find(job.itemId), job.count)) return false;
    return true;
}

}  // namespace

Growth ZO_PlayerData::UpgradeHunter(HunterJobs& staged) {
    // The batch is taken out of staged before any check, so it is gone after a refusal too.
    const HunterJobs jobs = std::exchange(staged, {});
    const bool isForNothing = std::ranges::none_of(jobs.money, [](const auto& spent) { return spent.second <= -1; });
    if (isForNothing || !Purse::Covers(jobs.money)) return {Growth::Hunter};
    const auto known = [](const JobItem& job) { return data_SkillInfo::FindById(job.itemId); };
    const data_PriceInfo* row =
        data_PriceInfo::Find(data_PriceInfo::Type::Hunter, data_MonsterInfo::Rating::Hunter, false);
    if (!row || !std::ranges::all_of(jobs.enchantSkillJobList, known)) return {Growth::Hunter};

    // A stat without steps is skipped, so that Raised can't pull down one that stands above the
    // cap.
    if (jobs.attackCount > 0) hunterData.lvAttack = Raised(hunterData.lvAttack, jobs.attackCount, *row);
    if (jobs.defenseCount > 0) hunterData.lvDefense = Raised(hunterData.lvDefense, jobs.defenseCount, *row);
    if (jobs.hpCount > 0) hunterData.lvHp = Raised(hunterData.lvHp, jobs.hpCount, *row);
    for (const JobItem& job : jobs.enchantSkillJobList) {
        if (!hunterData.GetSkillData(job.itemId)) hunterData.skillDataList.push_back({job.itemId});
        // Looked up afresh after the entry was added, since push_back may move the list's elements
        // and leave older pointers dangling.
        hunterData.GetSkillData(job.itemId)->level += job.count;
    }
    TutorialHub::RaiseGameplayEvent(GameplayEventType::EnchantHunterSkill);

    // The purse was asked with Covers before the first change, as a refusal here would come after
    // the levels were raised.
    Purse::Pay(jobs.money);
    Commit({.gamePlayData = true, .hunterData = true}, WalletChange::Stays);
    ZO_Events::HunterDataChange();
    ZO_Events::GamePlayDataChange("Hunter");
    return {Growth::Hunter, true};
}

Growth ZO_PlayerData::UpgradeWeapon(WeaponJobs& staged) {
    const WeaponJobs jobs = std::exchange(staged, {});
    ZO_WeaponInventory upgraded = weaponInventory;
    // Pay comes second so that a batch that doesn't fit costs nothing. If either says no, the copy
    // is dropped and weaponInventory stays as it was.
    if (!Apply(jobs, upgraded) || !Purse::Pay(jobs.money)) return {Growth::Weapons};
    weaponInventory = std::move(upgraded);
    ++weaponInventory.ver;
    Commit({.gamePlayData = true, .weaponInventory = true});
    ZO_Events::WeaponInventoryChanage();
    ZO_Events::GamePlayDataChange("Weapon");
    return {Growth::Weapons, true};
}

Growth ZO_PlayerData::UpgradeRune(RuneJobs& staged) {
    const RuneJobs jobs = std::exchange(staged, {});
    const auto known = [](const JobItem& job) { return data_RuneInfo::Find(job.itemId); };
    if (jobs.money.empty() || !CheckLoginTracket()) return {Growth::Runes};
    if (!std::ranges::all_of(jobs.enchantJobList, known) || !Purse::Pay(jobs.money)) return {Growth::Runes};

    for (const JobItem& job : jobs.enchantJobList) {
        if (!hunterData.GetRuneData(job.itemId)) hunterData.runeDataList.push_back({job.itemId});
        hunterData.GetRuneData(job.itemId)->level += job.count;
    }
    Commit({.gamePlayData = true, .hunterData = true});
    return {Growth::Runes, true};
}
