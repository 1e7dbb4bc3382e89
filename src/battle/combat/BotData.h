#pragma once
#include "records/tables/Monsters.h"

// Which side a fighter is on, and what it is.
ENUM(BotType, NONE, Hunter, HunterMonster, HunterMonster_Boss, Monster, Monster_Boss, HunterEnemy, HunterMonsterEnemy,
     HunterMonster_BossEnemy, DungeonBoss, WorldBoss, Pet)

constexpr bool IsHunterTeam(BotType type) {
    return type == BotType::Hunter || type == BotType::HunterMonster || type == BotType::HunterMonster_Boss ||
           type == BotType::Pet;
}
constexpr bool IsHunterEnemyTeam(BotType type) {
    return type == BotType::HunterEnemy || type == BotType::HunterMonsterEnemy ||
           type == BotType::HunterMonster_BossEnemy;
}
constexpr bool IsStageEnemy(BotType type) { return type == BotType::Monster || type == BotType::Monster_Boss; }

ENUM(ENEMYSTATE, SPAWNING, IDLE, ATTACK, SKILL, WALK, RUN, KNOCK_BACK, HIT, EFFECT, FREZE, DEATH)
ENUM(STARTBEHAVIOR, NONE, BURROWUP, PARACHUTE, WALK_RIGHT, WALK_LEFT)

// Who is spawned. The number is the fighter's own within its manager; the damage it deals is reported under it.
struct ZO_BotData {
    int botSequenceId = 0;
    BotType botType = BotType::NONE;
    const data_MonsterInfo* monsterInfo = nullptr;
    bool isBossWave = false;  // the strong ones burn
    float addDetectDistance = 0;
};

// The hunter's look.
struct ZO_BotSpecData {
    int selectedCostume = 0;
    int selectedWeapon = 0;
};
