#include "battle/attacks/BotAttack.h"
#include "battle/combat/Bot.h"
#include "battle/scenery/effects/SkeletonFillUse.h"
#include "records/ZO_Constants.h"

// What hits do besides their damage, and the help of pets. All of it runs in routines of the fighter, so that its death
// ends everything.

using SkillEffect = data_MonsterInfo::SkillEffect;

void Bot::EnterSkill(const DamageData& hit) {
    if (_botEffect != SkillEffect::No) EndSkill();
    IEEnterSkill(hit);
}

void Bot::EndSkill() {
    anim->speed = 1;
    _botEffect = SkillEffect::No;
    _stats.debuff_ArmorBreak = 0;
}

Routine Bot::IEEnterSkill(DamageData hit) {
    const ZO_MonsterSkillData skill = *hit.skillData;
    anim->speed = skill.animationSpeed;
    if (skill.animationSpeed < 0.5f) anim->SetTrigger("action_off");
    co_await Frames(3);

    const auto effect = static_cast<SkillEffect>(skill.skillEffect);
    _botEffect = effect;
    ShowSpell(effect, skill.skillDuration);
    switch (effect) {
        case SkillEffect::Burning: IEBurnOut(hit); break;
        case SkillEffect::MultiAttack: IEMultiAttack(hit); break;
        case SkillEffect::ArmorBreak: _stats.debuff_ArmorBreak = skill.skillCoef; break;
        case SkillEffect::Freze:
        case SkillEffect::Shocking:
        case SkillEffect::Stun:
        case SkillEffect::Pet_Stun: break;
        case SkillEffect::Flash:
        case SkillEffect::Pet_CriticalAttack:
            IEFlash(hit.damageData->dealerIndex, hit.damageData->skillDamage * skill.skillCoef);
            [[fallthrough]];
        default: _botEffect = SkillEffect::No;
    }
    co_await Seconds(skill.skillDuration);
    EndSkill();
}

// Ends by its own count, also when another spell has taken the fire's place.
Routine Bot::IEBurnOut(DamageData hit) {
    _hitEffect->OnHitBurn(hit.skillData->skillDuration);
    for (float remaining = hit.skillData->skillDuration; remaining > 0; remaining -= 0.5f) {
        co_await Seconds(0.5f);
        DoTakeDamage(hit.damageData->dealerIndex, -1, hit.damageData->damage * hit.skillData->skillCoef, _damageState);
    }
}

Routine Bot::IEMultiAttack(DamageData hit) {
    for (int i = 0; i < ZO_Constants::MULTI_ATTACK_COUNT; ++i) {
        co_await Seconds(0.2f);
        DoTakeDamage(hit.damageData->dealerIndex, -1, hit.damageData->damage * hit.skillData->skillCoef, _damageState);
    }
}

Routine Bot::IEFlash(int dealerIndex, double flashDamage) {
    co_await Seconds(0.1f);
    DoTakeDamage(dealerIndex, -1, flashDamage, _damageState);
}

// ---- help from pets and the player

void Bot::TakeTeamSkill(const ZO_MonsterSkillData& skill) {
    const auto effect = static_cast<SkillEffect>(skill.skillEffect);
    if (effect >= SkillEffect::Pet_AdvantagePower && effect <= SkillEffect::Pet_EvadeTanker) IEEnterTeamSkill(skill);
    if (effect == SkillEffect::Pet_Heal && monsterInfo()->monsterId != ZO_Constants::HUNTER_ID) DoHeal(skill.skillCoef);
    if (effect == SkillEffect::WorldBossSkill_MonmoBlessing) DoHeal(skill.skillCoef);
}

Routine Bot::IEEnterTeamSkill(ZO_MonsterSkillData skill) {
    DoApplyTeamBuff(true, skill);
    OnUpdateBattleSpec();
    co_await Seconds(skill.skillDuration);
    DoApplyTeamBuff(false, skill);
    ShowPowerUpBuffEffect(false, "");
    OnUpdateBattleSpec();
}

void Bot::DoApplyTeamBuff(bool isOn, const ZO_MonsterSkillData& skill) {
    const auto put = [&](float& value, const char* aura) {
        value = isOn ? skill.skillCoef : 0;
        ShowPowerUpBuffEffect(true, aura);
    };
    switch (static_cast<SkillEffect>(skill.skillEffect)) {
        case SkillEffect::Pet_AdvantagePower:
            return put(_skillBuffStatus.skillPet_advantagePower, "Fx_PowerUpAura_Gold");
        case SkillEffect::Pet_AttackSpeedUp:
            return put(_skillBuffStatus.skillPet_AttackSpeed_RangeDealer, "Fx_PowerUpAura_Pink");
        case SkillEffect::Pet_AttackPowerMeleeDealer:
            return put(_skillBuffStatus.skillPet_AttackPower_MeleeDealer, "Fx_PowerUpAura_Green");
        case SkillEffect::Pet_EvadeTanker: return put(_skillBuffStatus.skillPet_EvadeTanker, "Fx_PowerUpAura_Gold");
        case SkillEffect::Pet_InvincibleMeleeDealer:
            _skillBuffStatus.skillPet_Invincible_MeleeDealer = isOn;
            return ShowPowerUpBuffEffect(true, "Fx_PowerUpAura_Green");
        default: return;
    }
}
