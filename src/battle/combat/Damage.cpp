/*
 * Turns one hit on one target into an amount of damage and the flags that describe it, and decides
 * whether the spell of a hit takes hold. The dealer's numbers are read when this runs, and all
 * chance comes from the Random passed in, so adding, dropping or moving a draw changes every later
 * result of the same seed.
 */
#include "battle/combat/Damage.h"

#include "records/ZO_Constants.h"

using Weapon = ZO_MonsterDamageData::WeaponType;

// The top 24 bits of the draw fit a float exactly, so the result is never rounded up to 1.
float DrawChance(Random& random) { return float(random.Next() >> 40) * 0x1p-24f; }

static float ResistanceTo(Weapon weapon, const BotStats& target) {
    switch (weapon) {
        case Weapon::Hunter: return target.hunterDealRegister;
        case Weapon::Melee: return target.meleeDealRegister;
        case Weapon::Range: return target.rangeDealRegister;
        default: return 0;
    }
}

TakenDamage CalculateDamage(const DamageData& hit, const BotStats& target, const data_MonsterInfo* targetRow,
                            bool isHunterTeam, Random& random) {
    const ZO_MonsterDamageData& dealer = *hit.damageData;
    const float advantage =
        targetRow ? ZO_Constants::GetAdvantageBonus(dealer.tribe, targetRow->tribe, dealer.tribeAdvantage) : 1;
    const float resisted = ResistanceTo(dealer.weaponType, target);
    // A debuff of 0.5 and a penetration of 5 add up to 1, which the cap cuts to 0.86.
    const float penetration =
        std::min(kMostDefenseIgnored, target.debuff_ArmorBreak + dealer.penetration * kDefenseIgnoredPerPenetration);
    const float least = random.Float(0.26f, 0.29f);  // the share that no armour stops
    const double raw = dealer.damage * advantage * hit.damageResistance * (1 - resisted);

    TakenDamage taken;
    // With raw 100, defense 50 and penetration 0.2, armour takes 40 and 60 remain. With defense
    // 200 the difference would be negative, so the least share, some 26 to 29, counts instead.
    taken.damage = std::max(raw * least, raw - (target.defense - target.defense * penetration));
    if (dealer.damageState & DamageState::Critical) {
        taken.damageState = DamageState::Critical;
        taken.damage += taken.damage * dealer.criticalDamageBonus;
    }
    if (dealer.damageState & DamageState::SuperCritical) {
        taken.damageState = DamageState::SuperCritical;
        // The bonuses compound: 100 with bonuses of 0.5 and 1 becomes 150, then 300.
        taken.damage += taken.damage * dealer.criticalDamageBonus;
        taken.damage += taken.damage * dealer.superCriticalDamageBonus;
    }
    if (target.isInvincible) taken.damageState = DamageState::Invincible;
    if (target.evadeChance > DrawChance(random))
        taken.damageState = DamageState::Evade;
    else if (isHunterTeam && target.blockChance > DrawChance(random))
        taken.damageState = DamageState::Block;
    // Added last and with an or, because the assignments above replace the whole state.
    if (isHunterTeam) taken.damageState |= DamageState::HunterTeam;
    return taken;
}

bool LandsSkill(const ZO_MonsterSkillData& skill, float ccRegister, Random& random) {
    // Drawn even for MultiAttack, which ignores it, so that the number of draws stays the same for
    // each spell.
    const float roll = DrawChance(random) * 100;
    // skillChance is in percent: 40 against a ccRegister of 0.25 leaves 30.
    return roll < skill.skillChance * (1 - ccRegister) ||
           skill.skillEffect == int(data_MonsterInfo::SkillEffect::MultiAttack);
}
