/*
 * Chooses a boss's next action once BeginAttack agrees: the first skill if ready, else the second
 * by chance, else a normal attack.
 */
#include "battle/combat/BotBoss.h"

#include "battle/attacks/BotAttack.h"
#include "engine/platform/Platform.h"

using AttackType = BotAttack::AttackType;

void BotBoss::CheckAttack() {
    if (!BeginAttack()) return;
    if (_botAttack->AllowSkil()) return DoSkill_01();
    const float roll = Platform::Get().random.Float(0, 100);
    // The roll runs from 0 to 100, so with a chance of 30 a 12 brings the skill and a 45 doesn't.
    if (monsterInfo()->rating == data_MonsterInfo::Rating::U && roll < _stats.skill02Chance)
        DoSkill_02();
    else
        DoNormalAttack();
}

void BotBoss::DoNormalAttack() {
    _botAttack->Action(AttackType::Normal);
    anim->SetTrigger(monsterInfo()->weaponType == data_MonsterInfo::WeaponType::Range ? "attack_02" : "attack_01");
}

void BotBoss::DoSkill_02() {
    ShowCast();
    SetEnemyState(ENEMYSTATE::SKILL);
    _botAttack->Action(AttackType::Skill02);
    anim->SetTrigger("skill_02");
}

void BotBoss::OnAnim_Skill01_Start() {
    Bot::OnAnim_Skill01_Start();
    if (_auraEffect) _auraEffect->SetActive(false);
}
