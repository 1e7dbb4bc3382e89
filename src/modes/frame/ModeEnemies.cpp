/*
 * Places monsters in their lanes, numbers them, and passes the damage they take on to whoever
 * listens.
 */
#include "modes/frame/ModeEnemies.h"

#include "battle/combat/Formation.h"
#include "engine/platform/Platform.h"

Bot* ModeEnemies::SpawnMonster(const data_MonsterInfo& row, int spawnIndex, float x, int stage, bool isBossWave) {
    // A wave larger than the number of lanes puts the rest into the last one: with 5 lanes, index
    // 7 uses lane 4. At least one lane must be set.
    Vec3 place = monsterSpawnPoints[std::min(int(monsterSpawnPoints.size()) - 1, spawnIndex)]->Position();
    place.x = x + Platform::Get().random.Float(0, 3) + (IsRange(row) ? RANGE_POSITION_OFFSET : 0);
    Fighter enemy = Fighter::Wild(row, 0, place, stage, true);  // in every wave as strong as in a boss wave
    enemy.data.isBossWave = isBossWave;
    return AddEnemy(enemy);
}

Bot* ModeEnemies::AddEnemy(Fighter enemy) {
    // The count goes on through all runs of the scene, so no two enemies share a number.
    enemy.data.botSequenceId = ++latestMonstId;
    Bot* bot = Add(enemy);
    if (!bot) return nullptr;
    bot->onReceiveDamageNotify = [this](int dealerIndex, int damagedSort, double damage) {
        if (onReceiveDamageNotify) onReceiveDamageNotify(dealerIndex, damagedSort, damage);
    };
    return bot;
}
