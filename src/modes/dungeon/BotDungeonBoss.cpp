#include "modes/dungeon/BotDungeonBoss.h"

#include "battle/attacks/BotAttack.h"

void BotDungeonBoss::Init(const ZO_BotData& botData, const ZO_MonsterLevelData& levelData,
                          const ZO_Spec_Battle* battleSpec, const ZO_BotSpecData* botSpec, BotStatus* botStatus) {
    Bot::Init(botData, levelData, battleSpec, botSpec, botStatus);
    // Its breath comes down to those who stand at its feet.
    Object& mouth = *_botAttack->shootingPoint;
    mouth.SetPosition({mouth.Position().x, Position().y + 1.3f});
    SetEnemyState(ENEMYSTATE::IDLE);
}

void BotDungeonBoss::DoDie() {
    _stats.currentHealth = 0;
    Die();
}
