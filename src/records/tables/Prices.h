#pragma once
#include <algorithm>
#include <limits>

#include "records/tables/Monsters.h"

// The curve of what levels cost: level n costs basePrice x (eCoeffi - n / levelForLerp x eLerp)^n.
struct data_PriceInfo {
    INNER_ENUM(Type, Monster, MonsterPowder, MonsterCrystal, Weapon, Weapon_Essence, Artifact, Hunter,
               MonsterArmorPenetration, MonsterSkill, MonsterSkillSecond, MonsterCC, SkillAttackSpeed, SkillArousal,
               SkillSkill01Damage, SkillCriticalDamage, SkillPenetration, SkillDragonBreath, SkillCriticalChance,
               SkillSkill01CoolTime, SkillMeditation, SkillStrength, SkillImmortal, SkillFaith, SkillRadiance,
               AbilityChange, WorldBossSkill, PetSkill, PetDragon_Candy, PetDragon_Pet, MonsterLab)

    Type type{};
    ItemType priceType{};
    data_MonsterInfo::Rating rating{};
    bool isExtended = false;
    float basePrice = 0, eCoeffi = 0, eLerp = 0, levelForLerp = 0, maxLevel = 0;
    FIELDS(type, priceType, rating, isExtended, basePrice, eCoeffi, eLerp, levelForLerp, maxLevel)

    static const data_PriceInfo* Find(Type type);
    static const data_PriceInfo* Find(Type type, data_MonsterInfo::Rating rating, bool isExtended);

    // What such a price is when there is no row or the last level is reached: no balance can pay it.
    static constexpr double kNotForSale = std::numeric_limits<double>::max();

    double StepPrice(int level) const;                // of reaching a level from the one below
    double SumPrice(int curLevel, int amount) const;  // of the next `amount` levels, if there are so many
    int Raised(int level, int count) const { return std::min(int(maxLevel), level + count); }
};
