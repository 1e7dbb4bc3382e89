/*
 * Applies staged upgrades to monsters, pets and the laboratory, then passes the changed sections
 * to Commit. Monster jobs can feed on each other's results, so Apply works through them on a copy
 * of the inventory, which is swapped in once the money is paid. Pet and laboratory jobs change the
 * live data, and are therefore checked as a whole before the first change.
 */
#include "backend/ZO_PlayerData.h"
#include "guidance/missions/ZO_MissionController.h"
#include "guidance/telemetry/ZO_Events.h"
#include "records/ZO_Constants.h"
#include "records/tables/GameData.h"

namespace {

bool TakeParts(ZO_MonsterData* monster, int count) {
    if (!monster || monster->parts < count) return false;
    monster->parts -= count;
    return true;
}

// The cap is that of a rating-SS monster, whatever this one's rating is.
bool Enchant(const JobItem& job, ZO_MonsterInventory& monsters) {
    ZO_MonsterData* monster = monsters.GetMonster(job.itemId);
    const data_MaxLevelInfo* most = data_MaxLevelInfo::Find(data_MaxLevelInfo::Contetns::MonsterLevel);
    if (!monster || !most) return false;
    const int level = monster->level + job.count;
    // The row is chosen by the level aimed at, not the present one. With a defaultMaxLevel of 100,
    // 95 plus 3 asks for the row with false and 95 plus 5 for the one with true; the maxLevel of
    // that row then caps the result.
    const data_PriceInfo* row = data_PriceInfo::Find(data_PriceInfo::Type::Monster, data_MonsterInfo::Rating::SS,
                                                     level >= most->defaultMaxLevel);
    if (!row) return false;
    monster->level = std::min(int(row->maxLevel), level);
    return true;
}

// Each step costs spare copies, and one must be left.
bool RaisePotential(const JobItem& job, ZO_MonsterInventory& monsters) {
    ZO_MonsterData* monster = monsters.GetMonster(job.itemId);
    if (!monster) return false;
    for (int step = 0; step < job.count; ++step, ++monster->poten) {
        // The rating is read from the id's thousands: 3012 gives 3. The cost is looked up anew for
        // each step, as it depends on the potential reached so far.
        const auto cost = data_MonsterPotenInfo::FindCost(data_MonsterInfo::Rating(job.itemId / 1000), monster->poten);
        if (!cost || cost->parts == 0 || monster->parts <= cost->parts) return false;
        monster->parts -= cost->parts;
    }
    return true;
}

// The jobs don't tell in which order the player acted. So first comes all that merges make, and last all that may take
// a monster's last copy: then whatever was possible in some order is possible here.
bool Apply(const MonsterJobs& jobs, ZO_MonsterInventory& monsters) {
    for (const JobItem& job : jobs.improveJobList) {
        if (job.improvedItem == 0) return false;
        monsters.AddMonster(ZO_MonsterData::NewMonsterData(job.improvedItem, job.count / ZO_Constants::MAX_PART_COUNT));
    }
    for (const JobItem& job : jobs.enchantJobList)
        if (!Enchant(job, monsters)) return false;

    // Pairs each list with the field it raises, so that one loop serves them all. These jobs take
    // no parts and meet no cap here; the monster just has to be there.
    const std::pair<const JobList*, int ZO_MonsterData::*> skills[] = {
        {&jobs.penetrationJobList, &ZO_MonsterData::ptLv},
        {&jobs.skillJobList, &ZO_MonsterData::skLv},
        {&jobs.skillSecondJobList, &ZO_MonsterData::skScLv},
        {&jobs.ccJobList, &ZO_MonsterData::ccLv}};
    for (const auto& [list, level] : skills)
        for (const JobItem& job : *list) {
            ZO_MonsterData* monster = monsters.GetMonster(job.itemId);
            if (!monster) return false;
            monster->*level += job.count;
        }
    for (const JobItem& job : jobs.potenJobList)
        if (!RaisePotential(job, monsters)) return false;
    // Both lists draw on the same stock, and each job sees what the one before has left: of 5
    // parts, a merge of 3 leaves too few to decompose 3 more.
    for (const JobList* list : {&jobs.improveJobList, &jobs.decompositionJobList})
        for (const JobItem& job : *list)
            if (!TakeParts(monsters.GetMonster(job.itemId), job.count)) return false;
    return true;
}

}  // namespace

