#pragma once
#include "battle/combat/BotStats.h"
#include "battle/combat/DamageData.h"
#include "engine/platform/Random.h"

// A penetration of 1 ignores this share of the defense. Screens show the share.
constexpr float kDefenseIgnoredPerPenetration = 0.1f;
constexpr float kMostDefenseIgnored = 0.86f;

// What a hit does to one target. The draws come in a fixed order, so that a seed gives the same fight: how little
// armour leaves, evasion, blocking (the hunter's team, when it did not evade), and in LandsSkill the spell.
struct TakenDamage {
    double damage = 0;  // also of a hit that was evaded, blocked or in vain
    int damageState = DamageState::None;
};
TakenDamage CalculateDamage(const DamageData& hit, const BotStats& target, const data_MonsterInfo* targetRow,
                            bool isHunterTeam, Random& random);

// From 0 to just below 1, so that a chance of 1 never fails.
float DrawChance(Random& random);

// Whether the spell that a hit carries takes hold. Extra hits always do.
bool LandsSkill(const ZO_MonsterSkillData& skill, float ccRegister, Random& random);
