/*
 * Works out what the next levels of a monster or of its skills cost, and where they stop. Training
 * adds up a run of levels from one price row, while a skill is priced one step at a time through
 * MonsterSkillCost. NextSkillStep joins that price with the band that the monster's own level
 * allows, and DoSkill calls it again for each step. What can't be had travels as a price of
 * kNotForSale, not as an error.
 */
#include "gamedata/ZO_GamePlay.h"
#include "monster/upgrades/Zo_MonsterUpgradeManager.h"

namespace {

int UsualMonsterLevelCap() {
    const data_MaxLevelInfo* row = data_MaxLevelInfo::Find(data_MaxLevelInfo::Contetns::MonsterLevel);
    // Without a row the cap is 0, so every level counts as extended and the laboratory's cap
    // applies.
    return row ? row->defaultMaxLevel : 0;
}

double MonsterLevelsPrice(const data_PriceInfo* row, int curLevel, int amount) {
    // Only the starting level is compared with the row's end; keeping the last level within bounds
    // is up to the cap that DoEnchant checks.
    return row && curLevel < row->maxLevel ? row->SumPrice(curLevel, amount) : data_PriceInfo::kNotForSale;
}

// Of the level after this one. `limit` is the row whose maxLevel is the highest.
Zo_MonsterUpgradeManager::Cost MonsterSkillCost(const data_PriceInfo* row, const data_PriceInfo* limit, int curLevel) {
    // The default cost has no item and is not for sale.
    if (!row) return {};
    return {row->priceType,
            float(curLevel) < limit->maxLevel ? row->StepPrice(curLevel + 1) : data_PriceInfo::kNotForSale};
}

ItemType CrystalOfTribe(data_MonsterInfo::TribeType tribe) {
    if (tribe == data_MonsterInfo::TribeType::Prime) return ItemType::MonsterTreeCrystal;
    // Every tribe other than Prime and Life pays with magic crystals.
    return tribe == data_MonsterInfo::TribeType::Life ? ItemType::MonsterTeardropCrystal
                                                      : ItemType::MonsterMagicCrystal;
}

}  // namespace

int Zo_MonsterUpgradeManager::GetLevelCap(int curLevel) {
    // With a usual cap of 100, level 99 may go to 100, and from 100 on the laboratory's cap
    // counts.
    return curLevel < UsualMonsterLevelCap() ? UsualMonsterLevelCap() : ZO_GamePlay::GetMonsterExpendLevel();
}

auto Zo_MonsterUpgradeManager::GetEnchantCosts(const data_MonsterInfo& monsterInfo, int curLevel, int amount)
    -> std::vector<Cost> {
    // The same boundary as in GetLevelCap. Together they keep a purchase within one kind of row;
    // if one changes, the other must follow.
    const bool isExtended = curLevel >= UsualMonsterLevelCap();
    const Cost stones{ItemType::MonsterStone, GetMonsterEnchantPrice(monsterInfo.rating, curLevel, amount, isExtended)};
    if (monsterInfo.rating != Rating::U) return {stones};
    const auto whole = [&](data_PriceInfo::Type type) {
        // Powder and crystals are charged in whole pieces, with the fraction dropped: 12.8 costs
        // 12. Stones keep theirs.
        return std::trunc(GetMonsterUgradePrice(type, curLevel, amount, isExtended));
    };
    return {stones,
            {ItemType::MonsterMagicPowder, whole(data_PriceInfo::Type::MonsterPowder)},
            {CrystalOfTribe(monsterInfo.tribe), whole(data_PriceInfo::Type::MonsterCrystal)}};
}

double Zo_MonsterUpgradeManager::GetMonsterEnchantPrice(Rating monsterRating, int curLevel, int amount,
                                                        bool isExpended) {
    return MonsterLevelsPrice(data_PriceInfo::Find(data_PriceInfo::Type::Monster, monsterRating, isExpended), curLevel,
                              amount);
}

double Zo_MonsterUpgradeManager::GetMonsterUgradePrice(data_PriceInfo::Type type, int curLevel, int amount,
                                                       bool isExpended) {
    return MonsterLevelsPrice(data_PriceInfo::Find(type, Rating::U, isExpended), curLevel, amount);
}

auto Zo_MonsterUpgradeManager::GetMonsterPenetrationPrice(Rating monsterRating, int curLevel) -> Cost {
    const data_PriceInfo* row =
        data_PriceInfo::Find(data_PriceInfo::Type::MonsterArmorPenetration,
                             monsterRating == Rating::U ? Rating::U : Rating::HunterMonster, false);
    // Only the price is taken over. The item is the coin, whatever the row says, and even when
    // there is no row.
    return {ItemType::HunterCoin, MonsterSkillCost(row, row, curLevel).price};
}

auto Zo_MonsterUpgradeManager::GetMonsterCCEnchantPrice(Rating monsterRating, int curLevel) -> Cost {
    const data_PriceInfo* row = data_PriceInfo::Find(data_PriceInfo::Type::MonsterCC, monsterRating, false);
    return {ItemType::HunterCoin, MonsterSkillCost(row, row, curLevel).price};
}

// The two skills end at the same level for every rating: that of their first row.
auto Zo_MonsterUpgradeManager::GetSkillEnchantPrice(Rating monsterRating, int curLevel) -> Cost {
    constexpr auto kType = data_PriceInfo::Type::MonsterSkill;
    return MonsterSkillCost(data_PriceInfo::Find(kType, monsterRating, false), data_PriceInfo::Find(kType), curLevel);
}

auto Zo_MonsterUpgradeManager::GetSecondSkillEnchantPrice(Rating monsterRating, int curLevel) -> Cost {
    constexpr auto kType = data_PriceInfo::Type::MonsterSkillSecond;
    return MonsterSkillCost(data_PriceInfo::Find(kType, monsterRating, false), data_PriceInfo::Find(kType), curLevel);
}

auto Zo_MonsterUpgradeManager::NextSkillStep(MonsterSkillType skill, const data_MonsterInfo& monsterInfo,
                                             const ZO_MonsterData& monster) -> SkillStep {
    const int level = GetSkillLevel(skill, monster);
    SkillStep step;
    switch (skill) {
        case MonsterSkillType::Penetration: step.cost = GetMonsterPenetrationPrice(monsterInfo.rating, level); break;
        case MonsterSkillType::CrowdControl: step.cost = GetMonsterCCEnchantPrice(monsterInfo.rating, level); break;
        case MonsterSkillType::SkillFirst: step.cost = GetSkillEnchantPrice(monsterInfo.rating, level); break;
        case MonsterSkillType::SkillSecond: step.cost = GetSecondSkillEnchantPrice(monsterInfo.rating, level); break;
    }
    // The band goes by the monster's level alone, so potential does not open the next one.
    const data_MonsterSkillEnchantInfo* band = data_MonsterSkillEnchantInfo::FindByRequireLevel(monster.level);
    // A skill at its very end is not for sale, and no grade would help, so requiredGrade stays 0
    // there. Otherwise, with a band that ends at 20 and has grade 2, a skill at 19 is free to go
    // on and one at 20 needs grade 3. Without a band nothing holds it back.
    if (step.cost.price < data_PriceInfo::kNotForSale && band && level >= band->maxEnchantLevel)
        step.requiredGrade = int(band->enchantGrade) + 1;
    return step;
}
