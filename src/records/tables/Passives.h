/*
 * Declares the row type that ties a kind of passive to its numbers, and the functions that turn it
 * into buffs. A caller finds a row by its passive or buff id, then calls the function for the
 * source that owns it, handing over the level and the bucket to fill. The functions are const and
 * leave the row as it is, so one row can serve many owners, and the results gather in the buckets.
 * Who calls has to know whether a bucket is added to, overwritten or multiplied.
 */
#pragma once
#include "engine/data/Record.h"

// The functions take these by reference only, so their names are enough here. Code that makes a
// bucket or reads from it needs the full definition.
struct data_monsterLapInfo;
struct data_RuneInfo;
struct data_SkillInfo;
struct ZO_Buff_Artifact;
struct ZO_Buff_DeckCollection;
struct ZO_Buff_Diploma;
struct ZO_Buff_Event;
struct ZO_Buff_Hunter_Skin;
struct ZO_Buff_HunterSkill;
struct ZO_Buff_Medal;
struct ZO_Buff_Monster;
struct ZO_Buff_MonsterLabCommon;
struct ZO_Buff_MonsterLabMonster;
struct ZO_Buff_MonsterSkill;
struct ZO_Buff_RuneAbility;
struct ZO_Buff_Soul;
struct ZO_Buff_Weapon;

