#include "arena/worldboss/ZO_BattleDataManager.h"

#include "backend/ZO_PlayerData.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GamePlay.h"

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
