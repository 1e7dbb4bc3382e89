/*
 * Defines the rows of the monster tables, which refer to each other by ids and enums and not by
 * pointers. A monster's rating leads to its level data, its potential cost and the eggs that can
 * give it. PassiveType is the common currency of bonuses: monsters, laboratory nodes, pet skills,
 * decks and medals each name one. The static methods search the shared tables, while the Calc
 * methods work out the values of one pet skill row at a given level.
 */
#pragma once
#include "records/tables/Items.h"
#include "records/tables/Passives.h"
#include "records/tables/Potential.h"

// One kind of monster: collectable, enemy, boss, pet, or the hunter (6401).
struct data_MonsterInfo {
    // Holds more than the grades C to U: the hunter, the bosses and the pets have values of their
    // own after U. A test such as "at least S" by number would therefore let those in too.
    INNER_ENUM(Rating, None, C, B, A, S, SS, U, Hunter, HunterMonster, DungeonBoss, WorldBoss, Pet_C, Pet_B, Pet_A,
               Pet_S, Pet_SS)
    INNER_ENUM(SkillType, No, Attack, Attack_Physic, Attack_Thrower, Attack_Explosion, Attack_BigBlast, Attack_Flash,
               Attack_Shoot, Buff)
    INNER_ENUM(SkillEffect, No, Burning, Freze, Shocking, Flash, ArmorBreak, Stun, MultiAttack, Strike, ABuff, AStrike,
               Pet_Stun, Pet_Heal, Pet_AdvantagePower, Pet_InvincibleMeleeDealer, Pet_AttackSpeedUp,
               Pet_AttackPowerMeleeDealer, Pet_EvadeTanker, Pet_CriticalAttack, Pet_TheftMonsterStone, Pet_TheftGold,
               WorldBossSkill_JudgmentSpear, WorldBossSkill_MonmoBlessing, WorldBossSkill_CoverFire,
               WorldBossSkill_MonmoWind, WorldBossSkill_StrongWill, WorldBossSkill_WindShoes, WorldBossSkill_WaveCircle,
               WorldBossSkill_WeaknessDetection)
    INNER_ENUM(WeaponType, No, Melee, Range)
    INNER_ENUM(TribeType, None, Prime, Life, Dark, Hunter, Pet)
    INNER_ENUM(Role, MIN1, MIN2, MIN3, SDD1, SDD2, SDD3, MDD1, MDD2, MDD3, AD1, AD2, AD3, STK1, STK2, STK3, MTK1, MTK2,
               MTK3, LEGENDARY, BOSS, HUNTER, DUNGON_BOSS, NOT_USE, PET)
    INNER_ENUM(TeamRole, No, MainTanker, MeleeDealer, RangeDealer, ALL)
    INNER_ENUM(AttackAttribue, Normal, Fire, Ice, Poison, Ground, Electric, Steel)

    int monsterId = 0;
    std::string monsterRes;
    TribeType tribe{};
    Role role{};
    Rating rating{};
    PassiveType passive{};
    TeamRole teamRole{};
    WeaponType weaponType{};
    int improve = 0, star = 0;
    float weight = 0;
    int essence = 0;
    // The level data has columns of the same names, but there they belong to a rating and a team,
    // and here to a single monster.
    float apCoeffi = 0, arCoeffi = 0, hpCoeffi = 0, apECoeffi = 0, arECoeffi = 0, hpECoeffi = 0;
    int skillId = 0;
    float skillCoef = 0, skillDamageCoef = 0;
    int skillChargeCount = 0;
    SkillType skillType{};
    // A monster can have two effects; the second stays at No when it is not set.
    SkillEffect skillEffect{}, skillEffectSecond{};
    PassiveType buffType{};
    float ccRegister = 0, speed = 0, walkAni = 0, dashAni = 0, radiusCheck = 0;
    float skillDuration = 0, skillAnimation = 0, skillCoolTime = 0, konckBack = 0;
    int posKey = 0;
    AttackAttribue attackAttribe{};
    std::string skillAlias, skillCCAlias, skillCCRes, skillSecondAlias, nameAlias;
    std::string skillSfx, skill2Sfx, attackSfx, hitSfx;
    std::string bulletAttack01, bulletAttack02, bulletSkill01, hitEffect;
    FIELDS(monsterId, monsterRes, tribe, role, rating, passive, teamRole, weaponType, improve, star, weight, essence,
           apCoeffi, arCoeffi, hpCoeffi, apECoeffi, arECoeffi, hpECoeffi, skillId, skillCoef, skillDamageCoef,
           skillChargeCount, skillType, skillEffect, skillEffectSecond, buffType, ccRegister, speed, walkAni, dashAni,
           radiusCheck, skillDuration, skillAnimation, skillCoolTime, konckBack, posKey, attackAttribe, skillAlias,
           skillCCAlias, skillCCRes, skillSecondAlias, nameAlias, skillSfx, skill2Sfx, attackSfx, hitSfx,
           bulletAttack01, bulletAttack02, bulletSkill01, hitEffect)

