#include "arena/worldboss/battle/BotAttackWorldBoss.h"

#include "battle/scenery/casts/FxLaser.h"
#include "foundation/app/GameplayEventHub.h"

void BotAttackWorldBoss::Init(const ZO_BotData& botData, const ZO_MonsterLevelData& levelData) {
    BotAttackModeBoss::Init(botData, levelData);
    // From its own height, its breath would pass over everybody's heads.
    constexpr float kHeightOfTeam = 0.5f;
    shootingPoint->SetLocalPosition({shootingPoint->LocalPosition().x, kHeightOfTeam});
    _monsterSkillData = {.skillEffect = int(Row().skillEffect),
                         .skillCoef = Row().skillCoef,
                         .skillChance = _skillCCChance,
                         .skillDuration = Row().skillDuration,
                         .animationSpeed = Row().skillAnimation};
}

void BotAttackWorldBoss::OnAnim_Skill01_Bit() {
    WorldBossHub::RaiseGameplayEvent(GameplayEventType::Darkening, 1);
    WorldBossHub::RaiseGameplayEvent(GameplayEventType::CastingCameraShake);
    HitWithSkill(_monsterSkillData);
    if (Object* ray = Show(skillEffect, castingPoint->Position(), 1.2f))
        ray->Get<FxLaser>().DoCastSkill(_direction, 0.8f);
}
