#include "arena/worldboss/ZO_BattleDataManager.h"

#include "backend/ZO_PlayerData.h"
#include "engine/platform/Platform.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/tables/GameData.h"

ZO_BattleDataManager::Difficult ZO_BattleDataManager::GetDifficult() {
    const int stage = ZO_PlayerData::gamePlayData.clearStageId;
    return stage < 500                               ? Difficult::NotAllowed
           : stage < ZO_Constants::MAX_STAGE_IN_LAND ? Difficult::Normal
                                                     : Difficult::Elite;
}

void ZO_BattleDataManager::ResetBattleCount() {
    ZO_WorldBossBattleData& today = ZO_PlayerData::battleData.worldBossData;
    today.dayOffset = ServerClock::Today().dayOfYear;
    today.battleCount = 0;
    today.difficult = int(GetDifficult());
    ZO_PlayerData::ResetStatistics(ZO_PlayerData::GetStatisticsKey_WorldBoss_Normal());
    ZO_PlayerData::ResetStatistics(ZO_PlayerData::GetStatisticsKey_WorldBoss_Elite());
    ZO_GamePlay::reservePacket.battleData = true;
}

std::vector<int> ZO_BattleDataManager::AvailableWorldBossSkills() {
    std::vector<int> ids;
    for (const data_WorldBossSkillInfo& row : Tables().worldBossSkillInfoList) {
        const ZO_WorldBossSkillData* held = ZO_PlayerData::battleData.FindSkill(row.id);
        if (!held || held->lv + held->parts < row.maxLevel) ids.push_back(row.id);
    }
    return ids;
}

int ZO_BattleDataManager::GetNewWorldBossSkill() {
    const data_PriceInfo* price = data_PriceInfo::Find(data_PriceInfo::Type::WorldBossSkill);
    const std::vector<int> ids = AvailableWorldBossSkills();
    if (!price || ZO_PlayerData::GetWalletMoney("WC") < price->basePrice || ids.empty()) return 0;
    return ids[Platform::Get().random.Int(0, int(ids.size()))];
}

void ZO_BattleDataManager::DoPurchaseWorldBossSkill(int skillId) {
    ZO_BattleData& record = ZO_PlayerData::battleData;
    if (!record.FindSkill(skillId)) record.worldBossData.wb_SkillData.push_back({.id = skillId});
    ++record.FindSkill(skillId)->parts;
    ZO_PlayerData::Commit({.battleData = true}, ZO_PlayerData::WalletChange::Stays);
}
