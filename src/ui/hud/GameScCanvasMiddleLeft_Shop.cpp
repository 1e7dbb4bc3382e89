/*
 * Decides whether the advert and sale shortcuts are shown. For the advert it compares when each
 * kind of draw last had one, picks the oldest, and hands that category to the icon if an hour has
 * passed.
 */
#include "backend/ZO_PlayerData.h"
#include "gamedata/ServerClock.h"
#include "records/GlobalStrings.h"
#include "records/ZO_Constants.h"
#include "records/tables/Interface.h"
#include "shop/adverts/AdReward.h"
#include "shop/store/BigSale.h"
#include "ui/hud/GameScCanvasMiddleLeft.h"

namespace {

bool AreAdvertsUsedUp(const char* key) {
    const ZO_LimitedGoods* counter = ZO_PlayerData::GetLimitedGooldsData().Find(key);
    // No counter means that no advert was counted under this key, so they are not used up.
    return counter && counter->buyCount >= ZO_Constants::MAX_AD_GACHA_COUNT;
}

bool ArePetsInMenu() {
    const auto* entry = data_BottomHudItemInfo::FindByPlayEventType(GameplayEventType::OpenPetDragon);
    return entry && ZO_PlayerData::gamePlayData.clearStageId >= entry->condition;
}

}  // namespace

void GameScCanvasMiddleLeft::InitAdReward() {
    const std::optional<GachaCategory> due = CheckForAdTime();
    // ShowIcon answers true only if due holds a value, so it can be read here.
    if (ShowIcon(*tRootAdReward, due.has_value())) tRootAdReward->FindInChildren<AdReward>()->Init(*due);
}

void GameScCanvasMiddleLeft::InitBigSale() { ShowIcon(*tRootAdBigSale, BigSale::CheckForBigSale()); }

// Pets count only once they can be drawn: until then their advert would be the oldest for ever.
std::optional<GachaCategory> GameScCanvasMiddleLeft::CheckForAdTime() {
    const bool withPets = ArePetsInMenu();
    if (AreAdvertsUsedUp(GlobalStrings::AD_MONSTER_GACHA) && AreAdvertsUsedUp(GlobalStrings::AD_WEAPON_GACHA) &&
        (!withPets || AreAdvertsUsedUp(GlobalStrings::AD_PET_GACHA)))
        return std::nullopt;

    using Adverts = ZO_LimitedGoodsData;
    const auto last = [](int64_t Adverts::*kind) {
        return ZO_PlayerData::GetLimitedGooldsData().LastAdvert(kind, ServerClock::Now());
    };
    const Ticks monster = last(&Adverts::adMon), weapon = last(&Adverts::adWea), pet = last(&Adverts::adPet);
    // At equal times the weapon goes before the monster, and a pet must be strictly older than
    // both to be chosen.
    GachaCategory category = monster < weapon ? GachaCategory::Monster : GachaCategory::Weapon;
    Ticks oldest = std::min(monster, weapon);
    if (withPets && pet < oldest) {
        category = GachaCategory::Pet;
        oldest = pet;
    }
    // With the monster's last advert at 10:00 and the weapon's at 9:30, the weapon is chosen:
    // nothing is shown at 10:15, and its icon from 10:30 on.
    if (oldest + kTicksPerHour > ServerClock::Now()) return std::nullopt;
    return category;
}
