/*
 * Finds the hunter's stat, skill, costume and skin rows and works out what skill levels are worth
 * and cost. Lookups by level either take the band that holds the level, both ends included, or ask
 * for an exact match. Skill values are floored to five decimals before they are returned.
 */
#include "records/tables/Hunter.h"

#include "records/tables/EnchantSum.h"
#include "records/tables/GameData.h"

const data_HunterStatEnchantInfo* data_HunterStatEnchantInfo::FindByLevel(int enchantLevel) {
    return FirstRow(Tables().hunterStatEnchantInfoList,
                    [&](const auto& row) { return row.minLevel <= enchantLevel && enchantLevel <= row.maxLevel; });
}

// Goes by the skill's own enchant level, whereas FindByRequireLevel reads the required levels of
// the same rows. The two can give different bands for the same number.
const data_HunterSkillEnchantInfo* data_HunterSkillEnchantInfo::FindByEnchantLevel(int level) {
    return FirstRow(Tables().hunterSkillEnchantInfoList,
                    [&](const auto& row) { return row.minEnchantLevel <= level && level <= row.maxEnchantLevel; });
}

const data_HunterSkillEnchantInfo* data_HunterSkillEnchantInfo::FindByRequireLevel(int level) {
    return FirstRow(Tables().hunterSkillEnchantInfoList,
                    [&](const auto& row) { return row.requireMinLevel <= level && level <= row.requireMaxLevel; });
}

// With bands 1-5 (rate 0.1, upgradeLevel 5) and 6-10 (rate 0.2), level 7 and a value of 2 give 5 *
// 0.1 * 2 + 2 * 0.2 * 2, about 1.8 before flooring.
float data_HunterSkillEnchantInfo::Calculate(int level, float attributeValue) {
    using Row = data_HunterSkillEnchantInfo;
    return FloorTo5Decimals(EnchantSum(Tables().hunterSkillEnchantInfoList, static_cast<float>(level), attributeValue,
                                       &Row::minEnchantLevel, &Row::maxEnchantLevel));
}

// Grows evenly, without bands: level 3 at 0.123456 gives 0.370368, floored to 0.37036.
float data_HunterSkillEnchantInfo::CalculateSuperSkill(int level, float attributeValue) {
    return FloorTo5Decimals(level * attributeValue);
}

// The row of the current level holds the price of going on from it. Without a row the answer is
// kNotForSale and not 0, which would read as free.
double data_HunterSuperSkillPriceInfo::GetSkillEnchantPrice(int curLevel) {
    const auto* row =
        FirstRow(Tables().hunterSuperSkillPriceInfoList, [&](const auto& each) { return each.curLevel == curLevel; });
    return row ? row->wEssenceAmount : data_PriceInfo::kNotForSale;
}

const data_SkillInfo* data_SkillInfo::Find(PassiveType passive) {
    return FirstRow(Tables().skillInfoList, [&](const auto& row) { return row.passive == passive; });
}

const data_SkillInfo* data_SkillInfo::FindById(int id) {
    return FirstRow(Tables().skillInfoList, [&](const auto& row) { return row.id == id; });
}

// 0 stands for a passive that no skill has, so no real skill may use that id.
int data_SkillInfo::GetSkillId(PassiveType passive) {
    const data_SkillInfo* row = Find(passive);
    return row ? row->id : 0;
}

const data_CostumeInfo* data_CostumeInfo::Find(int id) {
    return FirstRow(Tables().costumeInfoList, [&](const auto& row) { return row.id == id; });
}

// Needs a costume of exactly this level; a level between two rows finds nothing.
const data_CostumeInfo* data_CostumeInfo::FindByLevel(int level) {
    return FirstRow(Tables().costumeInfoList, [&](const auto& row) { return row.level == level; });
}

const data_HunterSkinInfo* data_HunterSkinInfo::Find(int id) {
    return FirstRow(Tables().hunterSkinInfoList, [&](const auto& row) { return row.id == id; });
}

// Compares the whole productId, including upper and lower case.
const data_HunterSkinInfo* data_HunterSkinInfo::FindByProductId(std::string_view productId) {
    return FirstRow(Tables().hunterSkinInfoList, [&](const auto& row) { return row.productId == productId; });
}
