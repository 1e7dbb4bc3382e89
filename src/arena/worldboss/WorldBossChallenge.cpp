#include "arena/worldboss/WorldBossChallenge.h"

#include "arena/worldboss/ZO_BattleDataManager.h"
#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "records/tables/Interface.h"

bool WorldBossChallenge::CheckWorldBoss() {
    const auto* entry = data_BottomHudItemInfo::FindByPlayEventType(GameplayEventType::OpenWorldBoss);
    return entry && ZO_PlayerData::gamePlayData.clearStageId >= entry->condition &&
           ZO_PlayerData::battleData.worldBossData.battleCount < 1;
}

bool WorldBossChallenge::HasNews() const { return ZO_BattleDataManager::IsFreeBattleWaiting(); }

void WorldBossChallenge::OnClickWorldBoss() { CanvasHub::RaiseGameplayEvent(GameplayEventType::OpenWorldBoss); }
