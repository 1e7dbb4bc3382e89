/*
 * Puts a copy of one pool template into the scene root, under a name shared by all four kinds.
 */
#include "foundation/app/LaterLoadPool.h"

#include "engine/scene/World.h"
#include "foundation/utils/AssetManager.h"

static void SpawnOnce(const char* templateName) {
    // The shared name is the guard: once Spawn has succeeded, SpawnDungeon in the same scene
    // changes nothing.
    if (World::Find("LaterLoadPool")) return;
    const Template* from = AssetManager::Load(std::string("Prefabs/Instance/") + templateName);
    if (!from) return;
    Object& pools = from->MakeHidden(World::SceneRoot());
    pools.name = "LaterLoadPool";
    pools.SetActive(true);
}

void LaterLoadPool::Spawn() { SpawnOnce("LaterLoadPool"); }
void LaterLoadPool::SpawnDungeon() { SpawnOnce("LaterLoadPoolDungeon"); }
void LaterLoadPool::SpawnWorldBoss() { SpawnOnce("LaterLoadPoolWorldBoss"); }
void LaterLoadPool::SpawnTribe() { SpawnOnce("LaterLoadPoolTribeTower"); }
