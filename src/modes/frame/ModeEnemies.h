#pragma once
#include "modes/frame/FighterList.h"

// The monsters that a side mode sends against the team. Knows who lives; knows nothing of rewards.
class ModeEnemies : public FighterList {
    COMPONENT(ModeEnemies, FighterList)

public:
    std::vector<Part<Object>> monsterSpawnPoints;  // the lanes, in the order in which a wave fills them
    float RANGE_POSITION_OFFSET = 4.1f;            // who shoots comes further back
    FIELDS(monsterSpawnPoints, RANGE_POSITION_OFFSET)

    std::function<void(int dealerIndex, int damagedSort, double damage)> onReceiveDamageNotify;

protected:
    // In the lane of its place in the wave, up to three units behind x.
    Bot* SpawnMonster(const data_MonsterInfo& row, int spawnIndex, float x, int stage, bool isBossWave = false);
    // Gives it the next number, and reports the hits on it.
    Bot* AddEnemy(Fighter enemy);

private:
    int latestMonstId = 0;
};
