/*
 * Turns one passive row and a level into a number and puts that number into a buff bucket. Most
 * paths go the same way: a lookup maps the row's attribute to a pointer to a bucket member, a
 * formula works out the value, and Add or Set writes it through that pointer. A null pointer means
 * the source doesn't know the attribute, and the write is skipped. Weapons, monsters, runes,
 * medals and decks add up, hunter skills, artifacts and lab nodes overwrite, and souls, skins and
 * events multiply, so the order and number of calls matter differently for each.
 */
#include "records/tables/Passives.h"

#include "records/battle/Buckets.h"
#include "records/tables/EnchantSum.h"
#include "records/tables/GameData.h"

namespace {

// A pointer to a float member: it names which field of a bucket to touch without holding a bucket,
// so one lookup can serve both writing and reading back.
template <class Buff>
using Field = float Buff::*;

template <class Buff>
void Add(Buff& buff, Field<Buff> field, float value) {
    // The null check is what lets the callers pass a lookup's result straight in; writing through
    // a null member pointer would be undefined behaviour.
    if (field) buff.*field += value;
}

// Replaces instead of stacking, so running the same passive again at a new level leaves only the
// new value. Two rows that map to the same field don't add up here: the later one wins.
template <class Buff>
void Set(Buff& buff, Field<Buff> field, float value) {
    if (field) buff.*field = value;
}

bool IsAnyOf(PassiveType passive, std::initializer_list<PassiveType> types) {
    return std::ranges::find(types, passive) != types.end();
}

// The graded attack passives, C to U, all land in attackBonus, so passives of different grades on
// one weapon stack. The ungraded Weapon_AttackBonus isn't in the list and gives null. WeaponBonus
// reads its result back through this same map, so a changed entry moves both the write and the
// read.
Field<ZO_Buff_Weapon> WeaponField(PassiveType passive) {
    using enum data_PassiveData::PassiveType;
    using Buff = ZO_Buff_Weapon;
    switch (passive) {
        case Weapon_AttackBonus_C:
        case Weapon_AttackBonus_B:
        case Weapon_AttackBonus_A:
        case Weapon_AttackBonus_S:
        case Weapon_AttackBonus_SS:
        case Weapon_AttackBonus_U: return &Buff::attackBonus;
        case Weapon_AttackSpeedBonus: return &Buff::attackSpeedBonus;
        case Weapon_CriticalChanceBonus: return &Buff::criticalChanceBonus;
        case Weapon_CriticalDamageBonus: return &Buff::criticalDamageBonus;
        case Weapon_SkillCoolTimeBonus: return &Buff::skillCoolTimeBonus;
        case Weapon_SkillDamageBonus: return &Buff::skillDamageBonus;
        case Weapon_DefenseBonus: return &Buff::defenseBonus;
        case Weapon_HPBonus: return &Buff::hPBonus;
        case Weapon_EnchantStoneBonus: return &Buff::enchantStoneBonus;
        case Weapon_SuperCriticalDamageBonus_U: return &Buff::superCriticalDamageBonus;
        case Weapon_HPVamp_U: return &Buff::hpVamp;
        case Weapon_Core_AttackBonus: return &Buff::coreAttack;
        case Weapon_Core_DefenseBonus: return &Buff::coreDefense;
        case Weapon_Core_HpBonus: return &Buff::coreHp;
        default: return nullptr;
    }
}

// Covers only the passives that end up in the monster bucket. The skill enchant, penetration and
// crowd control ones fall to the default and leave the bucket as it was.
Field<ZO_Buff_Monster> MonsterField(PassiveType passive) {
    using enum data_PassiveData::PassiveType;
    using Buff = ZO_Buff_Monster;
    switch (passive) {
        case Monster_MonsterStoneBonus: return &Buff::monsterStoneBonus;
        case Monster_MonsterGold: return &Buff::monsterGold;
        case Monster_MonsterAttackBonus: return &Buff::monsterAttack;
        case Monster_MonsterDefenseBonus: return &Buff::monsterDefense;
        case Monster_MonsterHealthBonus: return &Buff::monsterHealth;
        case Monster_SuperCriticalDamageBonusU: return &Buff::monsterSuperCriticalDamage;
        default: return nullptr;
    }
}

// Skill_Arousal is left out on purpose of the return type: it raises three fields, and one pointer
// can name only one, so CalculateForHunterSkill handles it before it asks here.
Field<ZO_Buff_HunterSkill> HunterSkillField(PassiveType passive) {
    using enum data_PassiveData::PassiveType;
    using Buff = ZO_Buff_HunterSkill;
    switch (passive) {
        case Skill_AttackSpeed: return &Buff::attackSpeed;
        case Skill_Penetration: return &Buff::penetration;
        case Skill_Skill01Damage: return &Buff::skill01Damage;
        case Skill_DragonBreath: return &Buff::skill02Damage;
        case Skill_CriticalDamage: return &Buff::criticalDamage;
        case Skill_Faith: return &Buff::superCriticalChance;
        case Skill_Radiance: return &Buff::superCriticalDamage;
        default: return nullptr;
    }
}

// Stage and dungeon bonuses have separate fields, so a gold passive for one never raises the
// other. The three Artifact_MonsterSuper passives have no entry and give null.
Field<ZO_Buff_Artifact> ArtifactField(PassiveType passive) {
    using enum data_PassiveData::PassiveType;
    using Buff = ZO_Buff_Artifact;
    switch (passive) {
        case Artifact_MonsterStoneBonusStage: return &Buff::monsterStoneBonusStage;
        case Artifact_GoldBonusStage: return &Buff::goldBonusStage;
        case Artifact_EnchantStoneBonusStage: return &Buff::enchantStoneBonusStage;
        case Artifact_HunterCoinBonusStage: return &Buff::hunterCoinBonusStage;
        case Artifact_MonsterStoneBonusDungeon: return &Buff::monsterStoneBonusDungeon;
        case Artifact_GoldBonusDungeon: return &Buff::goldBonusDungeon;
        case Artifact_EnchantStoneBonusDungeon: return &Buff::enchantStoneBonusDungeon;
        case Artifact_HunterCoinBonusDungeon: return &Buff::hunterCoinBonusDungeon;
        case Artifact_DungeonAddTime: return &Buff::dungeonAddTime;
        case Artifact_CriticalChance: return &Buff::criticalChance;
        case Artifact_CriticalDamage: return &Buff::criticalDamage;
        case Artifact_HunterSkillCollTime: return &Buff::hunterSkillCollTime;
        case Artifact_MonsterSkillCollTime: return &Buff::monsterSkillCollTime;
        case Artifact_SkillDamage: return &Buff::skillDamage;
        case Artifact_Skill02Damage: return &Buff::skill02Damage;
        case Artifact_Attack: return &Buff::attack;
        case Artifact_Defence: return &Buff::defence;
        case Artifact_Hp: return &Buff::hp;
        case Artifact_AttackSpeed: return &Buff::attackSpeed;
        case Artifact_MoveSpeed: return &Buff::moveSpeed;
        case Artifact_OffineBonus: return &Buff::offlineBonus;
        case Artifact_MonsterSkillDamage: return &Buff::monsterSkillDamage;
        case Artifact_HunterExpBonus: return &Buff::hunterExpBonus;
        case Artifact_SuperCriticalChance: return &Buff::superCriticalChance;
        case Artifact_SuperCriticalDamage: return &Buff::superCriticalDamage;
        default: return nullptr;
    }
}

// A plain rune and its prime counterpart share a field, so their values add up in the bucket even
// though CalculateForRune works them out differently. From Rune_Prime12 to Rune_Prime20 the fields
// repeat in threes: coreDef, coreHp, coreAtk. Rune_Prime21 has no entry and changes nothing.
Field<ZO_Buff_RuneAbility> RuneField(PassiveType passive) {
    using enum data_PassiveData::PassiveType;
    using Buff = ZO_Buff_RuneAbility;
    switch (passive) {
        case Rune_AttackPower:
        case Rune_Prime05: return &Buff::attackPower;
        case Rune_Defense:
        case Rune_Prime06: return &Buff::defense;
        case Rune_Hp:
        case Rune_Prime04: return &Buff::hp;
        case Rune_AttackSpeed:
        case Rune_Prime01:
        case Rune_Prime09: return &Buff::attackSpeed;
        case Rune_MonsterSkillDamage:
        case Rune_Prime11: return &Buff::skillDamage;
        case Rune_CriticalDamage:
        case Rune_Prime02: return &Buff::criticalDamage;
        case Rune_Prime03: return &Buff::evade;
        case Rune_Prime07: return &Buff::superCriticalChance;
        case Rune_Prime08: return &Buff::superCriticalDamage;
        case Rune_Prime10: return &Buff::block;
        case Rune_Prime12:
        case Rune_Prime15:
        case Rune_Prime18: return &Buff::coreDef;
        case Rune_Prime13:
        case Rune_Prime16:
        case Rune_Prime19: return &Buff::coreHp;
        case Rune_Prime14:
        case Rune_Prime17:
        case Rune_Prime20: return &Buff::coreAtk;
        default: return nullptr;
    }
}

// Many decks share one field, so collecting several of a group stacks in that field. No passive
// stands in two groups, so the order of the checks doesn't matter; keep it that way when adding
// one, because the first match returns.
Field<ZO_Buff_DeckCollection> DeckField(PassiveType passive) {
    using enum data_PassiveData::PassiveType;
    using Buff = ZO_Buff_DeckCollection;
    if (IsAnyOf(passive, {Deck_3Boss, Deck_3Soldier, Deck_hairy, Deck_SuperSoundAttack, Deck_WeaponShuttle,
                          Deck_Fighter, Deck_MedalList}))
        return &Buff::deck_Attack;
    if (IsAnyOf(passive,
                {Deck_Silver, Deck_ForestGuardian, Deck_WeAreSolid, Deck_3Magma, Deck_Bulk, Deck_StoneOfStone}))
        return &Buff::deck_Defense;
    if (IsAnyOf(passive, {Deck_BigBoss, Deck_NotFit, Deck_BigBrother, Deck_IHateCold, Deck_Raptor, Deck_ForestKeeper}))
        return &Buff::deck_Health;
    if (IsAnyOf(passive, {Deck_Winner, Deck_Poison, Deck_MyBrother, Deck_Killer, Deck_ILikeDark, Deck_ILikeStudy}))
        return &Buff::deck_CriticalDamage;
    if (IsAnyOf(passive, {Deck_CarefulNeck, Deck_FightFavorite, Deck_Infamous, Deck_HardPunch}))
        return &Buff::deck_CriticalChance;
    if (IsAnyOf(passive, {Deck_SkyMiracle, Deck_FasterLight, Deck_MirroWel, Deck_StartHunting, Deck_WeAreAlike,
                          Deck_BoneBrother}))
        return &Buff::deck_AttackSpeed;
    if (IsAnyOf(passive, {Deck_DarkKid, Deck_GrowGolem})) return &Buff::deck_GoldBonusStage;
    if (passive == DecK_HuntingMaster) return &Buff::deck_GoldBonusDungeon;
    if (passive == Deck_ILoveBlue) return &Buff::deck_MonsterStoneStage;
    return nullptr;
}

Field<ZO_Buff_MonsterSkill> SkillBuffField(PassiveType passive) {
    using enum data_PassiveData::PassiveType;
    using Buff = ZO_Buff_MonsterSkill;
    switch (passive) {
        case SkillBuff_Attack: return &Buff::skillBuff_Attack;
        case SkillBuff_AttackSpeed: return &Buff::skillBuff_AttackSpeed;
        case SkillBuff_MoveSpeed: return &Buff::skillBuff_MoveSpeed;
        case SkillBuff_Defense: return &Buff::skillBuff_Defense;
        case SkillBuff_Hp: return &Buff::skillBuff_Hp;
        default: return nullptr;
    }
}

// The Melee, Range and Tanker versions of a passive give the same field. As the value is then
// written with Set, putting two kinds into one bucket would keep only the last one.
Field<ZO_Buff_MonsterLabMonster> LabMonsterField(PassiveType passive) {
    using enum data_PassiveData::PassiveType;
    using Buff = ZO_Buff_MonsterLabMonster;
    switch (passive) {
        case LAB_Melee_Attack:
        case LAB_Range_Attack:
        case LAB_Tanker_Attack: return &Buff::monsterLab_attack;
        case LAB_Melee_Defence:
        case LAB_Range_Defence:
        case LAB_Tanker_Defence: return &Buff::monsterLab_defense;
        case LAB_Melee_Health:
        case LAB_Range_Health:
        case LAB_Tanker_Health: return &Buff::monsterLab_hp;
        case LAB_Melee_SkillDamageUp:
        case LAB_Range_SkillDamageUp:
        case LAB_Tanker_SkillDamageUp: return &Buff::monsterLab_skillDamageUp;
        case LAB_Melee_Evade:
        case LAB_Range_Evade: return &Buff::monsterLab_evade;
        case LAB_Melee_Revive:
        case LAB_Range_Revive: return &Buff::monsterLab_revive;
        case LAB_Melee_MultiAttack: return &Buff::monsterLab_multiAttack;
        case LAB_Range_RangeUp: return &Buff::monsterLab_rangeUp;
        case LAB_Tanker_Shield: return &Buff::monsterLab_Shield;
        case LAB_Tanker_AbsoluteEvade: return &Buff::monsterLab_AbsoluteEvade;
        default: return nullptr;
    }
}

// The two LAB_ETC_Expand passives are missing here because UpdateBuffMonsterLabByCommon takes them
// first, with a step that doesn't come from the row.
Field<ZO_Buff_MonsterLabCommon> LabCommonField(PassiveType passive) {
    using enum data_PassiveData::PassiveType;
    using Buff = ZO_Buff_MonsterLabCommon;
    switch (passive) {
        case LAB_ETC_AdvantagePower: return &Buff::monsterLab_advantagePower;
        case LAB_ETC_MonsterCriticalDamage: return &Buff::monsterLab_monsterCriticalDamage;
        case LAB_ETC_MonsterCriticalChance: return &Buff::monsterLab_monsterCriticalChance;
        case LAB_ETC_MonsterSuperCriticalDamage: return &Buff::monsterLab_monsterSuperCriticalDamage;
        case LAB_ETC_MonsterSuperCriticalChance: return &Buff::monsterLab_monsterSuperCriticalChance;
        case LAB_ETC_MonsterSkillCoolTime: return &Buff::monsterLab_monsterSkillCoolTime;
        default: return nullptr;
    }
}

// The node picks the shape: a straight line, or the curve of CalcRateMonsterLaboratory. Both reach
// attributeValue * maxLevel at the last level and differ only on the way there. With
// attributeValue 2 and maxLevel 10, level 5 gives 10 on the line and about 5.45 on the curve.
float LabValue(const data_PassiveData& row, const data_monsterLapInfo& node, int level) {
    return node.isCalcRate ? row.CalcRateMonsterLaboratory(level, node) : row.attributeValue * level;
}

}  // namespace

