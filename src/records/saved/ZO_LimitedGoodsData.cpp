/*
 * Counts purchases per product; a counter starts with the first purchase and is erased when its
 * period turns.
 */
#include "records/saved/ZO_LimitedGoodsData.h"

void ZO_EventLimitedGoodsData::AddBuyCount(const std::string& productId, int addCount, LimitedType limitedType) {
    ZO_LimitedGoods* goods = Find(productId);
    // The limit type is stored with the first purchase only; later calls add to the count and
    // leave the type alone.
    if (!goods) goods = &limitedGoodsList.emplace_back(ZO_LimitedGoods{productId, limitedType});
    goods->buyCount += addCount;
}

bool ZO_EventLimitedGoodsData::CheckCanBuy(const std::string& productId, int limitQuantity) const {
    const ZO_LimitedGoods* goods = Find(productId);
    return !goods || goods->buyCount < limitQuantity;
}

void ZO_EventLimitedGoodsData::ResetBuyCont(LimitedType type) {
    std::erase_if(limitedGoodsList, [=](const ZO_LimitedGoods& goods) { return goods.limitedType == type; });
}

bool ZO_EventLimitedGoodsData::ResetTurnedPeriods(const Calendar& now) {
    bool turned = false;
    const auto reset = [&](int& last, int current, LimitedType type) {
        // Any difference is a turn, not just a larger number, so going from day 365 to day 1
        // resets as well.
        if (last == current) return;
        last = current;
        ResetBuyCont(type);
        turned = true;
    };
    reset(lastUpdateDayNum, now.dayOfYear, LimitedType::Day);
    reset(lastUpdateWeekNum, now.isoWeek, LimitedType::Week);
    reset(lastUpdateMonthNum, now.month, LimitedType::Month);
    return turned;
}
