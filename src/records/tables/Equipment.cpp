/*
 * Answers questions about weapons, runes, artifacts and costume abilities from the shared tables.
 * The finders search Tables() afresh on each call and hand out a row, its id or its cost, so the
 * tables must be in use first. Weapon and rune gains are added up over level bands. Ability lines
 * are drawn at random with levels tied to the costume's grade, and CalculateBuff later turns such
 * a level into a bonus on one field of a buff.
 */
#include "records/tables/Equipment.h"

#include "engine/platform/Platform.h"
#include "records/ZO_Constants.h"
#include "records/battle/Buckets.h"
#include "records/tables/EnchantSum.h"
#include "records/tables/GameData.h"

const data_WeaponInfo* data_WeaponInfo::Find(int id) { return Tables().weaponInfoList.Find(id); }

// The ids come in table order, and the list is empty when no weapon has the rating.
std::vector<int> data_WeaponInfo::FindAllByRating(Rating rating) {
    std::vector<int> ids;
    for (const auto& row : Tables().weaponInfoList)
        if (row.rating == rating) ids.push_back(row.id);
    return ids;
}

std::vector<int> data_WeaponInfo::FindBySAndSSRating() {
    std::vector<int> ids;
    for (const auto& row : Tables().weaponInfoList)
        if (row.rating == Rating::S || row.rating == Rating::SS) ids.push_back(row.id);
    return ids;
}

// Both ends of a band belong to it. A level outside all bands finds no row.
const data_WeaponEnchantInfo* data_WeaponEnchantInfo::Find(int enchantLevel) {
    return FirstRow(Tables().weaponEnchantInfoList,
                    [&](const auto& row) { return row.requireLevel <= enchantLevel && enchantLevel <= row.maxLevel; });
}

// With bands 1-10 (rate 0.1, upgradeLevel 10) and 11-20 (rate 0.2), level 13 and a value times
// coefficient of 50 give 10 * 0.1 * 50 = 50 for the first band and 3 * 0.2 * 50 = 30 for the
// second, 80 in all. upgradeLevel has to match the number of levels in its band, or the gain jumps
// where the next band starts.
float data_WeaponEnchantInfo::CalculatePassive(float enchantLevel, float passiveValue, float passiveCoef) {
    using Row = data_WeaponEnchantInfo;
    return EnchantSum(Tables().weaponEnchantInfoList, enchantLevel, passiveValue * passiveCoef, &Row::requireLevel,
                      &Row::maxLevel);
}

const data_WeaponPotenInfo* data_WeaponPotenInfo::Find(int potenLevel) {
    return FirstRow(Tables().weaponPotenInfoList, [&](const auto& row) { return row.curLevel == potenLevel; });
}

// A row's curLevel is the number of steps already taken, so a weapon without any step reads the
// row for 0.
std::optional<PotenCost> data_WeaponPotenInfo::FindCost(data_WeaponInfo::Rating rating, int stepsTaken) {
    const PotenStep* step = Find(stepsTaken);
    return step ? step->CostFor(rating) : std::nullopt;
}

const data_WeaponProductionInfo* data_WeaponProductionInfo::Find(int id) {
    return FirstRow(Tables().weaponProductionInfoList, [&](const auto& row) { return row.id == id; });
}

const data_RuneInfo* data_RuneInfo::Find(int id) {
    return FirstRow(Tables().runeInfoList, [&](const auto& row) { return row.id == id; });
}

const data_RuneInfo* data_RuneInfo::FindByType(Type type) {
    return FirstRow(Tables().runeInfoList, [&](const auto& row) { return row.type == type; });
}

// A level above the rune's maxLevel gives 0, and so does a passive without a row.
float data_RuneInfo::GetBuffValue(int level, bool sum) const {
    const data_PassiveData* value = data_PassiveData::Find(passive);
    if (level > maxLevel || !value) return 0;
    if (sum) return data_RuneEnchantInfo::GetTotalRate(level) * value->attributeValue;
    // The comparison is strict because the gain of level + 1 is wanted: with bands ending at 10
    // and 20, level 9 still reads the first band, but level 10 reads the second.
    const auto* next = FirstRow(Tables().runeEnchantInfoList, [&](const auto& band) { return band.maxLevel > level; });
    return next ? next->passiveRate * value->attributeValue : 0;
}

// Each level takes the first band that ends at or after it. With bands ending at 10 (rate 1) and
// 20 (rate 2), level 12 gives 10 * 1 + 2 * 2 = 14. Levels past the last band add nothing, and
// level 0 gives 0.
float data_RuneEnchantInfo::GetTotalRate(int level) {
    float rate = 0;
    for (int reached = 1; reached <= level; ++reached)
        if (const auto* band =
                FirstRow(Tables().runeEnchantInfoList, [&](const auto& row) { return row.maxLevel >= reached; }))
            rate += band->passiveRate;
    return rate;
}

const data_ArtifactInfo* data_ArtifactInfo::Find(int id) {
    return FirstRow(Tables().artifactInfoList, [&](const auto& row) { return row.id == id; });
}

// When several artifacts share a passive, the first in the table wins.
int data_ArtifactInfo::GetArtifactId(PassiveType passive) {
    const auto* row = FirstRow(Tables().artifactInfoList, [&](const auto& each) { return each.passive == passive; });
    return row ? row->id : 0;
}