const data_PassiveData* data_PassiveData::Find(PassiveType passive) { return Tables().passiveDataList.Find(passive); }

// An id of 0 stands for no buff and is answered without a lookup. Other ids are cast as they are,
// so they have to be the numeric values of PassiveType.
const data_PassiveData* data_PassiveData::FindByBuffId(int buffId) {
    return buffId == 0 ? nullptr : Find(static_cast<PassiveType>(buffId));
}

// A caller can't tell a missing row from a row whose value is 0; use Find where that matters.
float data_PassiveData::ValueOf(PassiveType passive) {
    const data_PassiveData* row = Find(passive);
    return row ? row->attributeValue : 0;
}

// baseValue is what level 0 gives, and each level adds attributeValue. With 0.1 and 0.00123, level
// 3 comes to 0.10369 before FloorTo4Decimals. The overload that fills a bucket calls this one, so
// the number shown and the number applied stay the same.
float data_PassiveData::CalculateForMonsterBuffSkill(float enchantLevel) const {
    return FloorTo4Decimals(baseValue + attributeValue * enchantLevel);
}

// The same line as for buff skills, but not floored: base 5 and attributeValue 0.5 give 7 at level
// 4.
float data_PassiveData::CalculateCrowdControl(int enchantLevel) const {
    return baseValue + attributeValue * enchantLevel;
}
float data_PassiveData::CalculateSkill02Chance(int enchantLevel) const {
    return baseValue + attributeValue * enchantLevel;
}

