/*
 * Holds running totals of bonuses as plain numbers, grouped by origin, so that one origin can be
 * cleared and summed again without touching the others. Reset is the only logic: it overwrites the
 * whole object, so it has to run before values are gathered, or they are lost. Sums restart at 0,
 * which changes nothing when added, and factors at 1, which changes nothing when multiplied. For
 * sums a new object equals a reset one; for factors it does not, so those need a Reset before
 * their first use.
 */
#pragma once

// The bonuses of one source each (weapons, runes, medals, …), as its passives add up. The rows of data_PassiveData
// fill them, ZO_BuffManager owns them. New buckets hold 0 everywhere; where a bucket holds factors, Reset sets them
// to 1.

struct ZO_Buff_HunterSkill {
    float attackPower = 0, defense = 0, hp = 0, attackSpeed = 0, skill01Damage = 0, skill02Damage = 0,
          criticalDamage = 0;
    float penetration = 0, superCriticalChance = 0, superCriticalDamage = 0;
    // The empty braces build a fresh object from the initializers above, so a field added with "=
    // 0" is cleared here without a change to this line.
    void Reset() { *this = {}; }
};

struct ZO_Buff_Weapon {
    float attackBonus = 0, attackSpeedBonus = 0, criticalChanceBonus = 0, criticalDamageBonus = 0,
          skillCoolTimeBonus = 0;
    float skillDamageBonus = 0, defenseBonus = 0, hPBonus = 0, enchantStoneBonus = 0, hPCoreBonus = 0;
    float coreAttack = 0, coreDefense = 0, coreHp = 0, hpVamp = 0, superCriticalDamageBonus = 0;
    void Reset() { *this = {}; }
};

// Income is split by place: a bonus for stages and one for dungeons have separate fields and must
// not be added to each other's.
struct ZO_Buff_CostumeAbility {
    float attackPower = 0, defense = 0, health = 0, skill01Damage = 0, skill01CoolTime = 0, skill02Damage = 0;
    float criticalChance = 0, criticalDamage = 0, attackSpeed = 0, moveSpeed = 0;
    float monsterStone_Stage = 0, gold_Stage = 0, enchantStone_Stage = 0, hunterCoin_Stage = 0;
    float monsterStone_Dungeon = 0, gold_Dungeon = 0, enchantStone_Dungeon = 0, hunterCoin_Dungeon = 0;
    void Reset() { *this = {}; }
};

struct ZO_Buff_RuneAbility {
    float attackPower = 0, defense = 0, hp = 0, attackSpeed = 0, skillDamage = 0, criticalDamage = 0;
    float superCriticalChance = 0, superCriticalDamage = 0, coreAtk = 0, coreDef = 0, coreHp = 0, evade = 0, block = 0;
    void Reset() { *this = {}; }
};

struct ZO_Buff_Hunter_Skin {
    float hunter_skin_gold = 0, hunter_skin_monsterStone = 0, hunter_skin_enchantStone = 0, hunter_skin_hunterCoin = 0;
    float hunter_skin_offlineBonus = 0, hunter_skin_rouletteDrop = 0;
    // The ones are matched to the fields by position, six for six. A seventh field would compile
    // without a seventh 1 but fall back to its initializer 0, and a factor of 0 wipes out the
    // income it multiplies.
    void Reset() { *this = {1, 1, 1, 1, 1, 1}; }
};

struct ZO_Buff_Artifact {
    float monsterStoneBonusStage = 0, goldBonusStage = 0, enchantStoneBonusStage = 0, hunterCoinBonusStage = 0;
    float monsterStoneBonusDungeon = 0, goldBonusDungeon = 0, enchantStoneBonusDungeon = 0, hunterCoinBonusDungeon = 0;
    float dungeonAddTime = 0;  // seconds
    float criticalChance = 0, criticalDamage = 0, hunterSkillCollTime = 0, monsterSkillCollTime = 0, skillDamage = 0;
    float skill02Damage = 0, attack = 0, defence = 0, hp = 0, attackSpeed = 0, moveSpeed = 0, offlineBonus = 0;
    float monsterSkillDamage = 0, hunterExpBonus = 0, superCriticalChance = 0, superCriticalDamage = 0;
    void Reset() { *this = {}; }
};

