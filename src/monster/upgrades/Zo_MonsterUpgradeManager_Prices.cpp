#include "gamedata/ZO_GamePlay.h"
#include "monster/upgrades/Zo_MonsterUpgradeManager.h"

namespace {

int UsualMonsterLevelCap() {
    const data_MaxLevelInfo* row = data_MaxLevelInfo::Find(data_MaxLevelInfo::Contetns::MonsterLevel);
    return row ? row->defaultMaxLevel : 0;
}

double MonsterLevelsPrice(const data_PriceInfo* row, int curLevel, int amount) {
    return row && curLevel < row->maxLevel ? row->SumPrice(curLevel, amount) : data_PriceInfo::kNotForSale;
}

Zo_MonsterUpgradeManager::Cost MonsterSkillCost(data_PriceInfo::Type type, data_MonsterInfo::Rating rating, int level) {
    const data_PriceInfo* row = data_PriceInfo::Find(type, rating, false);
    if (!row) return {};
    return {row->priceType, row->StepPrice(level)};
}

ItemType CrystalOfTribe(data_MonsterInfo::TribeType tribe) {
    if (tribe == data_MonsterInfo::TribeType::Prime) return ItemType::MonsterTreeCrystal;
    return tribe == data_MonsterInfo::TribeType::Life ? ItemType::MonsterTeardropCrystal
                                                      : ItemType::MonsterMagicCrystal;
}

}  // namespace

int Zo_MonsterUpgradeManager::GetLevelCap(int curLevel) {
    return curLevel < UsualMonsterLevelCap() ? UsualMonsterLevelCap() : ZO_GamePlay::GetMonsterExpendLevel();
}

auto Zo_MonsterUpgradeManager::GetEnchantCosts(const data_MonsterInfo& monsterInfo, int curLevel, int amount)
    -> std::vector<Cost> {
    const bool isExtended = curLevel >= UsualMonsterLevelCap();
    const Cost stones{ItemType::MonsterStone, GetMonsterEnchantPrice(monsterInfo.rating, curLevel, amount, isExtended)};
    if (monsterInfo.rating != Rating::U) return {stones};
    const auto whole = [&](data_PriceInfo::Type type) {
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

const data_PriceInfo* Zo_MonsterUpgradeManager::FindPenetrationRow(Rating monsterRating) {
    return data_PriceInfo::Find(data_PriceInfo::Type::MonsterArmorPenetration,
                                monsterRating == Rating::U ? Rating::U : Rating::HunterMonster, false);
}

auto Zo_MonsterUpgradeManager::GetMonsterPenetrationPrice(Rating monsterRating, int curLevel, int amount) -> Cost {
    const data_PriceInfo* row = FindPenetrationRow(monsterRating);
    if (!row || row->maxLevel <= curLevel) return {ItemType::HunterCoin};
    return {ItemType::HunterCoin, row->StepPrice(curLevel + amount)};
}

auto Zo_MonsterUpgradeManager::GetSkillEnchantPrice(Rating monsterRating, int curLevel) -> Cost {
    return MonsterSkillCost(data_PriceInfo::Type::MonsterSkill, monsterRating, curLevel + 1);
}

auto Zo_MonsterUpgradeManager::GetSecondSkillEnchantPrice(Rating monsterRating, int curLevel) -> Cost {
    return MonsterSkillCost(data_PriceInfo::Type::MonsterSkillSecond, monsterRating, curLevel + 1);
}

auto Zo_MonsterUpgradeManager::GetMonsterCCEnchantPrice(Rating monsterRating, int curLevel) -> Cost {
    return {ItemType::HunterCoin, MonsterSkillCost(data_PriceInfo::Type::MonsterCC, monsterRating, curLevel + 1).price};
}

auto Zo_MonsterUpgradeManager::FindPotenCost(Rating monsterRating, int potenCount) -> std::optional<PotenCost> {
    const data_MonsterPotenInfo* row = data_MonsterPotenInfo::Find(potenCount);
    if (!row) return {};
    switch (monsterRating) {
        case Rating::S: return PotenCost{row->partsAmountS, row->potenStoneAmountS};
        case Rating::SS: return PotenCost{row->partsAmountSS, row->potenStoneAmountSS};
        case Rating::U: return PotenCost{row->partsAmountU, row->potenStoneAmountU};
        default: return {};
    }
}