// Slow at first, and the whole of it at the last level.
float data_PassiveData::CalcRateMonsterLaboratory(int curLevel, const data_monsterLapInfo& node) const {
    // One of two neighbouring numbers is even, so the integer division loses nothing. maxLevel has
    // to be at least 1, because this is the divisor below.
    const int steps = node.maxLevel * (node.maxLevel + 1) / 2;
    // The 0.5f turns the product into a float before the division; in whole numbers the share
    // would be 0 at every level below the last.
    return (curLevel + 1) * curLevel * 0.5f / steps * (attributeValue * node.maxLevel);
}

// Floors this passive's own value before adding it, so the bucket holds a sum of floored values
// and not one floored sum. The level is a float and goes into the enchant formula unrounded.
void data_PassiveData::CalculateForWeapon(float level, float coef, ZO_Buff_Weapon& buff) const {
    Add(buff, WeaponField(attribute),
        FloorTo5Decimals(data_WeaponEnchantInfo::CalculatePassive(level, attributeValue, coef)));
}

// The part that comes from poten levels, on top of CalculateForWeapon. It grows in a straight
// line: at a rate of 0.5, attributeValue 0.1 and poten level 4 it adds 0.2. Poten level 0 adds
// nothing.
void data_PassiveData::CalculateForWeaponPoten(int potenLevel, ZO_Buff_Weapon& buff) const {
    using enum data_PassiveData::PassiveType;
    const data_ConstData& rates = Tables().constData;
    // Attack has its own rate, and only grades S, SS and U get it. Grades C, B and A, as well as
    // attack speed, defense, HP and enchant stone, are in neither list, so poten levels don't
    // raise them.
    if (IsAnyOf(attribute, {Weapon_AttackBonus_S, Weapon_AttackBonus_SS, Weapon_AttackBonus_U}))
        buff.attackBonus += rates.potenPassiveRate_Attack_Weapon * attributeValue * potenLevel;
    else if (IsAnyOf(attribute, {Weapon_CriticalChanceBonus, Weapon_CriticalDamageBonus, Weapon_SkillCoolTimeBonus,
                                 Weapon_SkillDamageBonus, Weapon_SuperCriticalDamageBonus_U, Weapon_HPVamp_U,
                                 Weapon_Core_AttackBonus, Weapon_Core_DefenseBonus, Weapon_Core_HpBonus}))
        Add(buff, WeaponField(attribute), rates.potenPassiveRate_Weapon * attributeValue * potenLevel);
}

