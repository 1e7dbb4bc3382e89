/*
 * Carries out the player's actions on a working copy of the monster inventory and notes each in
 * jobInfo, as a job and as a change of money. An action takes the selected record from
 * BeginAction, checks its conditions and price, and only then changes anything, so a refusal
 * leaves copy and jobs as they were. Init has to take the copy and UpdateData to select a monster
 * before an action can succeed.
 */
#include "monster/upgrades/Zo_MonsterUpgradeManager.h"

#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"

Zo_MonsterUpgradeManager ZO_GamePlay::monsterUpgradeManager;

namespace {

// Where a skill is kept, by MonsterSkillType.
constexpr struct {
    // Pointers to members let one DoSkill serve all four skills. The enum's value is the index, so
    // the rows must keep its order: SkillFirst, the third, finds skLv and skillJobList.
    int ZO_MonsterData::*level;
    JobList MonsterJobs::*jobs;
} kMonsterSkills[] = {{&ZO_MonsterData::ptLv, &MonsterJobs::penetrationJobList},
                      {&ZO_MonsterData::ccLv, &MonsterJobs::ccJobList},
                      {&ZO_MonsterData::skLv, &MonsterJobs::skillJobList},
                      {&ZO_MonsterData::skScLv, &MonsterJobs::skillSecondJobList}};

}  // namespace

void Zo_MonsterUpgradeManager::Init() {
    jobInfo = {};
    _monsterInventory = ZO_PlayerData::monsterInventory;
}

void Zo_MonsterUpgradeManager::Reset() {
    jobInfo = {};
    // Only the version outlives the reset. With the selection gone too, actions are refused until
    // the next UpdateData; Init keeps the selection.
    _monsterInventory = {.ver = _monsterInventory.ver};
    _monsterInfo = nullptr;
}

int Zo_MonsterUpgradeManager::GetCurrentLevel(const data_MonsterInfo& monsterInfo) const {
    const ZO_MonsterData* monster = GetMonsterData(monsterInfo.monsterId);
    return monster ? monster->level : 0;
}

int Zo_MonsterUpgradeManager::GetCurrentPoten(const data_MonsterInfo& monsterInfo) const {
    const ZO_MonsterData* monster = GetMonsterData(monsterInfo.monsterId);
    return monster ? monster->poten : 0;
}

ZO_MonsterData* Zo_MonsterUpgradeManager::BeginAction() {
    ZO_PlayerData::TellIfItWaits();
    // The pointer leads into the working copy, so it is good only until a monster is added.
    return _monsterInfo ? _monsterInventory.GetMonster(_monsterInfo->monsterId) : nullptr;
}

// Money is kept as changes, not as a balance: spending lowers the entry, and DoDecomposition
// raises it.
void Zo_MonsterUpgradeManager::Spend(const Cost& cost) { jobInfo.money[cost.item] -= cost.price; }

bool Zo_MonsterUpgradeManager::DoEnchant(int amount) {
    ZO_MonsterData* monster = BeginAction();
    // The cap belongs to the present level, so one purchase can't cross from the usual levels into
    // the laboratory's. With a usual cap of 100, five levels from 98 are refused, although two
    // would do.
    if (!monster || amount < 1 || monster->level + amount > GetLevelCap(monster->level)) return false;
    const std::vector<Cost> costs = GetEnchantCosts(*_monsterInfo, monster->level, amount);
    // A U monster pays with three items: all are checked before the first is spent, or a missing
    // one would leave the others half paid.
    if (!std::ranges::all_of(costs, [](const Cost& cost) { return CanPay(cost.item, cost.price); })) return false;
    for (const Cost& cost : costs) Spend(cost);
    JobFor(jobInfo.enchantJobList, monster->id).count += amount;
    monster->level += amount;
    TutorialHub::RaiseGameplayEvent(GameplayEventType::EnchantMonster, amount);
    return true;
}

