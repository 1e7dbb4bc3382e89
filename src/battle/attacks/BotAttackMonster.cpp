/*
 * Chooses a monster's damage when an action begins and deals it in the handler that follows, with
 * _dealDamage as the link between them. Attacks reach a single target, by a direct blow or through
 * Shoot. The skill handler builds one hit and branches by skill type: Slam deals it at once,
 * ShootThrough gives it to a projectile, and ShowBuff only shows a sign.
 */
#include "battle/attacks/BotAttackMonster.h"

#include "battle/attacks/BattleHubs.h"
#include "battle/attacks/Effects.h"
#include "battle/attacks/ProjectileNoneTarget.h"
#include "battle/scenery/effects/FxCastBuff.h"
#include "settings/AudioManager.h"

using SkillType = data_MonsterInfo::SkillType;
using WeaponType = data_MonsterInfo::WeaponType;

void BotAttackMonster::Init(const ZO_BotData& botData, const ZO_MonsterLevelData& levelData) {
    BotAttack::Init(botData, levelData);
    if (_botType == BotType::Monster && Row().skillType == SkillType::Buff) _skillCoolTime = 0;  // nobody there to help
}

void BotAttackMonster::Action(AttackType attackType) {
    BeginAction(attackType);
    const bool isBuff = attackType == AttackType::Skill && Row().skillType == SkillType::Buff;
    if (isBuff) ClearCritical();
    // With an attack power of 50 and a skill damage of 120, a skill deals 120, but a normal attack
    // or a buff is set to 50.
    _dealDamage = attackType == AttackType::Skill && !isBuff ? _skillDamage : _attackPower;
}

void BotAttackMonster::OnAnim_Attack01_Bit() {
    Bot* target = CastFirst(1.2f);
    AudioManager::PlaySound(Row().hitSfx);
    if (!target) return;
    // Returns here so that a ranged monster doesn't land the blow below as well.
    if (Row().weaponType == WeaponType::Range) return Shoot(Row().bulletAttack01, *target);
    // A weapon that is neither Range nor Melee has played its sound but deals nothing.
    if (Row().weaponType != WeaponType::Melee) return;
    Show(Row().bulletAttack01, shootingPoint->Position(), 0.4f);
    if (_isVisibleEffect) Show(Row().hitEffect, target->hittingPoint->Position(), 0.4f);
    DamageData hit = MakeHit(_dealDamage);
    AddMultiAttack(hit);
    target->TakeDamage(hit);
}

// A critical hit is always a shot.
void BotAttackMonster::OnAnim_Attack02_Bit() {
    if (const Bot* target = CastFirst(1)) Shoot(Row().bulletAttack02, *target);
}

void BotAttackMonster::OnAnim_Skill01_Bit() {
    AudioManager::PlaySound(Row().skillSfx);
    const DamageData hit = MakeHit(_dealDamage, Row().konckBack);
    switch (Row().skillType) {
        case SkillType::Attack_Physic: Slam(hit); break;
        case SkillType::Attack_Shoot: ShootThrough(hit); break;
        case SkillType::Buff: ShowBuff(); break;
        // Other skill types get the sound and no more.
        default: break;
    }
}

void BotAttackMonster::Slam(const DamageData& hit) {
    for (const Hit& found : Cast(1.5f))
        if (Bot* target = BotOf(found)) target->TakeDamage(hit);
    Show(Row().bulletSkill01, castingPoint->Position(), 1);
    if (!IsStageEnemy(_botType)) AllButDuelAndDungeon::ShowSkill();
}

void BotAttackMonster::ShootThrough(const DamageData& hit) const {
    // SpawnEffect sets no time to live, unlike Show with its seconds: the projectile goes back to
    // the pool itself when its flight ends.
    if (Object* shot = SpawnEffect(Row().bulletSkill01, checkPoint->Position(), _direction.x < 0))
        shot->Get<ProjectileNoneTarget>().Initialize(_targetLayer, _direction, hit, Row().hitEffect);
}

void BotAttackMonster::ShowBuff() const {
    if (Object* sign = Show(Row().bulletSkill01, shootingPoint->Position(), 0.5f))
        sign->Get<FxCastBuff>().DoCast(Row().buffType);
}
