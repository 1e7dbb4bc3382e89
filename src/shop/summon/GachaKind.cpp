#include "shop/summon/GachaKind.h"

#include "backend/ZO_PlayerData.h"
#include "gamedata/ServerClock.h"

const GachaKind& GachaKind::Of(GachaCategory category) {
    static constexpr GachaKind kKinds[] = {
        {GachaCategory::Monster, ItemType::MonsterGachaTicket, GachaMoneyType::Ticket_Monster, "Shop/str_GachaMonster",
         "GachaImage", "ad_mon", &ZO_LimitedGoodsData::adMon, 0},
        {GachaCategory::Weapon, ItemType::WeaponGachaTicket, GachaMoneyType::Ticket_Weapon, "Shop/str_GachaWeapon",
         "GachaImageWeapon", "ad_wea", &ZO_LimitedGoodsData::adWea, 0},
        {GachaCategory::Pet, ItemType::PetDragonGachaTicket, GachaMoneyType::Ticket_Pet, "Shop/str_GachaPetDragon",
         "GachaImagePet", "ad_pet", &ZO_LimitedGoodsData::adPet, 2800}};
    for (const GachaKind& kind : kKinds)
        if (kind.category == category) return kind;
    return kKinds[0];
}

bool GachaKind::IsOpen() const { return ZO_PlayerData::gamePlayData.clearStageId >= opensAtStage; }

Ticks GachaKind::NextAdvert() const {
    const Ticks now = ServerClock::Now(), midnight = (now / kTicksPerDay + 1) * kTicksPerDay;
    const Ticks due = ZO_PlayerData::GetLimitedGooldsData().LastAdvert(lastAdvert, now) + kTicksPerHour;
    // One that ends in the new day would bring only its first step.
    return AdvertsWatched() > 0 && midnight - now < kTicksPerMinute ? std::max(due, midnight) : due;
}

bool GachaKind::IsAdvertDue() const { return IsOpen() && NextAdvert() <= ServerClock::Now(); }

int GachaKind::AdvertsWatched() const {
    const ZO_LimitedGoods* counter = ZO_PlayerData::GetLimitedGooldsData().Find(advertProduct);
    return counter ? counter->buyCount : 0;
}

int GachaKind::StepsBeforeNextAdvert() const {
    const bool isOfNewDay = NextAdvert() / kTicksPerDay > ServerClock::Now() / kTicksPerDay;
    return isOfNewDay ? 0 : AdvertsWatched();
}

GachaType GachaKind::AdvertStep() const {
    const int step = int(GachaType::Type_AD_1) + AdvertsWatched();
    return step <= int(GachaType::Type_AD_5) ? GachaType(step) : GachaType::Type_AD_1;
}
