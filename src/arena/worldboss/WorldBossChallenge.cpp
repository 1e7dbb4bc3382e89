#include "arena/worldboss/WorldBossChallenge.h"

#include "backend/ZO_PlayerData.h"
#include "records/tables/Interface.h"
#include "ui/CanvasController.h"

bool WorldBossChallenge::CheckWorldBoss() {
    const auto* entry = data_BottomHudItemInfo::FindByPlayEventType(GameplayEventType::OpenWorldBoss);
    return entry && ZO_PlayerData::gamePlayData.clearStageId >= entry->condition &&
           ZO_PlayerData::battleData.worldBossData.battleCount < 1;
}

void WorldBossChallenge::OnClickWorldBoss() { CanvasController::RaiseGameplayEvent(GameplayEventType::OpenWorldBoss); }