Growth ZO_PlayerData::UpgradeMonster(MonsterJobs& staged) {
    const MonsterJobs jobs = std::exchange(staged, {});
    ZO_MonsterInventory upgraded = monsterInventory;
    if (!Apply(jobs, upgraded) || !Purse::Pay(jobs.money)) return {Growth::Monsters};
    monsterInventory = std::move(upgraded);
    ++monsterInventory.ver;
    using enum data_MissionInfo::Type;
    for (const auto mission : {Daliy_MonsterEnchant, MonsterEnchant})
        ZO_MissionController::AddMission(mission, CountOf(jobs.enchantJobList));
    // Divided as in Apply, so the mission counts monsters made and not copies used: at 5 copies a
    // merge, 10 would count as 2.
    ZO_MissionController::AddMission(MonsterImprove, CountOf(jobs.improveJobList) / ZO_Constants::MAX_PART_COUNT);
    Commit({.gamePlayData = true, .monsterInventory = true});
    ZO_Events::MonsterInventoryChange();
    ZO_Events::GamePlayDataChange("Monster");
    return {Growth::Monsters, true};
}

Growth ZO_PlayerData::UpgradePetDragonSkill(PetJobs& staged, bool updateSkillList) {
    const PetJobs jobs = std::exchange(staged, {});
    // There are two reasons to commit. Without jobs, neither the money nor the pets are touched,
    // and updateSkillList alone decides whether hunterData goes out. If jobs are staged but
    // refused, the skill list isn't committed either.
    const bool updateSkillData = !jobs.jobItemList.empty();
    if (updateSkillData) {
        const auto fits = [](const PetJobs::Item& job) {
            const ZO_PetDragonSkillData* pet = petDragonSkillInventory.FindSkill(job.id);
            return data_MonsterInfo::Find(job.id) && pet && pet->parts >= job.count;
        };
        const data_PriceInfo* row = data_PriceInfo::Find(data_PriceInfo::Type::PetSkill);
        if (!row || !std::ranges::all_of(jobs.jobItemList, fits) || !Purse::Pay(jobs.money)) return {Growth::Pets};
        for (const PetJobs::Item& job : jobs.jobItemList) {
            ZO_PetDragonSkillData* pet = petDragonSkillInventory.FindSkill(job.id);
            // job.level and job.count are separate amounts: the first goes into the level, the
            // second comes out of the parts.
            pet->lv = row->Raised(pet->lv, job.level);
            pet->parts = std::max(0, pet->parts - job.count);
        }
        ZO_Events::PetDragonChange(jobs);
    }
    if (updateSkillData || updateSkillList)
        Commit({.hunterData = updateSkillList, .petDragonSkill = updateSkillData},
               updateSkillData ? WalletChange::IsSent : WalletChange::Stays);
    return {Growth::Pets, updateSkillData || updateSkillList};
}

Growth ZO_PlayerData::UpgradeLaboratotyData(const LaboratoryJobs& jobs) {
    const auto known = [](const LaboratoryJobs::Item& job) { return data_monsterLapInfo::Find(job.id); };
    if (!std::ranges::all_of(jobs.monsterLabJobItemList, known) || !Purse::Pay(jobs.money)) return {Growth::Laboratory};
    for (const LaboratoryJobs::Item& job : jobs.monsterLabJobItemList) {
        const ZO_MonsterLabData* node = laboratoryData.FindByMonsterLab(job.id);
        // A reset, or a node without an entry, starts from 0. With a count of 2 and a maxLevel of
        // 8, level 7 becomes 8, or 2 after a reset.
        const int before = node && !job.reset ? node->level : 0;
        laboratoryData.SetLevel(job.id, std::min(data_monsterLapInfo::Find(job.id)->maxLevel, before + job.count));
    }
    Commit({.laboratoryData = true});
    ZO_Events::LaboratoryChange(jobs);
    return {Growth::Laboratory, true};
}
