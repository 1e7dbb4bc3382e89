/*
 * Keeps a working copy of the node levels beside a list of jobs that says how it came about. Init
 * loads the copy from the saved record, DoUpgrade and DoReset change copy, jobs and points
 * together, and Commit hands the jobs over. Locks and the team level are read from the player's
 * record, not from the copy.
 */
#include "monster/laboratory/ZO_LaboratoryManager.h"

#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "foundation/app/GameplayEventHub.h"
#include "records/tables/Hunter.h"

ZO_LaboratoryManager ZO_GamePlay::laboratoryManager;

// Reports the first lock that holds, so a node short of both team level and stage names the team
// level.
ZO_LaboratoryManager::Lock ZO_LaboratoryManager::LockOf(const data_monsterLapInfo& node) {
    using Condition = data_monsterLapInfo::SubConditionType;
    if (ZO_PlayerData::gamePlayData.GetTeamLevel() < node.condition) return Lock::TeamLevel;
    // The stage itself must be passed: with a condition of 50, a clearStageId of 50 still locks
    // and 51 opens. A condition below 1 locks nothing.
    if (node.subConditionType == Condition::Stage && node.subCondition >= 1 &&
        ZO_PlayerData::gamePlayData.clearStageId <= node.subCondition)
        return Lock::Land;
    if (node.subConditionType == Condition::HunterSkill && data_SkillInfo::FindById(node.subConditionId) &&
        ZO_PlayerData::hunterData.GetSkillLevel(node.subConditionId) < node.subCondition)
        return Lock::HunterSkill;
    return Lock::None;
}

void ZO_LaboratoryManager::Init() {
    Reset();
    _laboratoryData = ZO_PlayerData::laboratoryData;
    jobInfo.spendLevelPoint = PointsIn(_laboratoryData);
}

// Level 3 at price 2 and level 1 at price 5 hold 11 points. Nodes that the table doesn't know hold
// none.
int ZO_LaboratoryManager::PointsIn(const ZO_LaboratoryData& nodes) {
    int points = 0;
    for (const ZO_MonsterLabData& node : nodes.monsterLabDataList)
        if (const data_monsterLapInfo* row = data_monsterLapInfo::Find(node.id)) points += node.level * row->price;
    return points;
}

// Works from the saved record alone, so it needs no Init and doesn't see staged jobs.
bool ZO_LaboratoryManager::CanResearchAny() {
    const ZO_LaboratoryData& saved = ZO_PlayerData::laboratoryData;
    const int points = ZO_PlayerData::gamePlayData.GetTeamLevel() - PointsIn(saved);
    return std::ranges::any_of(Tables().monsterLapInfoList, [&](const data_monsterLapInfo& row) {
        const ZO_MonsterLabData* node = saved.FindByMonsterLab(row.id);
        return row.price <= points && (node ? node->level : 0) < row.maxLevel && LockOf(row) == Lock::None;
    });
}

int ZO_LaboratoryManager::LevelPoint() const {
    // The team level is read afresh each time, so a level gained while the screen is open frees a
    // point at once.
    return ZO_PlayerData::gamePlayData.GetTeamLevel() - jobInfo.spendLevelPoint;
}

int ZO_LaboratoryManager::LevelOf(int id) const {
    const ZO_MonsterLabData* node = FindMonsterLabData(id);
    return node ? node->level : 0;
}

// Keeps one job for each node, adding it on first use. Use the reference at once, as adding a
// further job may move the items.
ZO_LaboratoryManager::MonsterLabJobItem& ZO_LaboratoryManager::JobOf(int labId) {
    MonsterLabJobItem* job = FindFirst(jobInfo.monsterLabJobItemList, &MonsterLabJobItem::id, labId);
    return job ? *job : jobInfo.monsterLabJobItemList.emplace_back(MonsterLabJobItem{.id = labId});
}

// Replaces the whole job, so levels staged before the reset are dropped from it; later raises add
// to its count and leave the reset flag set.
void ZO_LaboratoryManager::ResetMonsterLabDataJobItem(int labId) { JobOf(labId) = {.id = labId, .reset = true}; }

bool ZO_LaboratoryManager::DoUpgrade(int labId, int count) {
    ZO_PlayerData::TellIfItWaits();
    const data_monsterLapInfo* row = data_monsterLapInfo::Find(labId);
    if (!row || count < 1 || LockOf(*row) != Lock::None) return false;
    const int level = LevelOf(labId) + count;
    // Checked for the whole count before anything changes: 5 levels at price 2 need 10 free
    // points, and with fewer nothing is staged.
    if (level > row->maxLevel || LevelPoint() < count * row->price) return false;

    JobOf(labId).count += count;
    jobInfo.spendLevelPoint += count * row->price;
    _laboratoryData.SetLevel(labId, level);
    return true;
}

bool ZO_LaboratoryManager::DoReset(int labId) {
    const double price = Tables().constData.MONSTER_LABORATORY_PRICE;
    ZO_PlayerData::TellIfItWaits();
    const data_monsterLapInfo* row = data_monsterLapInfo::Find(labId);
    if (!row || !row->isReset || LevelOf(labId) < 1 || !CanPay(ItemType::Diamond, price)) return false;

    ResetMonsterLabDataJobItem(labId);
    // Must come before SetLevel, which clears the level it reads. Four levels at price 2 give back
    // 8 points.
    jobInfo.spendLevelPoint -= LevelOf(labId) * row->price;
    jobInfo.money[ItemType::Diamond] -= price;
    _laboratoryData.SetLevel(labId, 0);
    return true;
}

void ZO_LaboratoryManager::Commit() {
    if (!HasJobs()) return;
    // The exchange empties the jobs, so a second Commit does nothing. It clears the spent points
    // too, so Init must run before the manager is used again.
    ZO_BuffManager::AfterGrowth(ZO_PlayerData::UpgradeLaboratotyData(std::exchange(jobInfo, {})));
    CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinDia);
}
