/*
 * Carries out a batch of weapon jobs as a whole or not at all. UpgradeWeapon copies the inventory
 * and lets Apply run the jobs on the copy. After payment the copy takes the place of the real
 * inventory, missions are counted, the result is committed and the listeners are told.
 */
#include "backend/ZO_PlayerData.h"
#include "guidance/missions/ZO_MissionController.h"
#include "guidance/telemetry/ZO_Events.h"
#include "records/ZO_Constants.h"
#include "records/tables/GameData.h"

namespace {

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
        // Equality fails too, since it would leave no copy: 3 parts can't pay a cost of 3, but 4
        // can.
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
        // Nothing has been taken for these yet. If the copies they need turn out to be missing,
        // the last loop returns false and the new weapons vanish with the copied inventory.
        weapons.AddWeapon(ZO_WeaponData::NewWeaponData(job.improvedItem, job.count / ZO_Constants::MAX_PART_COUNT));
    }
    for (const JobItem& job : jobs.productJobList)
        weapons.AddWeapon(ZO_WeaponData::NewWeaponData(job.itemId, job.count));

    const data_PriceInfo* row = data_PriceInfo::Find(data_PriceInfo::Type::Weapon, data_MonsterInfo::Rating::SS, false);
    for (const JobItem& job : jobs.enchantJobList) {
        ZO_WeaponData* weapon = weapons.Find(job.itemId);
        // A missing row matters only if there is something to enchant; a batch without such jobs
        // goes on.
        if (!row || !weapon) return false;
        weapon->level = row->Raised(weapon->level, job.count);
    }
    for (const JobItem& job : jobs.potenJobList)
        if (!RaisePotential(job, weapons)) return false;
    for (const JobItem& job : jobs.productJobList) {
        const data_WeaponProductionInfo* info = data_WeaponProductionInfo::Find(job.itemId);
        // An item without a production row was already added above, and is refused here.
        if (!info || !TakeParts(weapons.Find(info->ConditionWeaponId), job.count * info->weaponAmount)) return false;
    }
    for (const JobList* list : {&jobs.improveJobList, &jobs.decompositionJobList})
        for (const JobItem& job : *list)
            if (!TakeParts(weapons.Find(job.itemId), job.count)) return false;
    return true;
}

}  // namespace

Growth ZO_PlayerData::UpgradeWeapon(WeaponJobs& staged) {
    const WeaponJobs jobs = std::exchange(staged, {});
    ZO_WeaponInventory upgraded = weaponInventory;
    if (!Apply(jobs, upgraded) || !Purse::Pay(jobs.money)) return {Growth::Weapons};
    weaponInventory = std::move(upgraded);
    // Raised after the move, because the move overwrites weaponInventory as a whole, its ver
    // included.
    ++weaponInventory.ver;
    using enum data_MissionInfo::Type;
    for (const auto mission : {Daliy_WeaponEnchant, WeaponEnchant})
        ZO_MissionController::AddMission(mission, CountOf(jobs.enchantJobList));
    // The division turns the copies used up into the number of weapons made.
    ZO_MissionController::AddMission(WeaponImprove, CountOf(jobs.improveJobList) / ZO_Constants::MAX_PART_COUNT);
    Commit({.gamePlayData = true, .weaponInventory = true});
    ZO_Events::WeaponInventoryChanage();
    ZO_Events::GamePlayDataChange("Weapon");
    return {Growth::Weapons, true};
}