// Runs both weapon steps on a local bucket and reads back the one field they wrote, so no real
// bucket is touched. The direct write to attackBonus in the poten step is the same field
// WeaponField gives for those grades, so both parts are in the result.
float data_PassiveData::WeaponBonus(int level, int potenLevel, float coef) const {
    ZO_Buff_Weapon buff;
    CalculateForWeapon(float(level), coef, buff);
    CalculateForWeaponPoten(potenLevel, buff);
    const auto field = WeaponField(attribute);
    // An attribute that isn't a weapon's has no field to read, and counts as 0.
    return field ? buff.*field : 0;
}

// Works as CalculateForWeapon does, with the monster enchant formula and no coefficient.
void data_PassiveData::CalculateForMonster(float enchantLevel, ZO_Buff_Monster& buff) const {
    Add(buff, MonsterField(attribute),
        FloorTo5Decimals(data_MonsterEnchantInfo::CalculatePassive(enchantLevel, attributeValue)));
}

void data_PassiveData::CalculateForMonsterPoten(int potenLevel, ZO_Buff_Monster& buff) const {
    using enum data_PassiveData::PassiveType;
    // Attack, defense and health are in MonsterField but not in this list: they grow with the
    // enchant level only, and poten levels leave them alone.
    if (IsAnyOf(attribute, {Monster_MonsterStoneBonus, Monster_MonsterGold, Monster_SuperCriticalDamageBonusU}))
        Add(buff, MonsterField(attribute),
            data_MonsterEnchantInfo::CalculateForMonsterPoten(potenLevel, attributeValue));
}

