#pragma once
#include "records/tables/Monsters.h"

// A band of the hunter's attack, defence and health levels, and the medal that opens it.
struct data_HunterStatEnchantInfo {
    data_MedalInfo::MedalType gradeState{};
    int grade = 0, requireMedal = 0, maxLevel = 0, minLevel = 0;
    float upgradeLevel = 0, passiveRate = 0;
    FIELDS(gradeState, grade, requireMedal, maxLevel, minLevel, upgradeLevel, passiveRate)

    static const data_HunterStatEnchantInfo* FindByLevel(int enchantLevel);
};

// How much team experience a level takes.
struct data_HunterExpInfo {
    int grade = 0;
    float expRate = 0;
    FIELDS(grade, expRate)
};

// A band of hunter skill levels, and the hunter level that opens it.
struct data_HunterSkillEnchantInfo {
    INNER_ENUM(EnchantGrade, No, C, B, A, S, SS, MAX)

    EnchantGrade enchantGrade{};
    int requireMinLevel = 0, requireMaxLevel = 0, minEnchantLevel = 0, maxEnchantLevel = 0, upgradeLevel = 0;
    float passiveRate = 0;
    FIELDS(enchantGrade, requireMinLevel, requireMaxLevel, minEnchantLevel, maxEnchantLevel, upgradeLevel, passiveRate)

    static const data_HunterSkillEnchantInfo* FindByEnchantLevel(int level);
    static const data_HunterSkillEnchantInfo* FindByRequireLevel(int level);
    static float Calculate(int level, float attributeValue);
    static float CalculateSuperSkill(int level, float attributeValue);
};

// What the next level of a super skill costs.
struct data_HunterSuperSkillPriceInfo {
    int curLevel = 0, wEssenceAmount = 0;
    FIELDS(curLevel, wEssenceAmount)

    static double GetSkillEnchantPrice(int curLevel);  // the largest double: not for sale
};

// A skill of the hunter. A super skill's value grows evenly, another one's by its bands.
struct data_SkillInfo {
    int id = 0, conditionId = 0, condition = 0, maxLevel = 0;
    bool isSuper = false;
    std::string skillRes, nameAlias;
    PassiveType passive{};
    std::string title, desc;
    FIELDS(id, conditionId, condition, maxLevel, isSuper, skillRes, nameAlias, passive, title, desc)

    static const data_SkillInfo* Find(PassiveType passive);
    static const data_SkillInfo* FindById(int id);
    static int GetSkillId(PassiveType passive);  // 0 without a row
};

// A costume level: how many ability lines it has, and how likely it is to rise.
struct data_CostumeInfo {
    INNER_ENUM(UpgradeDifficult, None, Normal, Hard, VeryHard)
    INNER_ENUM(Gender, Female, Male)
    INNER_ENUM(ArmorGrade, Normal, Rare)
    INNER_ENUM(GemGrade, green, blue, purple, red, gold)

    int id = 0, level = 0, specQuantity = 0;
    double chance = 0;
    int weaponId = 0;
    bool isPity = false;
    float pityBonus = 0, pityMax = 0;
    std::string profileIcon, title, skinId, color;
    ArmorGrade armorGrade{};
    GemGrade gemGrade{};
    Gender gender{};
    UpgradeDifficult upgradeDifficulty{};
    FIELDS(id, level, specQuantity, chance, weaponId, isPity, pityBonus, pityMax, profileIcon, title, skinId, color,
           armorGrade, gemGrade, gender, upgradeDifficulty)

    static const data_CostumeInfo* Find(int id);
    static const data_CostumeInfo* FindByLevel(int level);

    // After so many changes that did not rank up.
    double RankUpChance(int failures) const {
        return isPity ? std::min(chance + pityBonus * float(failures), double(pityMax)) : chance;
    }
};

// A skin that the hunter can buy, with a bonus for its owner.
struct data_HunterSkinInfo {
    int id = 0, weaponId = 0, addDia = 0;
    PassiveType passive{};
    std::string skinId, profileIcon, productId, iapId, titleAlias, subTitleAlias;
    data_CostumeInfo::Gender gender{};
    bool isDisplay = false;
    int sortKey = 0;
    std::string region;  // where it is shown off
    FIELDS(id, weaponId, addDia, passive, skinId, profileIcon, productId, iapId, titleAlias, subTitleAlias, gender,
           isDisplay, sortKey, region)

    static const data_HunterSkinInfo* Find(int id);
    static const data_HunterSkinInfo* FindByProductId(std::string_view productId);
};
