#include "monster/laboratory/ZO_LaboratoryManager.h"

#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "foundation/app/GameplayEventHub.h"
#include "records/tables/Hunter.h"

ZO_LaboratoryManager ZO_GamePlay::laboratoryManager;

ZO_LaboratoryManager::Lock ZO_LaboratoryManager::LockOf(const data_monsterLapInfo& node) {
    using Condition = data_monsterLapInfo::SubConditionType;
    if (ZO_PlayerData::gamePlayData.GetTeamLevel() < node.condition) return Lock::TeamLevel;
    if (node.subConditionType == Condition::Stage && node.subCondition >= 1 &&
        ZO_PlayerData::gamePlayData.clearStageId <= node.subCondition)
        return Lock::Land;
    if (node.subConditionType == Condition::HunterSkill && data_SkillInfo::FindById(node.subConditionId) &&
        ZO_PlayerData::hunterData.GetSkillLevel(node.subConditionId) < node.subCondition)
        return Lock::HunterSkill;
    return Lock::None;
}

void ZO_LaboratoryManager::Init() {
    const std::shared_ptr<LaboratoryJobs> waiting = _onTheWay.lock();
    jobInfo = waiting ? std::exchange(*waiting, {}) : LaboratoryJobs{};
    _laboratoryData = ZO_PlayerData::laboratoryData;
    for (const MonsterLabJobItem& job : jobInfo.monsterLabJobItemList)
        _laboratoryData.SetLevel(job.id, (job.reset ? 0 : LevelOf(job.id)) + job.count);
    jobInfo.spendLevelPoint = PointsIn(_laboratoryData);
}

int ZO_LaboratoryManager::PointsIn(const ZO_LaboratoryData& nodes) {
    int points = 0;
    for (const ZO_MonsterLabData& node : nodes.monsterLabDataList)
        if (const data_monsterLapInfo* row = data_monsterLapInfo::Find(node.id)) points += node.level * row->price;
    return points;
}

bool ZO_LaboratoryManager::CanResearchAny() {
    const ZO_LaboratoryData& saved = ZO_PlayerData::laboratoryData;
    const int points = ZO_PlayerData::gamePlayData.GetTeamLevel() - PointsIn(saved);
    return std::ranges::any_of(Tables().monsterLapInfoList, [&](const data_monsterLapInfo& row) {
        const ZO_MonsterLabData* node = saved.FindByMonsterLab(row.id);
        return row.price <= points && (node ? node->level : 0) < row.maxLevel && LockOf(row) == Lock::None;
    });
}

int ZO_LaboratoryManager::LevelPoint() const {
    return ZO_PlayerData::gamePlayData.GetTeamLevel() - jobInfo.spendLevelPoint;
}

int ZO_LaboratoryManager::LevelOf(int id) const {
    const ZO_MonsterLabData* node = FindMonsterLabData(id);
    return node ? node->level : 0;
}

ZO_LaboratoryManager::MonsterLabJobItem& ZO_LaboratoryManager::JobOf(int labId) {
    MonsterLabJobItem* job = FindFirst(jobInfo.monsterLabJobItemList, &MonsterLabJobItem::id, labId);
    return job ? *job : jobInfo.monsterLabJobItemList.emplace_back(MonsterLabJobItem{.id = labId});
}

void ZO_LaboratoryManager::ResetMonsterLabDataJobItem(int labId) { JobOf(labId) = {.id = labId, .reset = true}; }

bool ZO_LaboratoryManager::DoUpgrade(int labId, int count) {
    if (!ZO_PlayerData::CheckLoginTracket()) return false;  // without one, nothing of it would be kept
    const data_monsterLapInfo* row = data_monsterLapInfo::Find(labId);
    if (!row || count < 1 || LockOf(*row) != Lock::None) return false;
    const int level = LevelOf(labId) + count;
    if (level > row->maxLevel || LevelPoint() < count * row->price) return false;

    JobOf(labId).count += count;
    jobInfo.spendLevelPoint += count * row->price;
    _laboratoryData.SetLevel(labId, level);
    return true;
}

bool ZO_LaboratoryManager::DoReset(int labId) {
    const double price = Tables().constData.MONSTER_LABORATORY_PRICE;
    if (!ZO_PlayerData::CheckLoginTracket()) return false;
    const data_monsterLapInfo* row = data_monsterLapInfo::Find(labId);
    if (!row || !row->isReset || LevelOf(labId) < 1 || !CanPay(ItemType::Diamond, price)) return false;

    ResetMonsterLabDataJobItem(labId);
    jobInfo.spendLevelPoint -= LevelOf(labId) * row->price;
    jobInfo.money[ItemType::Diamond] -= price;
    _laboratoryData.SetLevel(labId, 0);
    return true;
}

void ZO_LaboratoryManager::Commit() {
    if (!HasJobs()) return;
    const auto jobs = std::make_shared<LaboratoryJobs>(std::exchange(jobInfo, {}));
    _onTheWay = jobs;
    CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinDia);
    ZO_PlayerData::UpdateLoginTracker(false, [jobs] {
        const LaboratoryJobs mine = std::exchange(*jobs, {});
        if (mine.monsterLabJobItemList.empty()) return;  // the screen is open again, and has them
        ZO_BuffManager::AfterGrowth(ZO_PlayerData::UpgradeLaboratotyData(mine));
    });
}