// What a weapon, monster, skill, rune or medal is good for: a value, and the kind of thing it raises.
// The Calculate functions fold a passive into the buff bucket of its source; a passive that a source doesn't know
// changes nothing.
struct data_PassiveData {
    // The order carries meaning, so don't sort it or insert freely. CalculateForRune takes
    // everything from Rune_Prime01 on as prime, and CalculateForMedal counts places from
    // medal_Mirrowell up to medal_Hadam to choose a field. A medal put in the middle would shift
    // what the ones after it raise, and one added after medal_Hadam is ignored until the range
    // check knows it. FindByBuffId also casts plain numbers to this type, so moving an entry
    // changes which passive an id means.
    INNER_ENUM(PassiveType, No, Monster_MonsterStoneBonus, Monster_MonsterGold, Monster_MonsterAttackBonus,
               Monster_MonsterDefenseBonus, Monster_MonsterHealthBonus, Monster_SkillEnchant, Monster_Skill02Enchant,
               Monster_SkillPenetrationU, Monster_SuperCriticalDamageBonusU, Monster_SkillPenetration,
               Monster_SkillCrowdControl, Weapon_AttackBonus_C, Weapon_AttackBonus_B, Weapon_AttackBonus_A,
               Weapon_AttackBonus_S, Weapon_AttackBonus_SS, Weapon_AttackBonus_U, Weapon_AttackBonus,
               Weapon_AttackSpeedBonus, Weapon_CriticalChanceBonus, Weapon_CriticalDamageBonus,
               Weapon_SkillCoolTimeBonus, Weapon_SkillDamageBonus, Weapon_DefenseBonus, Weapon_HPBonus,
               Weapon_EnchantStoneBonus, Weapon_SuperCriticalDamageBonus_U, Weapon_HPVamp_U, Weapon_Core_AttackBonus,
               Weapon_Core_DefenseBonus, Weapon_Core_HpBonus, Artifact_MonsterStoneBonusStage, Artifact_GoldBonusStage,
               Artifact_EnchantStoneBonusStage, Artifact_HunterCoinBonusStage, Artifact_MonsterStoneBonusDungeon,
               Artifact_GoldBonusDungeon, Artifact_EnchantStoneBonusDungeon, Artifact_HunterCoinBonusDungeon,
               Artifact_DungeonAddTime, Artifact_CriticalChance, Artifact_CriticalDamage, Artifact_HunterSkillCollTime,
               Artifact_MonsterSkillCollTime, Artifact_SkillDamage, Artifact_Attack, Artifact_Defence, Artifact_Hp,
               Artifact_AttackSpeed, Artifact_MoveSpeed, Artifact_Skill02Damage, Artifact_OffineBonus,
               Artifact_MonsterSkillDamage, Artifact_MonsterSuperAttack, Artifact_MonsterSuperDefence,
               Artifact_MonsterSuperHealth, Artifact_HunterExpBonus, Artifact_SuperCriticalChance,
               Artifact_SuperCriticalDamage, Hunter_AttackPower, Hunter_Defense, Hunter_Hp, Skill_AttackSpeed,
               Skill_Penetration, Skill_Arousal, Skill_Skill01Damage, Skill_DragonBreath, Skill_CriticalDamage,
               Skill_Meditation, Skill_Strength, Skill_Immortal, Skill_Faith, Skill_Radiance, Event_AttackSpeed,
               Event_Attack, Event_MonsterStone, Event_GoldCoin, Event_PotenStone, Event_GemCoin, SkillBuff_Attack,
               SkillBuff_AttackSpeed, SkillBuff_MoveSpeed, SkillBuff_Defense, SkillBuff_Hp, Pet_TheftGold,
               Pet_TheftMonsterStone, Pet_CriticalAttack, Pet_EvadeTanker, Pet_AttackPowerMeleeDealer,
               Pet_AttackSpeedUp, Pet_InvincibleMeleeDealer, Pet_AdvantagePower, Pet_Heal, Pet_Stun, Ab_AttackPower,
               Ab_Defense, Ab_Health, Ab_Skill01Damage, Ab_Skill01CoolTime, Ab_Skill02Damage, Ab_CriticalChance,
               Ab_CriticalDamage, Ab_AttackSpeed, Ab_MoveSpeed, Ab_MonsterStone_Stage, Ab_Gold_Stage,
               Ab_EnchantStone_Stage, Ab_HunterCoin_Stage, Ab_MonsterStone_Dungeon, Ab_Gold_Dungeon,
               Ab_EnchantStone_Dungeon, Ab_HunterCoin_Dungeon, HunterSkinBuff_Chrismas_01, HunterSkinBuff_Chrismas_02,
               HunterSkinBuff_Tiger_01, HunterSkinBuff_Tiger_02, HunterSkinBuff_Fox, HunterSkinBuff_Bear,
               HunterSkinBuff_Summer_01, HunterSkinBuff_Summer_02, Rune_AttackPower, Rune_AttackSpeed, Rune_Hp,
               Rune_Defense, Rune_MonsterSkillDamage, Rune_CriticalDamage, Rune_Prime01, Rune_Prime02, Rune_Prime03,
               Rune_Prime04, Rune_Prime05, Rune_Prime06, Rune_Prime07, Rune_Prime08, Rune_Prime09, Rune_Prime10,
               Rune_Prime11, Rune_Prime12, Rune_Prime13, Rune_Prime14, Rune_Prime15, Rune_Prime16, Rune_Prime17,
               Rune_Prime18, Rune_Prime19, Rune_Prime20, Rune_Prime21, Soul_Mirrowel_AttackPower,
               Soul_Mirrowel_AttackSpeed, Soul_Mirrowel_Health, Soul_Mirrowel_Gold, Soul_Mirrowel_Infinity,
               Soul_King_Battle, Soul_BlueDragon_Battle, Soul_FireDragon_Battle, Soul_Diploma, Soul_HotTime,
               Soul_PotenStone1, Soul_PotenStone2, MainFever, Deck_Silver, Deck_3Boss, Deck_3Soldier, Deck_hairy,
               Deck_SuperSoundAttack, Deck_WeaponShuttle, Deck_Fighter, Deck_Winner, Deck_Poison, Deck_MyBrother,
               Deck_Killer, Deck_ILikeDark, Deck_ILikeStudy, Deck_SkyMiracle, Deck_ForestGuardian, Deck_WeAreSolid,
               Deck_3Magma, Deck_Bulk, Deck_StoneOfStone, Deck_BigBoss, Deck_NotFit, Deck_BigBrother, Deck_IHateCold,
               Deck_Raptor, Deck_ForestKeeper, Deck_MedalList, Deck_FasterLight, Deck_MirroWel, Deck_StartHunting,
               Deck_WeAreAlike, Deck_BoneBrother, Deck_CarefulNeck, Deck_FightFavorite, Deck_Infamous, Deck_HardPunch,
               Deck_DarkKid, Deck_GrowGolem, DecK_HuntingMaster, Deck_ILoveBlue, medal_Mirrowell, medal_Block,
               medal_BigFoot, medal_RabbitBat, medal_IceWolf, medal_CursBook, medal_ThunderWolf, medal_DarkDino,
               medal_RockDragon, medal_LizardMan, medal_Jaero, medal_Rygon, medal_Anus, medal_Hadam,
               WorldBossSkill_JudgmentSpear, WorldBossSkill_MonmoBlessing, WorldBossSkill_CoverFire,
               WorldBossSkill_MonmoWind, WorldBossSkill_StrongWill, WorldBossSkill_WindShoes, WorldBossSkill_WaveCircle,
               WorldBossSkill_WeaknessDetection, WB_buff_Attack, WB_buff_Defense, WB_buff_AttackSpeed,
               WB_buff_SkillDamage, WB_buff_Penetration, WB_buff_CC, WB_buff_RangeDamageDown, WB_buff_MeleeDamageDown,
               WB_buff_HunterDamageDown, Product_PotenStoneAmount, GDEnchantedStone, GDGold, GDChance, GDMonsterStone,
               LAB_Melee_Attack, LAB_Melee_Defence, LAB_Melee_Health, LAB_Melee_SkillDamageUp, LAB_Melee_Evade,
               LAB_Melee_Revive, LAB_Melee_MultiAttack, LAB_Range_Attack, LAB_Range_Defence, LAB_Range_Health,
               LAB_Range_SkillDamageUp, LAB_Range_Evade, LAB_Range_Revive, LAB_Range_RangeUp, LAB_Tanker_Attack,
               LAB_Tanker_Defence, LAB_Tanker_Health, LAB_Tanker_SkillDamageUp, LAB_Tanker_Shield,
               LAB_Tanker_AbsoluteEvade, LAB_ETC_AdvantagePower, LAB_ETC_ExpandMonsterLevel, LAB_ETC_ExpandPetLevel,
               LAB_ETC_MonsterCriticalDamage, LAB_ETC_MonsterCriticalChance, LAB_ETC_MonsterSuperCriticalDamage,
               LAB_ETC_MonsterSuperCriticalChance, LAB_ETC_MonsterSkillCoolTime)