void data_PassiveData::CalculateForHunterSkill(int level, const data_SkillInfo& skill,
                                               ZO_Buff_HunterSkill& buff) const {
    using enum data_PassiveData::PassiveType;
    // Super skills follow their own level formula; the row supplies attributeValue to either one.
    const float value = skill.isSuper ? data_HunterSkillEnchantInfo::CalculateSuperSkill(level, attributeValue)
                                      : data_HunterSkillEnchantInfo::Calculate(level, attributeValue);
    // This one passive raises attack, defense and HP together, each by the whole value and not a
    // third of it. Like Set below, it overwrites, so levelling up doesn't stack on the old level.
    if (attribute == Skill_Arousal)
        buff.attackPower = buff.defense = buff.hp = value;
    else
        Set(buff, HunterSkillField(attribute), value);
}

// Overwrites, so it can run again after each level change: attributeValue 0.5 gives 1.5 at level 3
// and 2 at level 4, not 3.5. Level 0 sets the field back to 0.
void data_PassiveData::CalculateForArtifact(int level, ZO_Buff_Artifact& buff) const {
    Set(buff, ArtifactField(attribute), attributeValue * level);
}

void data_PassiveData::CalculateForRune(int level, const data_RuneInfo& rune, ZO_Buff_RuneAbility& buff) const {
    using enum data_PassiveData::PassiveType;
    // Relies on the enum order: plain runes stand before Rune_Prime01. Later passives that aren't
    // runes pass this test too, but RuneField gives null for them and nothing is added.
    const bool isPrime = attribute >= Rune_Prime01;
    // A prime rune grows in a straight line from the passive's attributeValue, while a plain rune
    // takes its value from its own rune row. Both add up, so several runes can raise one field.
    Add(buff, RuneField(attribute), isPrime ? attributeValue * level : rune.GetBuffValue(level, true));
}

