#include "arena/worldboss/WorldBossChallenge.h"

#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "records/tables/Interface.h"

bool WorldBossChallenge::CheckWorldBoss() {
    const auto* entry = data_BottomHudItemInfo::FindByPlayEventType(GameplayEventType::OpenWorldBoss);
    return entry && ZO_PlayerData::gamePlayData.clearStageId >= entry->condition &&
           ZO_PlayerData::battleData.worldBossData.battleCount < 1;
}

void WorldBossChallenge::OnClickWorldBoss() { CanvasHub::RaiseGameplayEvent(GameplayEventType::OpenWorldBoss); }
