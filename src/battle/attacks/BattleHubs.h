#pragma once
#include "arena/worldboss/WorldBossPlayController.h"
#include "battle/stage/GamePlayController.h"
#include "modes/adventure/AdventurePlayController.h"
#include "modes/dungeon/DungeonPlayController.h"
#include "modes/tower/TribePlayController.h"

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
