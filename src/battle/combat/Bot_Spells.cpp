/*
 * Runs the spells that hits leave on a fighter and the timed buffs of its team. EnterSkill clears
 * the last spell and starts IEEnterSkill, which looks up the rules in Spell::Of, shows the spell,
 * starts its blows and tidies up after its duration. Team buffs don't change stats directly: they
 * are written to _skillBuffStatus, and the spec is folded again at their start and end.
 */
#include "battle/combat/Bot.h"
#include "battle/combat/Spell.h"
#include "records/ZO_Constants.h"

// What hits do besides their damage, and the help of pets. All of it runs in routines of the fighter, so that its death
// ends everything.

using SkillEffect = data_MonsterInfo::SkillEffect;

const Spell& Spell::Of(Effect effect) {
    // Static, because callers keep the returned reference while their routine waits.
    static constexpr Spell kSpells[] = {
        {.effect = Effect::No},
        {.effect = Effect::Burning, .look = "FxSkillCCEffect", .skin = Skin::Fire, .blowEvery = 0.5f},
        {.effect = Effect::Freze, .look = "FxSkillCCEffect", .skin = Skin::Ice, .holds = true, .disarms = true},
        {.effect = Effect::Shocking, .look = "FxShock", .holds = true},
        {.effect = Effect::Flash, .isFlash = true, .blowEvery = 0.1f, .blows = 1},
        {.effect = Effect::ArmorBreak, .look = "FxSkillCCEffect", .skin = Skin::Poison, .breaksArmor = true},
        {.effect = Effect::Stun, .look = "FxStunnedStars", .holds = true},
        {.effect = Effect::MultiAttack, .blowEvery = 0.2f, .blows = ZO_Constants::MULTI_ATTACK_COUNT},
        {.effect = Effect::Pet_Stun, .look = "FxStunnedStars", .holds = true},
        {.effect = Effect::Pet_CriticalAttack, .isFlash = true, .blowEvery = 0.1f, .blows = 1},
    };
    const Spell* spell = std::ranges::find(kSpells, effect, &Spell::effect);
    // Effects without a row do nothing, so the row for No must stay first.
    return spell == std::end(kSpells) ? kSpells[0] : *spell;
}

void Bot::EnterSkill(const DamageData& hit) {
    // Undoes the animation speed and armor break of the last spell before the new one sets its
    // own.
    if (_botEffect != SkillEffect::No) EndSkill();
    IEEnterSkill(hit);
}

void Bot::EndSkill() {
    anim->speed = 1;
    _botEffect = SkillEffect::No;
    _stats.debuff_ArmorBreak = 0;
}

// The hit is taken by value, as the routine runs on after the call that started it.
Routine Bot::IEEnterSkill(DamageData hit) {
    const ZO_MonsterSkillData skill = *hit.skillData;
    anim->speed = skill.animationSpeed;
    if (skill.animationSpeed < 0.5f) anim->SetTrigger("action_off");
    // _botEffect is still No during these frames, so the hit that brought the spell shows its own
    // effect in Hit.
    co_await Frames(3);

    const Spell& spell = Spell::Of(SkillEffect(skill.skillEffect));
    // A flash isn't a lasting state: later hits go on showing their effect.
    _botEffect = spell.isFlash ? SkillEffect::No : spell.effect;
    if (spell.breaksArmor) _stats.debuff_ArmorBreak = skill.skillCoef;
    ShowSpell(spell, skill.skillDuration);
    // Not awaited: the blows run beside the duration below.
    if (spell.blowEvery > 0) IEBlows(hit, spell);
    co_await Seconds(skill.skillDuration);
    EndSkill();
}

// Ends by its own count, also when another spell has taken this one's place.
Routine Bot::IEBlows(DamageData hit, Spell spell) {
    // Without a fixed count the duration decides, rounded up: at one blow every 0.5 seconds, 3
    // seconds give 6 blows and 1.2 seconds give 3.
    const int blows = spell.blows ? spell.blows : int(std::ceil(hit.skillData->skillDuration / spell.blowEvery));
    for (int i = 0; i < blows; ++i) {
        co_await Seconds(spell.blowEvery);
        // A flash strikes with a share of the dealer's skill damage, other spells with a share of
        // the hit's: 100 at 0.3 is 30 a blow.
        const double damage =
            (spell.isFlash ? hit.damageData->skillDamage : hit.damageData->damage) * hit.skillData->skillCoef;
        // Goes past CalculateDamage, so nothing is rolled again; the state is that of the latest
        // hit taken.
        DoTakeDamage(hit.damageData->dealerIndex, -1, damage, _damageState);
        if (onTakeDamage && !_stats.isInvincible) onTakeDamage(damage);
    }
}

// ---- help from pets and the player

void Bot::TakeTeamSkill(const ZO_MonsterSkillData& skill) {
    const auto effect = static_cast<SkillEffect>(skill.skillEffect);
    // Relies on the enum order: a new team buff must lie between these two and get a case in
    // DoApplyTeamBuff.
    if (effect >= SkillEffect::Pet_AdvantagePower && effect <= SkillEffect::Pet_EvadeTanker) IEEnterTeamSkill(skill);
    // The coefficient is a share of maximum health: 0.2 of 1000 heals 200. The hunter is left out
    // here, but not below.
    if (effect == SkillEffect::Pet_Heal && monsterInfo()->monsterId != ZO_Constants::HUNTER_ID) DoHeal(skill.skillCoef);
    if (effect == SkillEffect::WorldBossSkill_MonmoBlessing) DoHeal(skill.skillCoef);
}

Routine Bot::IEEnterTeamSkill(ZO_MonsterSkillData skill) {
    DoApplyTeamBuff(true, skill);
    // Must follow the change of the buff status, from which monsters fold their numbers.
    OnUpdateBattleSpec();
    co_await Seconds(skill.skillDuration);
    DoApplyTeamBuff(false, skill);
    // Comes after DoApplyTeamBuff, which asks for the aura even when it takes a buff away.
    ShowPowerUpBuffEffect(false, "");
    OnUpdateBattleSpec();
}

void Bot::DoApplyTeamBuff(bool isOn, const ZO_MonsterSkillData& skill) {
    const auto put = [&](float& value, const char* aura) {
        // Set, not added: 0.2 after 0.3 leaves 0.2.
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
