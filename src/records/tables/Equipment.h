#pragma once
#include "records/ZO_Ability.h"
#include "records/tables/Hunter.h"

struct ZO_Buff_CostumeAbility;

// A weapon: what it gives when owned and when in hand.
struct data_WeaponInfo {
    INNER_ENUM(Rating, None, C, B, A, S, SS, U)

    int id = 0, improve = 0;
    float weight = 0;
    int essence = 0;
    std::string weaponRes;
    PassiveType passiveAttack{}, passiveHave{}, passiveUse{};
    float passiveCoef = 0;
    Rating rating{};
    int stars = 0;
    std::string nameAlias;
    FIELDS(id, improve, weight, essence, weaponRes, passiveAttack, passiveHave, passiveUse, passiveCoef, rating, stars,
           nameAlias)

    static const data_WeaponInfo* Find(int id);
    static std::vector<int> FindAllByRating(Rating rating);
    static std::vector<int> FindBySAndSSRating();
};

// A band of weapon levels, and how much a weapon's passives gain in it per level.
struct data_WeaponEnchantInfo {
    INNER_ENUM(EnchantGrade, No, C, B, A, S, SS, MAX)

    EnchantGrade grade{};
    int requireLevel = 0, maxLevel = 0;
    float upgradeLevel = 0, passiveRate = 0;
    FIELDS(grade, requireLevel, maxLevel, upgradeLevel, passiveRate)

    static const data_WeaponEnchantInfo* Find(int enchantLevel);
    static float CalculatePassive(float enchantLevel, float passiveValue, float passiveCoef);
};

// What the next potential step of a weapon costs, by its rating.
struct data_WeaponPotenInfo : PotenStep {
    static const data_WeaponPotenInfo* Find(int potenLevel);
    // None after the last step, and for a rating without potential.
    static std::optional<PotenCost> FindCost(data_WeaponInfo::Rating rating, int stepsTaken);
};

// What it takes to forge an U weapon.
struct data_WeaponProductionInfo {
    int id = 0, essenceAmount = 0, gemCoinAmount = 0, weaponAmount = 0;
    int ConditionWeaponId = 0, conditionWeaponLevel = 0, conditionWeaponPotenLevel = 0;
    FIELDS(id, essenceAmount, gemCoinAmount, weaponAmount, ConditionWeaponId, conditionWeaponLevel,
           conditionWeaponPotenLevel)

    static const data_WeaponProductionInfo* Find(int id);
};

// A rune. The six plain ones rise level by level, the prime ones follow each other in table order.
struct data_RuneInfo {
    INNER_ENUM(Type, No, Atk, Def, Hp, AtkSpeed, Skill, Cri, Prime01, Prime02, Prime03, Prime04, Prime05, Prime06,
               Prime07, Prime08, Prime09, Prime10, Prime11, Prime12, Prime13, Prime14, Prime15, Prime16, Prime17,
               Prime18, Prime19, Prime20, PrimeMax)

    int id = 0;
    std::string runeRes;
    int maxLevel = 0, nextId = 0;
    PassiveType passive{};
    std::string title, desc;
    Type type{};
    int condition = 0;
    ItemType priceType{};
    double priceBase = 0;
    std::string priceBG;
    FIELDS(id, runeRes, maxLevel, nextId, passive, title, desc, type, condition, priceType, priceBase, priceBG)

    static const data_RuneInfo* Find(int id);
    static const data_RuneInfo* FindByType(Type type);

    // What a plain rune gives at a level: all of it, or only what the next level adds.
    float GetBuffValue(int level, bool sum) const;
};

// A band of rune levels. Bands follow each other in table order; maxLevel is a band's last level.
struct data_RuneEnchantInfo {
    int maxLevel = 0;
    float passiveRate = 0, priceRate = 0;
    FIELDS(maxLevel, passiveRate, priceRate)

    static float GetTotalRate(int level);  // the rates of the levels 1 to level, added up
};

struct data_ArtifactInfo {
    INNER_ENUM(type, OldPickax = 3001, DragonEgg, AncientBracelet, JaguarCanine, AncientDice, LizardClaw,
               LightningDragonRage, SpiritNecklace, FireDragonRing, CurseSword, FrostHelmet, EarthTear, FirefoxEarring,
               HourGlass)

    int id = 0;
    std::string artifactRes;
    int maxLevel = 0;
    PassiveType passive{};
    std::string title, desc, condition;
    FIELDS(id, artifactRes, maxLevel, passive, title, desc, condition)

    static const data_ArtifactInfo* Find(int id);
    static int GetArtifactId(PassiveType passive);  // 0 without a row
};

// A kind of costume ability. Ids run from 1 to the number of rows, so that a draw is one random number.
struct data_AbilityInfo {
    int id = 0;
    PassiveType passive{};
    std::string nameAlias, onlyNameAlias;
    FIELDS(id, passive, nameAlias, onlyNameAlias)

    static const data_AbilityInfo* Find(int id);

    // New lines at random, each of another kind. There are fewer of them when too few kinds are free.
    static std::vector<ZO_Ability> RandAbility(int costumeLevel, int abilityCount);
    static std::vector<ZO_Ability> RandAbility(int costumeLevel, int abilityCount, std::vector<int>& ids);
    static std::optional<ZO_Ability> RandAbility(int costumeLevel, const std::vector<int>& lockedIds,
                                                 const std::vector<int>& ownIds);
    static int GetAbilityLevel(int costumeGrade);

    static float CalcCoef(float grade);
    static float CalculateValue(float abilityLevel, float attributeValue);
    static float CalculateMaxValue(int costumeLevel, float attributeValue);
    static void CalculateBuff(int level, const data_PassiveData& passive, ZO_Buff_CostumeAbility& buff);
};