const data_AbilityInfo* data_AbilityInfo::Find(int id) {
    return FirstRow(Tables().abilityInfoList, [&](const auto& row) { return row.id == id; });
}

// Starts from an empty id list, so the result holds new lines only.
std::vector<ZO_Ability> data_AbilityInfo::RandAbility(int costumeLevel, int abilityCount) {
    std::vector<int> ids;
    return RandAbility(costumeLevel, abilityCount, ids);
}

// The ids that the caller brings stay out of the draw, but get a line with a new level, too.
std::vector<ZO_Ability> data_AbilityInfo::RandAbility(int costumeLevel, int abilityCount, std::vector<int>& ids) {
    // Each drawn id joins ids at once, which keeps the next draw from picking it again. The
    // caller's vector therefore comes back longer. Only the id of the drawn line is kept; its
    // level is rolled anew below.
    for (int drawn = 0; drawn < abilityCount; ++drawn)
        if (const auto line = RandAbility(costumeLevel, std::vector<int>{}, ids)) ids.push_back(line->id);
    std::vector<ZO_Ability> lines;
    for (const int id : ids) lines.push_back({id, static_cast<float>(GetAbilityLevel(costumeLevel))});
    return lines;
}

// Both lists only shut ids out of the draw; neither is changed.
std::optional<ZO_Ability> data_AbilityInfo::RandAbility(int costumeLevel, const std::vector<int>& lockedIds,
                                                        const std::vector<int>& ownIds) {
    std::vector<int> free;
    for (const auto& row : Tables().abilityInfoList)
        if (!std::ranges::count(lockedIds, row.id) && !std::ranges::count(ownIds, row.id)) free.push_back(row.id);
    // Must come before the draw, which needs at least one id to pick from.
    if (free.empty()) return std::nullopt;
    // The upper bound of Int has to be exclusive here, as free.size() is one past the last index.
    const int id = free[Platform::Get().random.Int(0, static_cast<int>(free.size()))];
    return ZO_Ability{id, static_cast<float>(GetAbilityLevel(costumeLevel))};
}

// The range is one costume grade wide, both ends included. With MaxAbilityPerCostume at 10, grade
// 3 rolls 20 to 30 and grade 1 rolls 0 to 10. The lower bound is held at 0 for grade 0.
int data_AbilityInfo::GetAbilityLevel(int costumeGrade) {
    const int most = costumeGrade * Tables().constData.MaxAbilityPerCostume;
    return Platform::Get().random.Int(std::max(0, most - Tables().constData.MaxAbilityPerCostume), most + 1);
}

// Rises with the cube of the grade, slowly at first and steeply near the end, from the start rate
// to 1. With a start rate of 0.2, half of MAX_COSTUME_COUNT gives 0.2 + 0.8 * 0.125 = 0.3. Higher
// grades than the maximum stay at 1.
float data_AbilityInfo::CalcCoef(float grade) {
    const float t = std::min(1.0f, grade / ZO_Constants::MAX_COSTUME_COUNT),
                start = Tables().constData.AbilityCoefStartRate;
    return start + (1 - start) * t * t * t;
}

// Turns the level back into a grade by rounding up: with 10 levels per grade, 21 to 30 count as
// grade 3, while 20 still counts as grade 2.
float data_AbilityInfo::CalculateValue(float abilityLevel, float attributeValue) {
    return abilityLevel * attributeValue * CalcCoef(std::ceil(abilityLevel / Tables().constData.MaxAbilityPerCostume));
}

// The same as CalculateValue at the highest level GetAbilityLevel can roll for this costume, which
// is 30 for grade 3 with 10 levels per grade.
float data_AbilityInfo::CalculateMaxValue(int costumeLevel, float attributeValue) {
    return CalcCoef(costumeLevel) * costumeLevel * Tables().constData.MaxAbilityPerCostume * attributeValue;
}

// Adds to the field instead of setting it, so calls for several lines pile up in the same buff.
void data_AbilityInfo::CalculateBuff(int level, const data_PassiveData& passive, ZO_Buff_CostumeAbility& buff) {
    using Buff = ZO_Buff_CostumeAbility;
    // In the order of the passive types from Ab_AttackPower on.
    static constexpr float Buff::*kFields[] = {&Buff::attackPower,
                                               &Buff::defense,
                                               &Buff::health,
                                               &Buff::skill01Damage,
                                               &Buff::skill01CoolTime,
                                               &Buff::skill02Damage,
                                               &Buff::criticalChance,
                                               &Buff::criticalDamage,
                                               &Buff::attackSpeed,
                                               &Buff::moveSpeed,
                                               &Buff::monsterStone_Stage,
                                               &Buff::gold_Stage,
                                               &Buff::enchantStone_Stage,
                                               &Buff::hunterCoin_Stage,
                                               &Buff::monsterStone_Dungeon,
                                               &Buff::gold_Dungeon,
                                               &Buff::enchantStone_Dungeon,
                                               &Buff::hunterCoin_Dungeon};
    // The distance from Ab_AttackPower is the index: that type itself gives 0, attackPower, and
    // the second after it gives 2, health. A type put in between in PassiveType needs its field at
    // the same place in kFields.
    const int at = static_cast<int>(passive.attribute) - static_cast<int>(PassiveType::Ab_AttackPower);
    // A passive outside this run of types leaves the buff as it was.
    if (at >= 0 && at < static_cast<int>(std::size(kFields)))
        buff.*kFields[at] += CalculateValue(level, passive.attributeValue);
}
