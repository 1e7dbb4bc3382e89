#include "modes/frame/ModeEnemies.h"

#include "battle/combat/Formation.h"
#include "engine/platform/Platform.h"

Bot* ModeEnemies::SpawnMonster(const data_MonsterInfo& row, int spawnIndex, float x, int stage) {
    Vec3 place = monsterSpawnPoints[std::min(int(monsterSpawnPoints.size()) - 1, spawnIndex)]->Position();
    place.x = x + Platform::Get().random.Float(0, 3) + (IsRange(row) ? RANGE_POSITION_OFFSET : 0);
    return AddEnemy(Fighter::Wild(row, 0, place, stage, true));
}

Bot* ModeEnemies::AddEnemy(Fighter enemy) {
    enemy.data.botSequenceId = ++latestMonstId;
    Bot* bot = Add(enemy);
    if (!bot) return nullptr;
    bot->onReceiveDamageNotify = [this](int dealerIndex, int damagedSort, double damage) {
        if (onReceiveDamageNotify) onReceiveDamageNotify(dealerIndex, damagedSort, damage);
    };
    return bot;
}
