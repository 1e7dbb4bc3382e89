/*
 * Stages advents and commits them together. Init takes the saved inventory as a working copy,
 * DoAdvnetMonster notes prices and copies in jobInfo and adds to that working copy, and UpdateData
 * pays the sum and adds the monsters to the saved inventory.
 */
#include "arena/advent/ZO_MonsterAdventManager.h"

#include "backend/ZO_PlayerData.h"

ZO_MonsterAdventManager ZO_GamePlay::monsterAdventManager;

std::array<ZO_MonsterAdventManager::Price, 3> ZO_MonsterAdventManager::PricesOf(const data_MonsterAdventInfo& row) {
    return {{{ItemType::MonsterEssence, row.monsterEssenceAmount},
             {ItemType::MonsterSoulStone, row.soulStoneAmount},
             {row.specialItemType, row.specialItemAmount}}};
}

std::optional<ItemType> ZO_MonsterAdventManager::FindLack(const data_MonsterAdventInfo& row) {
    // The order of PricesOf decides which lack is named when there are several.
    for (const auto& [item, amount] : PricesOf(row))
        if (!CanPay(item, amount)) return item;
    return {};
}

bool ZO_MonsterAdventManager::MeetsCondition(const data_MonsterAdventInfo& row) {
    const ZO_MonsterData* herald = ZO_PlayerData::monsterInventory.GetMonster(row.conditionMonsterId);
    return herald && herald->level >= row.conditionMonsterLevel && herald->poten >= row.conditionMonsterPoten;
}

bool ZO_MonsterAdventManager::CanCallFirst(const data_MonsterAdventInfo& row) const {
    // Looks in both inventories: the working one is empty outside Init and UpdateData, and the
    // saved one doesn't know of staged advents.
    const bool isOwned = ZO_PlayerData::monsterInventory.GetMonster(row.id) || FindMonsterData(row.id);
    return !isOwned && MeetsCondition(row) && !FindLack(row);
}

void ZO_MonsterAdventManager::Init() {
    Reset();
    _monsterInventory = ZO_PlayerData::monsterInventory;
}

void ZO_MonsterAdventManager::Reset() {
    jobInfo = {};
    _monsterInventory = {};
}

bool ZO_MonsterAdventManager::DoAdvnetMonster(const data_MonsterAdventInfo& row) {
    if (!ZO_PlayerData::CheckLoginTracket()) return false;
    if (!data_ItemType::Find(row.specialItemType) || !data_MonsterInfo::Find(row.id)) return false;
    // A further copy skips the condition, also when the first copy was staged a moment ago.
    if (FindLack(row) || (!FindMonsterData(row.id) && !MeetsCondition(row))) return false;

    // Costs are kept as negative sums: two advents at 50 each leave -100.
    for (const Price& price : PricesOf(row)) jobInfo.money[price.item] -= price.amount;
    ++JobFor(jobInfo.earnMonsterList, row.id).count;
    _monsterInventory.AddMonster(ZO_MonsterData::NewMonsterData(row.id));
    return true;
}

void ZO_MonsterAdventManager::UpdateData() {
    const JobInfo jobs = jobInfo;
    // Emptied before any check, so the same jobs can't be paid twice, and a refused payment drops
    // them without giving a monster.
    Reset();
    if (!ZO_PlayerData::CanEarn() || !Purse::Pay(jobs.money)) return;
    for (const JobItem& job : jobs.earnMonsterList)
        ZO_PlayerData::monsterInventory.AddMonster(ZO_MonsterData::NewMonsterData(job.itemId, job.count));
    ZO_ReservePacket changed;
    changed.gamePlayData = changed.monsterInventory = true;
    ZO_PlayerData::Commit(changed);
}