    static const data_MonsterInfo* Find(int monsterId);
    static const data_MonsterInfo* FindByTribe(TribeType tribe, Role role);
    static std::vector<int> FindAllByRating(Rating rating);
    static std::vector<int> FindBySAndSSRating();
};

// The strength of a rating at level 1 and its growth, for wild monsters and for the hunter's team.
struct data_MonsterLevelData {
    // Wild is the zero value, so a row that does not set its team counts as wild.
    INNER_ENUM(Team, Wild, Hunter)

    data_MonsterInfo::Rating rating{};
    // Forms the key together with the rating, as a rating can have a row for each team.
    Team team{};
    float globalAp = 0, globalAr = 0, globalHp = 0, apCoeffi = 0, apECoeffi = 0, arCoeffi = 0, skCoeffi = 0,
          arECoeffi = 0;
    float hpCoeffi = 0, hpECoeffi = 0, skECoeffi = 0, baseHp = 0, baseAp = 0, multiplyHp = 0;
    FIELDS(rating, team, globalAp, globalAr, globalHp, apCoeffi, apECoeffi, arCoeffi, skCoeffi, arECoeffi, hpCoeffi,
           hpECoeffi, skECoeffi, baseHp, baseAp, multiplyHp)

    static const data_MonsterLevelData* Find(data_MonsterInfo::Rating rating, Team team);
    static const data_MonsterLevelData* Find(data_MonsterInfo::Rating rating);
};

// A band of monster levels, and how much a monster's passive gains in it per level.
struct data_MonsterEnchantInfo {
    // Reaches up to U, where the hunter's skill grades end at SS. MAX is thus 7 here and 6 there,
    // so the numbers of one enum's end must not be used for the other.
    INNER_ENUM(EnchantGrade, No, C, B, A, S, SS, U, MAX)

    EnchantGrade grade{};
    // The band runs from requireLevel to maxLevel, both included. Bands should meet without a gap,
    // because a level between two of them has no row.
    int requireLevel = 0, maxLevel = 0;
    float upgradeLevel = 0, passiveRate = 0;
    FIELDS(grade, requireLevel, maxLevel, upgradeLevel, passiveRate)

    static const data_MonsterEnchantInfo* Find(int enchantLevel);
    // The argument's type picks the search: an int is taken as a level, an EnchantGrade as a
    // grade. Casting a grade to int would compile and look for a level.
    static const data_MonsterEnchantInfo* Find(EnchantGrade grade);
    // Takes the level as a float and passes it on without rounding, unlike the skill's Calculate,
    // which starts from a whole level.
    static float CalculatePassive(float enchantLevel, float passiveValue);
    static float CalculateForMonsterPoten(int potenLevel, float passiveValue);
};

// A band of monster skill levels, and the monster level that opens it.
struct data_MonsterSkillEnchantInfo {
    INNER_ENUM(EnchantGrade, No, C, B, A, S, SS, U, MAX)

    EnchantGrade enchantGrade{};
    // A row holds two ranges on different scales: the require pair is in monster levels, the
    // enchant pair in skill levels. In a row with 100 to 199 and 11 to 20, monster level 150 and
    // skill level 15 both lead to the same band.
    int requireMinLevel = 0, requireMaxLevel = 0, minEnchantLevel = 0, maxEnchantLevel = 0, upgradeLevel = 0;
    float passiveRate = 0;
    FIELDS(enchantGrade, requireMinLevel, requireMaxLevel, minEnchantLevel, maxEnchantLevel, upgradeLevel, passiveRate)

    static const data_MonsterSkillEnchantInfo* FindByEnchantLevel(int level);
    static const data_MonsterSkillEnchantInfo* FindByRequireLevel(int level);
    // The level is that of the skill; the result is cut to five decimals.
    static float Calculate(int level, float attributeValue);
};

// What the next potential step of a monster costs, by its rating.
struct data_MonsterPotenInfo : PotenStep {
    // Compares with curLevel, which comes from PotenStep along with the costs, so this type adds
    // no columns of its own.
    static const data_MonsterPotenInfo* Find(int potenLevel);
    // None after the last step, and for a rating without potential.
    static std::optional<PotenCost> FindCost(data_MonsterInfo::Rating rating, int stepsTaken);
};