    PassiveType attribute{};
    // attributeValue is the gain per level in the straight-line formulas, the whole amount for
    // medals, decks and diplomas, and a factor for souls and hunter skins. baseValue is a fixed
    // start that only the buff skill, crowd control and second skill chance formulas use.
    float baseValue = 0, attributeValue = 0;
    int validTime = 0;
    std::string alias, res;
    FIELDS(attribute, baseValue, attributeValue, validTime, alias, res)

    static const data_PassiveData* Find(PassiveType passive);
    // Gives null for id 0, so check the result before using it.
    static const data_PassiveData* FindByBuffId(int buffId);
    static float ValueOf(PassiveType passive);  // its attributeValue; 0: it has no row

    // Gives the number alone, while the overload further down adds the same number to a bucket.
    float CalculateForMonsterBuffSkill(float enchantLevel) const;
    float CalculateCrowdControl(int enchantLevel) const;
    float CalculateSkill02Chance(int enchantLevel) const;
    // curLevel is meant to run from 0, which gives 0, to node.maxLevel; above that the result goes
    // on growing past the full value.
    float CalcRateMonsterLaboratory(int curLevel, const data_monsterLapInfo& node) const;

    // Adds to the bucket, so start from a fresh one when a weapon changes; a second call for the
    // same weapon would count it twice. The poten function below adds its part separately, and
    // either may run first.
    void CalculateForWeapon(float level, float coef, ZO_Buff_Weapon& buff) const;
    void CalculateForWeaponPoten(int potenLevel, ZO_Buff_Weapon& buff) const;
    // What those two add up to, for screens.
    float WeaponBonus(int level, int potenLevel, float coef) const;
    // Adds up in the same way, with the poten part in a call of its own for the few passives that
    // have one.
    void CalculateForMonster(float enchantLevel, ZO_Buff_Monster& buff) const;
    void CalculateForMonsterPoten(int potenLevel, ZO_Buff_Monster& buff) const;
    // Overwrites its fields, so it may be called again on the same bucket after the skill gains a
    // level.
    void CalculateForHunterSkill(int level, const data_SkillInfo& skill, ZO_Buff_HunterSkill& buff) const;
    void CalculateForArtifact(int level, ZO_Buff_Artifact& buff) const;
    // Adds one rune's share. Call it once for each rune, since a repeated call stacks.
    void CalculateForRune(int level, const data_RuneInfo& rune, ZO_Buff_RuneAbility& buff) const;
    // Adds attributeValue once, with no level. Passives outside the medal range are ignored.
    void CalculateForMedal(ZO_Buff_Medal& buff) const;
    void CalculateForDeckCollection(ZO_Buff_DeckCollection& buff) const;
    // Multiplies into the bucket, so its fields need a starting factor such as 1 and not 0. The
    // hunter skin and event functions work the same way.
    void CalculateForSoulBuff(ZO_Buff_Soul& buff) const;
    void CalculateForHunterSkinBuff(ZO_Buff_Hunter_Skin& buff) const;
    // The one function here that works for every attribute, so it has no way to ignore a row that
    // isn't meant for it.
    void CalculateForDiploma(ZO_Buff_Diploma& buff) const;
    // value is the factor to apply; 1 leaves the bucket as it was, and 0 wipes the field.
    void CalculateForEvent(ZO_Buff_Event& buff, float value) const;
    void CalculateForMonsterBuffSkill(float enchantLevel, ZO_Buff_MonsterSkill& buff) const;
    // Overwrites with the total for the level. Use one bucket for each kind of monster, because
    // Melee, Range and Tanker passives write the same fields.
    void UpdateBuffMonsterLabByMonster(ZO_Buff_MonsterLabMonster& buff, const data_monsterLapInfo& node,
                                       int level) const;
    // For the lab passives that don't belong to one kind of monster. It overwrites too, and a
    // passive it doesn't know leaves the bucket alone.
    void UpdateBuffMonsterLabByCommon(ZO_Buff_MonsterLabCommon& buff, const data_monsterLapInfo& node, int level) const;
};

using PassiveType = data_PassiveData::PassiveType;
