#pragma once
#include "engine/scene/Object.h"

// Beside a Bot: lets one of its items fall when the fighter is hit, or dies. An item must end by itself.
class SpawnItemHelper : public Component {
    COMPONENT(SpawnItemHelper, Component)

public:
    bool spawnWhenHit = false, spawnWhenDie = false;
    float chanceSpawn = 0;           // 0: never; anything above it: all but always
    std::vector<std::string> Items;  // templates
    Part<Object> spawnPoint;         // without one, the fighter's feet
    FIELDS(spawnWhenHit, spawnWhenDie, chanceSpawn, Items, spawnPoint)

    void Spawn() const;
};
