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
    return counter && counter->buyCount >= ZO_Constants::MAX_AD_GACHA_COUNT;
}

bool ArePetsInMenu() {
    const auto* entry = data_BottomHudItemInfo::FindByPlayEventType(GameplayEventType::OpenPetDragon);
    return entry && ZO_PlayerData::gamePlayData.clearStageId >= entry->condition;
}

}  // namespace

void GameScCanvasMiddleLeft::InitAdReward() {
    const std::optional<GachaCategory> due = CheckForAdTime();
    if (ShowIcon(*tRootAdReward, due.has_value())) tRootAdReward->FindInChildren<AdReward>()->Init(*due);
}

void GameScCanvasMiddleLeft::InitBigSale() { ShowIcon(*tRootAdBigSale, BigSale::CheckForBigSale()); }

// Pets count only once they can be drawn: until then their advert would be the oldest for ever.
std::optional<GachaCategory> GameScCanvasMiddleLeft::CheckForAdTime() {
    const bool withPets = ArePetsInMenu();
    if (AreAdvertsUsedUp(GlobalStrings::AD_MONSTER_GACHA) && AreAdvertsUsedUp(GlobalStrings::AD_WEAPON_GACHA) &&
        (!withPets || AreAdvertsUsedUp(GlobalStrings::AD_PET_GACHA)))
        return std::nullopt;

    const ZO_LimitedGoodsData& last = ZO_PlayerData::GetLimitedGooldsData();
    GachaCategory category = last.adMon < last.adWea ? GachaCategory::Monster : GachaCategory::Weapon;
    Ticks oldest = std::min(last.adMon, last.adWea);
    if (withPets && last.adPet < oldest) {
        category = GachaCategory::Pet;
        oldest = last.adPet;
    }
    if (oldest + kTicksPerHour > ServerClock::Now()) return std::nullopt;
    return category;
}
