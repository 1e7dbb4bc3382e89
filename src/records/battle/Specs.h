#pragma once

// What a fighter or an income gets from everything that the player has grown. ZO_BuffManager folds the buckets of
// Buckets.h into these. The kinds of value: a fraction of 0.25 is +25 %, a chance and a share lie in 0..1, and a factor
// multiplies what the fractions made. All fields are 0 in a new record; Reset sets the factors to 1.

struct ZO_Spec_Battle {
    float attackPower = 0, attackSpeed = 0;
    float criticleChance = 0, criticleDamage = 0, superCriticalChance = 0, superCriticalDamage = 0;
    float moveSpeed = 0;  // added to the base run speed
    float defense = 0, hp = 0;
    float ccRegister = 0;     // share of crowd control resisted
    float skillCooltime = 0;  // fraction taken off
    float skillDamageBuff = 0, skill2DamageBuff = 0;
    float monsterBuff_revive = 0;  // chance
    float monsterBuff_shield = 0, monsterBuff_advantagePower = 0, monsterBuff_rangeUp = 0, monsterBuff_multiAttack = 0;
    float block = 0, evade = 0;                         // chances
    float hpVamp = 0;                                   // share of the damage dealt
    float coreAttack = 0, coreDefense = 0, coreHp = 0;  // added to the coefficients of the level formulas
    float soul_AttackPower = 0, soul_AttackSpeed = 0, soul_Defense = 0, soul_Hp = 0;  // from here on: factors
    float event_AttackPower = 0, event_AttackSpeed = 0;

    void Reset();
};

struct ZO_Spec_Money {
    float gold_Stage = 0, monsterStone_Stage = 0, enchantStone_Stage = 0, hunterCoin_Stage = 0;
    float gold_Dungeon = 0, monsterStone_Dungeon = 0, enchantStone_Dungeon = 0, hunterCoin_Dungeon = 0;
    float offlineBonus = 0;
    float soul_Gold = 0, event_MonsterStone = 0, event_Gold = 0, event_Gem = 0;  // factors
    float hunter_skin_Gold = 0, hunter_skin_MonsterStone = 0, hunter_skin_HunterCoin = 0, hunter_skin_EnchantStone = 0;
    float hunter_skin_RouletteDrop = 0;
    float total_mul_Gold = 0, total_mul_MonsterStone = 0, total_mul_HunterCoin = 0, total_mul_EnchantStone = 0;
    float total_mul_RouletteDrop = 0;
    float total_chance_potenStone = 0, total_chance_rouletteDrop = 0, total_chance_eggReward = 0;
    float potenStoneChance = 0;
    float potenStoneAmount = 0;  // a count, 1 after Reset

    void Reset();
};

// The strength of one fighter, made by the level formulas.
struct ZO_MonsterLevelData {
    double hpPoint = 0, attackPoint = 0, defensePoint = 0;
    float penetrationRate = 0;
    float skillBonus = 0, skill02Bonus = 0;  // fractions of skill damage
    float ccChance = 0;                      // percent
};

// One skill hit, as it travels with its damage.
struct ZO_MonsterSkillData {
    int skillEffect = 0;
    float skillCoef = 0;
    float skillChance = 0;    // percent
    float skillDuration = 0;  // seconds
    float animationSpeed = 1;
};

// A pet skill at its present level.
struct ZO_SkillLevelData {
    int skillId = 0, type = 0, skillLevel = 0;
    float coolTime = 40, duration = 0, option2 = 0, option3 = 0, option4 = 0;
};