// A node of the laboratory: what it raises, for whom, and what has to be reached first.
struct data_monsterLapInfo {
    // The type groups the nodes. Finding by type gives just the first node of a group; FindAll
    // gives the whole group.
    INNER_ENUM(Type, Melee, Range, Tanker, Common)
    INNER_ENUM(SubConditionType, None, Stage, HunterSkill)
    INNER_ENUM(Category, Attack, Defence, Health, SkillDamageUp, Evade, Revive, Shield, MultiAttack, RangeUp,
               AbsoluteEvade, AdvantagePower, ExpandMonsterLevel, ExpandPetLevel, MonsterCriticalDamage,
               MonsterCriticalChance, MonsterSuperCriticalDamage, MonsterSuperCriticalChance, MonsterSkillCoolTime)

    Category category{};
    // None is the default, for a node that has no second condition.
    SubConditionType subConditionType{};
    // Only id serves as a key. Searching by index is not offered, and an index passed to Find
    // would be taken for an id.
    int index = 0, id = 0;
    bool isReset = false, isCalcRate = false;
    int condition = 0, subCondition = 0, subConditionId = 0, maxLevel = 0, price = 0;
    Type type{};
    PassiveType passive{};
    std::string iconRes, nameAlias, descAlias;
    FIELDS(category, subConditionType, index, id, isReset, isCalcRate, condition, subCondition, subConditionId,
           maxLevel, price, type, passive, iconRes, nameAlias, descAlias)

    static const data_monsterLapInfo* Find(Type type);
    static const data_monsterLapInfo* Find(int id);
    // Adds to the list and leaves what is already in it, so clear it first if you want one type
    // alone.
    static void FindAll(Type type, std::vector<const data_monsterLapInfo*>& list);
};

// What it takes to call an U monster.
struct data_MonsterAdventInfo {
    // The id is that of the monster to be called, and Find compares it with a monster id.
    int id = 0, soulStoneAmount = 0, monsterEssenceAmount = 0, specialItemAmount = 0;
    // This is a second monster id, apart from the one above; none of the lookups search by it.
    int conditionMonsterId = 0, conditionMonsterLevel = 0, conditionMonsterPoten = 0;
    bool versionLock = false;
    // Goes with specialItemAmount, and is None unless the row sets it.
    ItemType specialItemType{};
    data_MonsterInfo::TribeType tribe{};
    FIELDS(id, soulStoneAmount, monsterEssenceAmount, specialItemAmount, conditionMonsterId, conditionMonsterLevel,
           conditionMonsterPoten, versionLock, specialItemType, tribe)

    static const data_MonsterAdventInfo* Find(int monsterId);
    // Appends like the laboratory's FindAll, and leaves out monsters of other tribes.
    static void FindAll(data_MonsterInfo::TribeType tribe, std::vector<const data_MonsterAdventInfo*>& list);
};

// A skill of the pet dragon.
struct data_PetSkillInfo {
    // Three numbers that are easily mixed up: Find takes the id, FindByIndex the index, and no
    // lookup here takes the monster's. All are ints, so the compiler does not notice a wrong one.
    int index = 0, monsterId = 0, id = 0;
    PassiveType passive{};
    data_MonsterInfo::SkillEffect skillEffect{};
    data_MonsterInfo::TeamRole targetRole{};
    bool isBuff = false, multiTarget = false;
    // The cool time is the one at level 1; CalcCooltime shortens it by a share that is the same
    // for every pet skill and comes from the constants.
    float animationSpeed = 0, effectPlayTime = 0, coolTime = 0;
    // Each base value holds at level 1, and its PerLevel partner is added once for each level
    // above that.
    float baseOption1 = 0, baseOption1PerLevel = 0, baseOption2 = 0, baseOption2PerLevel = 0;
    float baseOption3 = 0, baseOption3PerLevel = 0, baseOption4 = 0, baseOption4PerLevel = 0;
    bool selfEffect = false;
    std::string skillRes, targetLayer, nameAlias, descAlias;
    int descType = 0;
    FIELDS(index, monsterId, id, passive, skillEffect, targetRole, isBuff, multiTarget, animationSpeed, effectPlayTime,
           coolTime, baseOption1, baseOption1PerLevel, baseOption2, baseOption2PerLevel, baseOption3,
           baseOption3PerLevel, baseOption4, baseOption4PerLevel, selfEffect, skillRes, targetLayer, nameAlias,
           descAlias, descType)

    static const data_PetSkillInfo* Find(int id);
    static const data_PetSkillInfo* Find(PassiveType passive);
    static const data_PetSkillInfo* FindByIndex(int index);

    // A level of 0 or less gives the same result as level 1, here and in the other Calc methods.
    float CalcCooltime(int lv) const;
    float CalcDuration(int lv) const;
    float CalcOption2(int lv) const;
    float CalcOption3(int lv) const;
    float CalcOption4(int lv) const;
};

