#include "monster/upgrades/Zo_MonsterUpgradeManager.h"

#include "backend/ZO_PlayerData.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/missions/ZO_MissionController.h"
#include "guidance/tutorial/ZO_TutorialController.h"

Zo_MonsterUpgradeManager ZO_GamePlay::monsterUpgradeManager;

void Zo_MonsterUpgradeManager::Init() {
    jobInfo = {};
    _monsterInventory = ZO_PlayerData::monsterInventory;
}

void Zo_MonsterUpgradeManager::Reset() {
    jobInfo = {};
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
    ZO_PlayerData::CheckLoginTracket();  // only warns: the upload decides
    return _monsterInfo ? _monsterInventory.GetMonster(_monsterInfo->monsterId) : nullptr;
}

void Zo_MonsterUpgradeManager::Spend(const Cost& cost) {
    jobInfo.SpendMoney(data_ItemType::FindVcKey(cost.item), cost.price);
}

bool Zo_MonsterUpgradeManager::DoEnchant(int amount) {
    ZO_MonsterData* monster = BeginAction();
    if (!monster || monster->level + amount > ZO_GamePlay::GetMonsterExpendLevel()) return false;
    const std::vector<Cost> costs = GetEnchantCosts(*_monsterInfo, monster->level, amount);
    if (!std::ranges::all_of(costs, [](const Cost& cost) { return CanPay(cost.item, cost.price); })) return false;
    for (const Cost& cost : costs) Spend(cost);
    JobFor(jobInfo.enchantJobList, monster->id).count += amount;
    monster->level += amount;
    ZO_MissionController::AddMission(data_MissionInfo::Type::Daliy_MonsterEnchant, amount);
    ZO_MissionController::AddMission(data_MissionInfo::Type::MonsterEnchant, amount);
    ZO_TutorialController::RaiseGameplayEvent(GameplayEventType::EnchantMonster, amount);
    return true;
}

bool Zo_MonsterUpgradeManager::RaiseSkill(JobList& jobs, int& level, const Cost& cost, int amount) {
    if (!CanPay(cost.item, cost.price)) return false;
    Spend(cost);
    JobFor(jobs, _monsterInfo->monsterId).count += amount;
    level += amount;
    ZO_TutorialController::RaiseGameplayEvent(GameplayEventType::EnchantMonsterSkill, amount);
    return true;
}

bool Zo_MonsterUpgradeManager::DoPenetration(int amount) {
    ZO_MonsterData* monster = BeginAction();
    return monster && RaiseSkill(jobInfo.penetrationJobList, monster->ptLv,
                                 GetMonsterPenetrationPrice(_monsterInfo->rating, monster->ptLv, amount), amount);
}

bool Zo_MonsterUpgradeManager::DoSkillEnchant(int amount) {
    ZO_MonsterData* monster = BeginAction();
    return monster && RaiseSkill(jobInfo.skillJobList, monster->skLv,
                                 GetSkillEnchantPrice(_monsterInfo->rating, monster->skLv), amount);
}

bool Zo_MonsterUpgradeManager::DoSecondSkillEnchant(int amount) {
    ZO_MonsterData* monster = BeginAction();
    return monster && RaiseSkill(jobInfo.skillSecondJobList, monster->skScLv,
                                 GetSecondSkillEnchantPrice(_monsterInfo->rating, monster->skScLv), amount);
}

bool Zo_MonsterUpgradeManager::DoCCEnchant(int amount) {
    ZO_MonsterData* monster = BeginAction();
    return monster && RaiseSkill(jobInfo.ccJobList, monster->ccLv,
                                 GetMonsterCCEnchantPrice(_monsterInfo->rating, monster->ccLv), amount);
}

bool Zo_MonsterUpgradeManager::DoImprove(int count) {
    ZO_MonsterData* monster = BeginAction();
    if (!monster || _monsterInfo->improve == 0 || monster->parts < count) return false;
    monster->parts -= count;
    JobItem& job = JobFor(jobInfo.improveJobList, monster->id);
    job.count += count;
    job.improvedItem = _monsterInfo->improve;
    const int made = count / ZO_Constants::MAX_PART_COUNT;
    _monsterInventory.AddMonster(ZO_MonsterData::NewMonsterData(job.improvedItem, made));
    ZO_MissionController::AddMission(data_MissionInfo::Type::MonsterImprove, made);
    return true;
}

bool Zo_MonsterUpgradeManager::DoPoten() {
    ZO_MonsterData* monster = BeginAction();
    if (!monster) return false;
    const std::optional<PotenCost> cost = FindPotenCost(_monsterInfo->rating, monster->poten);
    if (!cost || monster->parts <= cost->parts || !CanPay(ItemType::PotenStone, cost->stones)) return false;
    Spend({ItemType::PotenStone, double(cost->stones)});
    ++JobFor(jobInfo.potenJobList, monster->id).count;
    ++monster->poten;
    monster->parts -= cost->parts;
    return true;
}

bool Zo_MonsterUpgradeManager::DoDecomposition(int count) {
    ZO_MonsterData* monster = BeginAction();
    if (!monster || monster->parts < count) return false;
    monster->parts -= count;
    JobFor(jobInfo.decompositionJobList, monster->id).count += count;
    jobInfo.EarnMoney(data_ItemType::FindVcKey(ItemType::MonsterEssence), double(count) * _monsterInfo->essence);
    return true;
}
