#pragma once
#include "arena/WorldBossPlayController.h"
#include "battle/GamePlayController.h"
#include "modes/AdventurePlayController.h"
#include "modes/DungeonPlayController.h"
#include "modes/TribePlayController.h"

// Fighters are the same in every mode, and only the hub of the running one has listeners:
//
//     RaiseOn<GamePlayController, WorldBossPlayController>(GameplayEventType::Darkening);
template <class... Hubs>
void RaiseOn(GameplayEventType type, int first = 0, int second = 0) {
    (Hubs::RaiseGameplayEvent(type, first, second), ...);
}

// A mighty skill darkens the scenery and shakes the camera.
template <class... Hubs>
void RaiseSkillShow() {
    RaiseOn<Hubs...>(GameplayEventType::Darkening);
    RaiseOn<Hubs...>(GameplayEventType::CastingCameraShake);
}
