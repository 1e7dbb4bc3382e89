#pragma once
#include "foundation/app/GameplayEventHub.h"

// Fighters are the same in every mode, and only the hub of the running one has listeners:
//
//     AllButDuel::Raise(GameplayEventType::ChangeSkillBuff);
template <class... Hubs>
struct BattleHubs {
    static void Raise(GameplayEventType type, int first = 0, int second = 0) {
        (Hubs::RaiseGameplayEvent(type, first, second), ...);
    }

    // A mighty skill darkens the scenery and shakes the camera.
    static void ShowSkill() {
        Raise(GameplayEventType::Darkening);
        Raise(GameplayEventType::CastingCameraShake);
    }
};

using AllButDuel = BattleHubs<GamePlayHub, DungeonHub, WorldBossHub, TribeHub, AdventureHub>;
// In a dungeon only the pets move the scenery.
using AllButDuelAndDungeon = BattleHubs<GamePlayHub, WorldBossHub, TribeHub, AdventureHub>;
