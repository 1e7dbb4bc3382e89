#pragma once

// Brings the pools into a scene: an object named "LaterLoadPool", once a scene. Which pools there are stands in the
// templates below Prefabs/Instance.
class LaterLoadPool {
public:
    static void Spawn();  // main game, login and player fights
    static void SpawnDungeon();
    static void SpawnWorldBoss();
    static void SpawnTribe();  // tower and adventure
};