// How likely the pet draw gives a pet.
struct data_PetWeightInfo {
    int id = 0;
    data_MonsterInfo::Rating rating{};
    float weight = 0;
    FIELDS(id, rating, weight)
};

// How likely an egg gives a rating.
struct data_EggWeightInfo {
    // The names differ from those of ItemType, which has MonsterEggLegend where this has
    // Legendary, so the itemType column has to link the two.
    INNER_ENUM(EggType, No, Mystery, Rare, Legendary, Wonder, God)

    ItemType itemType{};
    EggType eggType{};
    // The egg settles a rating and not a monster; FindAllByRating gives the ids that have it.
    data_MonsterInfo::Rating rating{};
    // Means something only beside the weights of the other rows with the same egg type.
    float weight = 0;
    int id = 0;
    FIELDS(itemType, eggType, rating, weight, id)

    static std::vector<const data_EggWeightInfo*> Find(EggType eggType);  // empty without a row
};

// Monsters that give a bonus for good once they have all reached a level.
struct data_DeckCollectInfo {
    // No value stands for "no deck". Zero is Deck_MirroWel, so a row without a deckType would be
    // found as that deck.
    INNER_ENUM(Type, Deck_MirroWel, Deck_Fighter, Deck_ForestKeeper, Deck_Bulk, Deck_DarkKid, Deck_BoneBrother,
               Deck_ILoveBlue, Deck_WeaponShuttle, Deck_ILikeStudy, Deck_StoneOfStone, Deck_HardPunch,
               Deck_SuperSoundAttack, Deck_Raptor, Deck_WeAreAlike, Deck_IHateCold, Deck_Infamous, Deck_ILikeDark,
               Deck_3Magma, Deck_GrowGolem, Deck_hairy, Deck_BigBrother, DecK_HuntingMaster, Deck_StartHunting,
               Deck_MyBrother, Deck_WeAreSolid, Deck_Killer, Deck_FightFavorite, Deck_3Soldier, Deck_CarefulNeck,
               Deck_FasterLight, Deck_3Boss, Deck_ForestGuardian, Deck_NotFit, Deck_Poison, Deck_BigBoss, Deck_Silver,
               Deck_MedalList, Deck_Winner, Deck_SkyMiracle, Max)

    Type deckType{};
    PassiveType passive{};
    // One level for the whole deck: each monster of monsterList has to reach it.
    int condition = 0;
    std::vector<int> monsterList;
    std::string nameAlias;
    FIELDS(deckType, passive, condition, monsterList, nameAlias)

    static const data_DeckCollectInfo* Find(Type deckType);
};

// A medal, earned with the number of monsters of each rating.
struct data_MedalInfo {
    // The values trail the names by one: Grade1 is 0, Grade15 is 14, and MAX is 15, the number of
    // medals. Take care when turning a number into a medal.
    INNER_ENUM(MedalType, Grade1, Grade2, Grade3, Grade4, Grade5, Grade6, Grade7, Grade8, Grade9, Grade10, Grade11,
               Grade12, Grade13, Grade14, Grade15, MAX)
    INNER_ENUM(MedalGrade, No, Bronze, Silver, Gold, Max)

    int grade = 0;
    MedalType id{};
    // One count for each rating from C to SS. There is none for U, so U monsters have no condition
    // of their own.
    int conditionC = 0, conditionB = 0, conditionA = 0, conditionS = 0, conditionSS = 0;
    PassiveType passive{};
    MedalGrade medalGrade{};
    std::string nameAlias, passiveAlias, res;
    FIELDS(grade, id, conditionC, conditionB, conditionA, conditionS, conditionSS, passive, medalGrade, nameAlias,
           passiveAlias, res)

    static const data_MedalInfo* Find(MedalType id);
};

// How far a kind of level can go: as a rule, and with everything that extends it.
struct data_MaxLevelInfo {
    // PetDragon is the zero value, so an unset row would pass for the limit of the pet dragon.
    INNER_ENUM(Contetns, PetDragon, MonsterLevel, HunterSuperSkill, HunterSkill)

    Contetns contents{};
    // Here defaultMaxLevel is the starting limit and maxLevel_v1 the ceiling that extensions
    // cannot pass.
    int defaultMaxLevel = 0, maxLevel_v1 = 0, price_v1 = 0;
    FIELDS(contents, defaultMaxLevel, maxLevel_v1, price_v1)

    static const data_MaxLevelInfo* Find(Contetns contents);
    // Drops the fraction of levels before adding. With a default of 100 and a ceiling of 120, 10.9
    // gives 110, and 25.9 makes 125 and is cut to 120.
    int RaisedBy(float levels) const { return std::min(defaultMaxLevel + int(levels), maxLevel_v1); }
};
