#pragma once
#include "battle/combat/Bot.h"
#include "battle/stage/LevelStageManager.h"
#include "battle/stage/PanelTimer.h"
#include "engine/scene/World.h"

// Ends the story's fight until its next scene, so that balances change only by what the player does: the enemies are
// gone, the team stands still.
inline void RestFight() {
    if (auto* enemies = World::FindComponent<LevelStageManager>()) enemies->OnCleanUpSpawnList();
    if (auto* timer = World::FindComponent<PanelTimer>()) timer->TimeOff();
    std::vector<Bot*> team;
    World::SceneRoot().CollectInChildren(team);
    for (Bot* member : team) member->SetEnabled(false);
}
