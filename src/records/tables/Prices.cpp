/*
 * Finds price rows and evaluates their level curve, with SumPrice adding up StepPrice for a run of
 * levels.
 */
#include "records/tables/Prices.h"

#include "records/tables/GameData.h"

const data_PriceInfo* data_PriceInfo::Find(Type type) {
    return FirstRow(Tables().priceInfoList, [&](const auto& row) { return row.type == type; });
}

const data_PriceInfo* data_PriceInfo::Find(Type type, data_MonsterInfo::Rating rating, bool isExtended) {
    return FirstRow(Tables().priceInfoList, [&](const auto& row) {
        return row.type == type && row.rating == rating && row.isExtended == isExtended;
    });
}

// With basePrice 10, eCoeffi 2, eLerp 1 and levelForLerp 4, level 2 costs 10 x 1.5^2 = 22.5.
double data_PriceInfo::StepPrice(int level) const {
    return basePrice *
           std::pow(eCoeffi - level / static_cast<double>(levelForLerp) * eLerp, static_cast<double>(level));
}

double data_PriceInfo::SumPrice(int curLevel, int amount) const {
    // With maxLevel 100, level 98 can buy 2 more but not 3; an amount of 0 costs 0 even at the
    // cap.
    if (amount > 0 && float(curLevel + amount) > maxLevel) return kNotForSale;
    double price = 0;
    for (int level = curLevel + 1; level <= curLevel + amount; ++level) price += StepPrice(level);
    return price;
}
