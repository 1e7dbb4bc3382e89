#pragma once
#include "records/saved/ZO_LimitedGoodsData.h"
#include "records/tables/Shop.h"

using GachaType = data_GachaShopInfo::GachaType;
using GachaMoneyType = data_GachaShopInfo::GachaMoneyType;

// What differs between summoning monsters, weapons and pets.
struct GachaKind {
    static constexpr GachaCategory kCategories[] = {GachaCategory::Monster, GachaCategory::Weapon, GachaCategory::Pet};

    GachaCategory category;
    ItemType ticket;
    GachaMoneyType ticketMoney;
    const char* titleAlias;
    const char* picture;
    const char* advertProduct;
    int64_t ZO_LimitedGoodsData::*lastAdvert;
    int opensAtStage;

    static const GachaKind& Of(GachaCategory category);  // monsters, for what is none of the three

    int Index() const { return int(category) - 1; }
    bool IsOpen() const;
    Ticks NextAdvert() const;  // one an hour
    bool IsAdvertDue() const;
    int AdvertsWatched() const;         // in this period
    int StepsBeforeNextAdvert() const;  // none if that comes only with the new day
    GachaType AdvertStep() const;       // five that grow, then the first again and again
};
