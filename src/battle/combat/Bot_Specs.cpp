/*
 * Folds level, table row and bonuses into a FoldedSpec and writes it into the fighter. Fold does
 * the sums that all kinds share; the hunter, monsters and pets add their own speeds, skill damage
 * and role buffs. SetSpec then spreads the result over the stats, the animator, the attack and the
 * status card. Folding starts from the level each time and changes no fighter, so a bonus that
 * ends simply drops out of the next fold.
 */
#include "battle/attacks/BotAttack.h"
#include "battle/combat/Bot.h"
#include "records/ZO_Constants.h"
#include "records/tables/GameData.h"

// From a level and the bonuses to the numbers that a fighter fights with.

using Role = data_MonsterInfo::TeamRole;

// What all kinds have in common.
static FoldedSpec Fold(const data_MonsterInfo& row, const ZO_MonsterLevelData& level, const ZO_Spec_Battle& spec,
                       float attackBonus) {
    FoldedSpec folded;
    // The bonus is a share of the level's points, while soul and event are whole factors, 1
    // meaning no change. With 100 points, a bonus of 0.5, soul 1.2 and event 2 it comes to 150 *
    // 1.2 * 2 = 360.
    folded.attackPower =
        (level.attackPoint + level.attackPoint * attackBonus) * spec.soul_AttackPower * spec.event_AttackPower;
    folded.defense = (level.defensePoint + level.defensePoint * spec.defense) * spec.soul_Defense;
    folded.maxHealth = (level.hpPoint + level.hpPoint * spec.hp) * spec.soul_Hp;
    folded.dashSpeed = std::min(ZO_Constants::MAX_RUN_SPEED, Tables().constData.baseRunSpeed + spec.moveSpeed);
    folded.ccRegister = std::min(ZO_Constants::MAX_CC_REGISTER, spec.ccRegister + row.ccRegister);
    // At most half is cut: 10 seconds with 0.2 become 8, with 0.7 they become 5.
    folded.skillCoolTime = row.skillCoolTime * (1 - std::min(0.5f, spec.skillCooltime));
    return folded;
}

static void SetSpeeds(FoldedSpec& folded, const ZO_Spec_Battle& spec, float speedBonus, float most, float skillShare) {
    // Soul and event multiply the gain alone, not the basic speed of 1: without a speed bonus they
    // change nothing.
    const float gain = speedBonus * Tables().constData.defaultAtSpeed * spec.soul_AttackSpeed * spec.event_AttackSpeed;
    folded.attackSpeed = std::min(most, 1 + gain);
    // Taken from the capped speed and never slower than normal: at a share of 0.6, a speed of 2
    // gives 1.2, but 1.5 gives 1 instead of 0.9.
    folded.skillSpeed = std::max(1.f, folded.attackSpeed * skillShare);
}

float ShareOfRun(float moveSpeed) {
    const data_MonsterInfo* hunter = data_MonsterInfo::Find(ZO_Constants::HUNTER_ID);
    return hunter ? moveSpeed / (hunter->speed + Tables().constData.baseRunSpeed) : 0;
}

FoldedSpec FoldHunter(const data_MonsterInfo& row, const ZO_MonsterLevelData& level, const ZO_Spec_Battle& spec) {
    FoldedSpec folded = Fold(row, level, spec, spec.attackPower);
    SetSpeeds(folded, spec, spec.attackSpeed, Tables().constData.maxAtSpeedHunter,
              ZO_Constants::SKILL_SPEED_PER_HUNTER);
    folded.skillDamage = folded.attackPower * row.skillDamageCoef * (1 + spec.skillDamageBuff);
    // Leaves out the row's skill coefficient and skillDamageBuff, which count for the first skill
    // only.
    folded.skill02Damage = folded.attackPower * (1 + spec.skill2DamageBuff);
    return folded;
}

FoldedSpec FoldMonster(const data_MonsterInfo& row, const ZO_MonsterLevelData& level, const ZO_Spec_Battle& spec,
                       const SkillBuffStatus& buffs) {
    const bool isMelee = row.teamRole == Role::MeleeDealer, isRange = row.teamRole == Role::RangeDealer;
    // The pet's buff joins the bonus before folding, so soul and event multiply it as well, and
    // both skills grow with it.
    FoldedSpec folded =
        Fold(row, level, spec, spec.attackPower + (isMelee ? buffs.skillPet_AttackPower_MeleeDealer : 0));
    SetSpeeds(folded, spec, spec.attackSpeed + (isRange ? buffs.skillPet_AttackSpeed_RangeDealer : 0),
              Tables().constData.maxAtSpeedMonster, ZO_Constants::SKILL_SPEED_PER_MONSTER);
    folded.advantagePower = buffs.skillPet_advantagePower + spec.monsterBuff_advantagePower;
    folded.evadeChance = spec.evade + (row.teamRole == Role::MainTanker ? buffs.skillPet_EvadeTanker : 0);
    folded.isInvincible = isMelee && buffs.skillPet_Invincible_MeleeDealer;
    const double skill = folded.attackPower * row.skillDamageCoef;
    folded.skillDamage = skill * (1 + spec.skillDamageBuff + level.skillBonus);
    // Half of a skill blow: 200 with bonuses of 0.5 and 0.5 gives 200 * 2 * 0.5 = 200.
    folded.skill02Damage = skill * (1 + spec.skillDamageBuff + level.skill02Bonus) * 0.5;
    return folded;
}

FoldedSpec FoldPet(const data_MonsterInfo& row, const ZO_MonsterLevelData& level, const ZO_Spec_Battle& spec,
                   float coolTime) {
    FoldedSpec folded = Fold(row, level, spec, spec.attackPower);
    // Replaces what Fold made of the row's cool time. Speeds aren't set for pets, so their
    // animations keep a speed of 1.
    folded.skillCoolTime = coolTime;
    folded.skillDamage = folded.attackPower * row.skillDamageCoef * (1 + spec.skillDamageBuff + level.skillBonus);
    return folded;
}

void Bot::SetSpec(const FoldedSpec& folded, const ZO_MonsterLevelData& level, const ZO_Spec_Battle& spec) {
    _stats.attackPower = folded.attackPower;
    _stats.defense = folded.defense;
    // Shifts current health by the change of the maximum, so a wounded fighter isn't refilled.
    _stats.SetMaxHealth(folded.maxHealth);
    // The plain speed of the row; bonuses to movement are in dashSpeed.
    _stats.moveSpeed = monsterInfo()->speed;
    _stats.dashSpeed = folded.dashSpeed;
    _stats.skillCoolTime = folded.skillCoolTime;
    _stats.ccRegister = folded.ccRegister;
    _stats.advantagePower = folded.advantagePower;
    anim->SetFloat("attack_speed", folded.attackSpeed);
    anim->SetFloat("skill_speed", folded.skillSpeed);
    _botAttack->UpdateTribeAdvantage(folded.advantagePower);
    _botAttack->UpdateAttackPower(folded.attackPower, level.penetrationRate);
    _botAttack->UpdateCriticalAttack(spec.criticleChance, spec.criticleDamage, spec.superCriticalChance,
                                     spec.superCriticalDamage);
    _botAttack->UpdateSkillSpec(folded.skillDamage, folded.skill02Damage, folded.skillCoolTime);
    if (_botStatus) _botStatus->UpdateSkillCoolTime(folded.skillCoolTime);
}