void data_PassiveData::CalculateForMedal(ZO_Buff_Medal& buff) const {
    using enum data_PassiveData::PassiveType;
    using Buff = ZO_Buff_Medal;
    // The order is the rule here: a medal's place in the enum, modulo 4, picks the entry. Swapping
    // two entries would change what every medal raises.
    static constexpr Field<Buff> kFields[] = {&Buff::medal_monsterAttack, &Buff::medal_monsterDefense,
                                              &Buff::medal_monsterHealth, &Buff::medal_monsterStoneBonus};
    // Also guards the index below, since a passive before medal_Mirrowell would make it negative.
    if (attribute < medal_Mirrowell || attribute > medal_Hadam) return;
    // medal_Mirrowell is place 0 and raises attack, medal_Block is 1 and raises defense, and
    // medal_IceWolf is 4 and comes round to attack again. medal_Hadam is place 13, and 13 % 4 is
    // 1, so it raises defense.
    buff.*kFields[(static_cast<int>(attribute) - static_cast<int>(medal_Mirrowell)) % 4] += attributeValue;
}

void data_PassiveData::CalculateForDeckCollection(ZO_Buff_DeckCollection& buff) const {
    Add(buff, DeckField(attribute), attributeValue);
}

// The values are factors, not additions: 1.5 applied twice makes 2.25, and a field that starts at
// 0 stays 0. Soul_Mirrowel_Infinity covers attack, health, attack speed and gold but not defense;
// the battle souls cover attack, health and defense but not speed or gold.
void data_PassiveData::CalculateForSoulBuff(ZO_Buff_Soul& buff) const {
    using enum data_PassiveData::PassiveType;
    const bool isWhole = attribute == Soul_Mirrowel_Infinity;
    const bool isBattle = IsAnyOf(attribute, {Soul_King_Battle, Soul_BlueDragon_Battle, Soul_FireDragon_Battle});
    if (isWhole || isBattle || attribute == Soul_Mirrowel_AttackPower) buff.soul_AttackPower *= attributeValue;
    if (isWhole || isBattle || attribute == Soul_Mirrowel_Health) buff.soul_Health *= attributeValue;
    if (isWhole || attribute == Soul_Mirrowel_AttackSpeed) buff.soul_AttackSpeed *= attributeValue;
    if (isWhole || attribute == Soul_Mirrowel_Gold) buff.soul_Gold *= attributeValue;
    if (isBattle) buff.soul_Defense *= attributeValue;
}

