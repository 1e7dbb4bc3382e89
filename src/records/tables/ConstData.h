/*
 * Holds the game's shared numbers in one plain struct, which other code reads as
 * Tables().constData. Every number starts at 0 and every text empty, so there is no built-in
 * fallback: the row must be filled before anything is computed from it. GetPotenLevel of monsters
 * and weapons, for instance, multiplies by factors from here, and a factor still at 0 would add no
 * levels without any error.
 */
#pragma once
#include "engine/data/Record.h"

// The numbers that the whole game shares: a table of one row.
struct data_ConstData {
    std::string aes;
    double baseGD = 0;
    int buffPrice = 0, buffTime = 0;
    float baseRunSpeed = 0;
    int maxLvCoef = 0, maxLevelArtifact = 0;
    float totalMonsterWeight = 0, totalWeaponWeight = 0, totalPetWeight = 0;
    int maxLevelMonster = 0, maxStage = 0;
    float hpECoeffiBonus = 0;
    int maxStageHpBonus = 0, maxStagePenetration = 0;
    float maxDamageResistance = 0;
    int MaxAbilityPerCostume = 0;
    float AbilityChangeStartRate = 0, AbilityCoefStartRate = 0, AbilityLockBasePrice = 0, AbilityLockPriceCoef = 0;
    // PetCoolTimeBonusPerLevel is the gain of a single level; GetPetDragonSkillCoolTimeBonus
    // multiplies it by the level, capped at 10.
    float defaultAtSpeed = 0, maxAtSpeedMonster = 0, maxAtSpeedHunter = 0, PetCoolTimeBonusPerLevel = 0;
    float petDragonStartRate = 0, petCandyStartRate = 0, potenStone_DropChance = 0;
    // Levels gained per point of potential, one factor for each rating that gains any. With
    // potenLevelSS_Monster at 4, an SS monster of potential 3 fights 12 levels higher. Weapons
    // have factors of their own, so tuning one kind leaves the other alone.
    int potenLevelS_Monster = 0, potenLevelSS_Monster = 0, potenLevelU_Monster = 0, potenLevelS_Weapon = 0;
    int potenLevelSS_Weapon = 0, potenLevelU_Weapon = 0, monsterLab_ExtendMonsterLevel = 0;
    int monsterLab_ExtendPetLevel = 0;
    // These rates play no part in GetPotenLevel, which takes only the whole-number factors above.
    float potenPassiveRate_Monster = 0, potenPassiveRate_Weapon = 0, potenPassiveRate_Attack_Weapon = 0;
    int potenStoneDropAmount = 0;
    float coeffiSuperSkill_At = 0, coeffiSuperSkill_Df = 0, coeffiSuperSkill_Hp = 0, coeffiMonsterSuperSkill_At = 0;
    float coeffiMonsterSuperSkill_Df = 0, coeffiMonsterSuperSkill_Hp = 0, monsterRevive_Melee = 0;
    float monsterRevive_Range = 0;
    int monsterKillReward = 0, eventDropReward = 0, monsterExp = 0, stageExpRate = 0;
    float offlineWave = 0;
    int dungeonCoef = 0, dungeonBossLife = 0, adSpawn = 0, defaultWorldBossBattleCount = 0;
    int maxWorldBossBattleCount = 0;
    std::string adServiceAndroid, adServiceIOS, chatChannel_Qa, chatChannel_Dev, chatChannel_Global;
    std::string url_eggProbability, url_monsterProbability, url_weaponProbability, url_petProbability;
    int rouletteFiveCost = 0, rouletteElevenCost = 0;
    float rouletteDropRate = 0, monsterEggMysteryDropRate = 0;
    // Kept in 64 bits, as an int would end at about 2.1 billion.
    int64_t iosLaunchCelebrationEnd = 0;
    int runeImproveCost = 0;
    float skill02ChanceRate = 0;
    int64_t skipGDPRDate = 0;
    // An int, whereas ZO_LocalTimeAway holds its minits in 64 bits; comparing the two widens this
    // one.
    int MAX_OFFLINE_MINITS = 0;
    // Doubles like the balances, so they can be handed to SpendMoney or SpendWalletMoney without a
    // conversion.
    double CHANGE_NICKNAME_PRICE = 0, WORLD_BOSS_PRICE = 0, MONSTER_LABORATORY_PRICE = 0;
    // Names every member again, in the order of declaration; a new number belongs in both places.
    FIELDS(aes, baseGD, buffPrice, buffTime, baseRunSpeed, maxLvCoef, maxLevelArtifact, totalMonsterWeight,
           totalWeaponWeight, totalPetWeight, maxLevelMonster, maxStage, hpECoeffiBonus, maxStageHpBonus,
           maxStagePenetration, maxDamageResistance, MaxAbilityPerCostume, AbilityChangeStartRate, AbilityCoefStartRate,
           AbilityLockBasePrice, AbilityLockPriceCoef, defaultAtSpeed, maxAtSpeedMonster, maxAtSpeedHunter,
           PetCoolTimeBonusPerLevel, petDragonStartRate, petCandyStartRate, potenStone_DropChance, potenLevelS_Monster,
           potenLevelSS_Monster, potenLevelU_Monster, potenLevelS_Weapon, potenLevelSS_Weapon, potenLevelU_Weapon,
           monsterLab_ExtendMonsterLevel, monsterLab_ExtendPetLevel, potenPassiveRate_Monster, potenPassiveRate_Weapon,
           potenPassiveRate_Attack_Weapon, potenStoneDropAmount, coeffiSuperSkill_At, coeffiSuperSkill_Df,
           coeffiSuperSkill_Hp, coeffiMonsterSuperSkill_At, coeffiMonsterSuperSkill_Df, coeffiMonsterSuperSkill_Hp,
           monsterRevive_Melee, monsterRevive_Range, monsterKillReward, eventDropReward, monsterExp, stageExpRate,
           offlineWave, dungeonCoef, dungeonBossLife, adSpawn, defaultWorldBossBattleCount, maxWorldBossBattleCount,
           adServiceAndroid, adServiceIOS, chatChannel_Qa, chatChannel_Dev, chatChannel_Global, url_eggProbability,
           url_monsterProbability, url_weaponProbability, url_petProbability, rouletteFiveCost, rouletteElevenCost,
           rouletteDropRate, monsterEggMysteryDropRate, iosLaunchCelebrationEnd, runeImproveCost, skill02ChanceRate,
           skipGDPRDate, MAX_OFFLINE_MINITS, CHANGE_NICKNAME_PRICE, WORLD_BOSS_PRICE, MONSTER_LABORATORY_PRICE)

    float GetPetDragonSkillCoolTimeBonus(int level) const;
};
