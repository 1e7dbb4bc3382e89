#pragma once
#include "records/Calendar.h"
#include "records/LimitedType.h"
#include "records/saved/Find.h"

// How often a product was bought in the current period.
struct ZO_LimitedGoods {
    std::string productId;
    LimitedType limitedType = LimitedType::No;
    int buyCount = 0;
    FIELDS(productId, limitedType, buyCount)
};

// The limits of the event shop. A product without a counter has not been bought.
struct ZO_EventLimitedGoodsData {
    int lastUpdateDayNum = 0;  // day of the year, ISO week and month of the last resets
    int lastUpdateWeekNum = 0;
    int lastUpdateMonthNum = 0;
    std::vector<ZO_LimitedGoods> limitedGoodsList;
    FIELDS(lastUpdateDayNum, lastUpdateWeekNum, lastUpdateMonthNum, limitedGoodsList)

    ZO_LimitedGoods* Find(const std::string& productId) {
        return FindFirst(limitedGoodsList, &ZO_LimitedGoods::productId, productId);
    }
    const ZO_LimitedGoods* Find(const std::string& productId) const {
        return FindFirst(limitedGoodsList, &ZO_LimitedGoods::productId, productId);
    }
    void AddBuyCount(const std::string& productId, int addCount, LimitedType limitedType);
    bool CheckCanBuy(const std::string& productId, int limitQuantity) const;
    bool CheckCanBuyOnlyOne(const std::string& productId) const { return CheckCanBuy(productId, 1); }
    void ResetBuyCont(LimitedType type);

    // Drops the counters of the periods that have turned; false when none has.
    bool ResetTurnedPeriods(const Calendar& now);
};

// The limits of the shop, and the moments (ticks of the server's clock) of the last draws paid with an advert.
struct ZO_LimitedGoodsData : ZO_EventLimitedGoodsData {
    int64_t adMon = 0;
    int64_t adWea = 0;
    int64_t adPet = 0;
    FIELDS(lastUpdateDayNum, lastUpdateWeekNum, lastUpdateMonthNum, adMon, adWea, adPet, limitedGoodsList)

    // One in the future was watched under a wrong clock, and counts as none.
    int64_t LastAdvert(int64_t ZO_LimitedGoodsData::*kind, int64_t now) const {
        return this->*kind > now ? 0 : this->*kind;
    }
};