struct ZO_Buff_DeckCollection {
    float deck_Attack = 0, deck_Defense = 0, deck_Health = 0, deck_CriticalDamage = 0, deck_CriticalChance = 0;
    // Gold has a field for stages and one for dungeons, monster stones only one for stages.
    float deck_AttackSpeed = 0, deck_GoldBonusStage = 0, deck_GoldBonusDungeon = 0, deck_MonsterStoneStage = 0;
    // A whole number among fractions; Reset clears it with them, so it has to be counted again
    // after each Reset.
    int collectionCount = 0;
    void Reset() { *this = {}; }
};

struct ZO_Buff_Monster {
    float monsterStoneBonus = 0, monsterGold = 0, monsterAttack = 0, monsterHealth = 0, monsterDefense = 0;
    float monsterSuperCriticalDamage = 0;
    void Reset() { *this = {}; }
};

struct ZO_Buff_MonsterSkill {
    float skillBuff_Attack = 0, skillBuff_AttackSpeed = 0, skillBuff_MoveSpeed = 0, skillBuff_Defense = 0,
          skillBuff_Hp = 0;
    void Reset() { *this = {}; }
};

struct ZO_Buff_Medal {
    float medal_monsterAttack = 0, medal_monsterHealth = 0, medal_monsterDefense = 0, medal_monsterStoneBonus = 0;
    void Reset() { *this = {}; }
};

struct ZO_Buff_Soul {
    float soul_AttackPower = 0, soul_AttackSpeed = 0, soul_Defense = 0, soul_Health = 0, soul_Gold = 0;
    // One 1 for each of the five factors, in the order of declaration; a new field needs its own,
    // or it resets to 0.
    void Reset() { *this = {1, 1, 1, 1, 1}; }
};

struct ZO_Buff_Diploma {
    float monsterStone_Stage = 0, gold_Stage = 0;
    void Reset() { *this = {}; }
};

// All six fields are factors. Without a Reset they are 0, and a gain of 200 times 0 is 0 instead
// of 200.
struct ZO_Buff_Event {
    float event_MonsterStone = 0, event_AttackSpeed = 0, event_AttackPower = 0, event_Gold = 0, event_PotenStone = 0;
    float event_GemCoin = 0;
    void Reset() { *this = {1, 1, 1, 1, 1, 1}; }
};

struct ZO_Buff_WorldBoss_Skill {
    float worldBossSkill_AttackSpeed = 0, worldBossSkill_CCRegister = 0, worldBossSkill_MoveSpeed = 0;
    void Reset() { *this = {}; }
};

// The one bucket that strengthens the other side.
struct ZO_Buff_WorldBoss {
    float worldBoss_Attack = 0, worldBoss_Defense = 0, worldBoss_AttackSpeed = 0, worldBoss_SkillDamage = 0;
    float worldBoss_Penetration = 0, worldBoss_ccRegister = 0, worldBoss_RangeDealRegister = 0,
          worldBoss_MeleeDealRegister = 0;
    float worldBoss_HunterDealRegister = 0, worldBoss_SpawnMonster = 0, worldBoss_ccChance = 0;
    void Reset() { *this = {}; }
};

// One set of bonuses for a single fighting role; ZO_Buff_MonsterLab holds it three times, so a
// field added here exists for every role.
struct ZO_Buff_MonsterLabMonster {
    float monsterLab_attack = 0, monsterLab_defense = 0, monsterLab_hp = 0, monsterLab_skillDamageUp = 0,
          monsterLab_evade = 0;
    float monsterLab_revive = 0, monsterLab_Shield = 0, monsterLab_multiAttack = 0, monsterLab_rangeUp = 0;
    float monsterLab_AbsoluteEvade = 0;
    void Reset() { *this = {}; }
};

struct ZO_Buff_MonsterLabCommon {
    float monsterLab_advantagePower = 0, monsterLab_expandMonsterLevel = 0, monsterLab_expandPetLevel = 0;
    float monsterLab_monsterCriticalDamage = 0, monsterLab_monsterCriticalChance = 0;
    float monsterLab_monsterSuperCriticalDamage = 0, monsterLab_monsterSuperCriticalChance = 0;
    float monsterLab_monsterSkillCoolTime = 0;
    void Reset() { *this = {}; }
};

struct ZO_Buff_MonsterLab {
    ZO_Buff_MonsterLabMonster melee, range, tanker;
    ZO_Buff_MonsterLabCommon common;
    // Assigning the outer object also rebuilds the three roles and the common part from their own
    // initializers, so their Resets need not be called.
    void Reset() { *this = {}; }
};