// Factors again, so two skins that raise gold multiply with each other.
void data_PassiveData::CalculateForHunterSkinBuff(ZO_Buff_Hunter_Skin& buff) const {
    using enum data_PassiveData::PassiveType;
    switch (attribute) {
        case HunterSkinBuff_Chrismas_01:
        case HunterSkinBuff_Fox: buff.hunter_skin_gold *= attributeValue; break;
        case HunterSkinBuff_Chrismas_02:
        case HunterSkinBuff_Bear: buff.hunter_skin_enchantStone *= attributeValue; break;
        case HunterSkinBuff_Tiger_01: buff.hunter_skin_hunterCoin *= attributeValue; break;
        case HunterSkinBuff_Tiger_02: buff.hunter_skin_monsterStone *= attributeValue; break;
        case HunterSkinBuff_Summer_01: buff.hunter_skin_rouletteDrop *= attributeValue; break;
        case HunterSkinBuff_Summer_02: buff.hunter_skin_offlineBonus *= attributeValue; break;
        default: break;
    }
}

// Doesn't look at the attribute: whatever row it is called on raises both fields by the same
// amount, so the caller has to pick the right row.
void data_PassiveData::CalculateForDiploma(ZO_Buff_Diploma& buff) const {
    buff.monsterStone_Stage += attributeValue;
    buff.gold_Stage += attributeValue;
}

// The row only says what is raised. The factor is the caller's value, and attributeValue plays no
// part.
void data_PassiveData::CalculateForEvent(ZO_Buff_Event& buff, float value) const {
    using enum data_PassiveData::PassiveType;
    switch (attribute) {
        case Event_AttackSpeed: buff.event_AttackSpeed *= value; break;
        case Event_Attack: buff.event_AttackPower *= value; break;
        case Event_MonsterStone: buff.event_MonsterStone *= value; break;
        case Event_GoldCoin: buff.event_Gold *= value; break;
        case Event_PotenStone: buff.event_PotenStone *= value; break;
        case Event_GemCoin: buff.event_GemCoin *= value; break;
        default: break;
    }
}

void data_PassiveData::CalculateForMonsterBuffSkill(float enchantLevel, ZO_Buff_MonsterSkill& buff) const {
    Add(buff, SkillBuffField(attribute), CalculateForMonsterBuffSkill(enchantLevel));
}

void data_PassiveData::UpdateBuffMonsterLabByMonster(ZO_Buff_MonsterLabMonster& buff, const data_monsterLapInfo& node,
                                                     int level) const {
    // Set, because LabValue already gives the total for the level and not the gain since the last
    // one.
    Set(buff, LabMonsterField(attribute), LabValue(*this, node, level));
}

void data_PassiveData::UpdateBuffMonsterLabByCommon(ZO_Buff_MonsterLabCommon& buff, const data_monsterLapInfo& node,
                                                    int level) const {
    using enum data_PassiveData::PassiveType;
    const data_ConstData& extend = Tables().constData;
    // The level caps take their step from the constants, so neither the row's attributeValue nor
    // the node's curve counts. A step of 5 at level 3 gives 15.
    if (attribute == LAB_ETC_ExpandMonsterLevel)
        buff.monsterLab_expandMonsterLevel = extend.monsterLab_ExtendMonsterLevel * level;
    else if (attribute == LAB_ETC_ExpandPetLevel)
        buff.monsterLab_expandPetLevel = extend.monsterLab_ExtendPetLevel * level;
    else
        Set(buff, LabCommonField(attribute), LabValue(*this, node, level));
}