bool Zo_MonsterUpgradeManager::HasSkill(MonsterSkillType skill, const data_MonsterInfo& monsterInfo) {
    using enum MonsterSkillType;
    switch (skill) {
        case CrowdControl: return monsterInfo.attackAttribe != data_MonsterInfo::AttackAttribue::Normal;
        case SkillFirst: return monsterInfo.skillEffect != data_MonsterInfo::SkillEffect::No;
        case SkillSecond: return monsterInfo.skillEffectSecond != data_MonsterInfo::SkillEffect::No;
        default: return true;
    }
}

int Zo_MonsterUpgradeManager::GetSkillLevel(MonsterSkillType skill, const ZO_MonsterData& monster) {
    return monster.*kMonsterSkills[size_t(skill)].level;
}

bool Zo_MonsterUpgradeManager::DoSkill(MonsterSkillType skill, int amount) {
    ZO_MonsterData* monster = BeginAction();
    if (!monster || amount < 1 || !HasSkill(skill, *_monsterInfo)) return false;
    const auto [level, jobs] = kMonsterSkills[size_t(skill)];

    // Price and band depend on the level reached, so the steps are tried on a copy, and the real
    // record is replaced only when all of them pass.
    ZO_MonsterData raised = *monster;
    Cost total{.price = 0};
    for (int i = 0; i < amount; ++i) {
        const SkillStep step = NextSkillStep(skill, *_monsterInfo, raised);
        total = {step.cost.item, total.price + step.cost.price};
        // The sum so far is checked, not the single step. With 30 coins and steps of 10, 12 and
        // 14, the sums 10 and 22 pass, 36 does not, and none of the three is staged.
        if (step.requiredGrade != 0 || !CanPay(total.item, total.price)) return false;
        ++(raised.*level);
    }

    Spend(total);
    JobFor(jobInfo.*jobs, monster->id).count += amount;
    *monster = raised;
    TutorialHub::RaiseGameplayEvent(GameplayEventType::EnchantMonsterSkill, amount);
    return true;
}

bool Zo_MonsterUpgradeManager::DoImprove(int count) {
    ZO_MonsterData* monster = BeginAction();
    // An improve of 0 means that there is no next monster to make.
    if (!monster || _monsterInfo->improve == 0 || monster->parts < count) return false;
    if (count < 1 || count % ZO_Constants::MAX_PART_COUNT != 0) return false;
    monster->parts -= count;
    JobItem& job = JobFor(jobInfo.improveJobList, monster->id);
    job.count += count;
    job.improvedItem = _monsterInfo->improve;
    // This comes last, since adding a monster may move the records and leave the pointer to this
    // one dangling.
    _monsterInventory.AddMonster(
        ZO_MonsterData::NewMonsterData(job.improvedItem, count / ZO_Constants::MAX_PART_COUNT));
    return true;
}

bool Zo_MonsterUpgradeManager::DoPoten() {
    ZO_MonsterData* monster = BeginAction();
    if (!monster) return false;
    // The price is that of the present step, so it is read before poten goes up. Where none is
    // found, there is no further step.
    const std::optional<PotenCost> cost = data_MonsterPotenInfo::FindCost(_monsterInfo->rating, monster->poten);
    if (!cost || monster->parts <= cost->parts || !CanPay(ItemType::PotenStone, cost->stones)) return false;
    Spend({ItemType::PotenStone, double(cost->stones)});
    ++JobFor(jobInfo.potenJobList, monster->id).count;
    ++monster->poten;
    monster->parts -= cost->parts;
    return true;
}

bool Zo_MonsterUpgradeManager::DoDecomposition(int count) {
    ZO_MonsterData* monster = BeginAction();
    if (!monster || !CanDecompose(*_monsterInfo) || count < 1 || monster->parts < count) return false;
    monster->parts -= count;
    JobFor(jobInfo.decompositionJobList, monster->id).count += count;
    // Essence is counted per copy: 4 copies at 25 each add 100.
    jobInfo.money[ItemType::MonsterEssence] += double(count) * _monsterInfo->essence;
    return true;
}
