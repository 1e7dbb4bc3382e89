// Eggs, tickets, diamonds and videos become monsters, weapons and pets.
#include "backend/Staging.h"
#include "backend/ZO_PlayerData.h"
#include "engine/text/Format.h"
#include "gamedata/ZO_GameData.h"
#include "hunter/inventory/Inventory.h"
#include "records/tables/GameData.h"
#include "shop/summon/GachaKind.h"
#include "shop/summon/PopupGachaShop.h"
#include "shop/summon/Summoning.h"
#include "tools/player/Habit.h"
#include "tools/player/OpenScreen.h"
#include "tools/player/Player.h"

namespace {

constexpr double kDiamondsForTheShop = 1000;

// The caller has to make sure that the summon can be paid or is due, because a refusal throws.
void Summon(Player& player, const data_GachaShopInfo& size) {
    OpenScreen<PopupGachaShop> screen(player, GameplayEventType::OpenPopupGachaShop, int(size.gachaCategory));
    // Shared with the callback, so that a late answer still finds its place if waiting has ended.
    // Empty means no answer yet and 0 means that nothing was drawn; both end in the exception
    // below.
    const auto drawn = std::make_shared<std::optional<size_t>>();
    player.ReachInto(Format("summon {0} {1}", int(size.gachaCategory), int(size.gachaType)));
    Summoning::Draw(size, [drawn](const Summoning::Result& result) { *drawn = result.ids.size(); });
    player.Await([&] { return drawn->has_value(); });
    if (drawn->value_or(0) == 0) throw std::runtime_error("a summon that can be paid is refused");
    player.Gained();
}

// The largest size that the budget pays; none below eleven, which bring one for free.
const data_GachaShopInfo* LargestSummon(GachaCategory category, GachaMoneyType money, double budget) {
    // The sizes are tried from the largest down, and a size that the table lacks for this money is
    // passed over. A price equal to the budget is accepted.
    if (!GachaKind::Of(category).IsOpen()) return nullptr;
    for (const GachaType type : {GachaType::Type_120, GachaType::Type_58, GachaType::Type_34, GachaType::Type_11})
        if (const auto* size = data_GachaShopInfo::Find(type, category, money); size && size->price <= budget)
            return size;
    return nullptr;
}

const Habit kSummons("summons", Habit::Summon, 0, [](Player& player) {
    for (const GachaCategory category : GachaKind::kCategories) {
        const GachaKind& kind = GachaKind::Of(category);
        // The purse is read again after each summon, so leftover tickets go into smaller sizes
        // until not even eleven can be paid.
        while (const auto* size = LargestSummon(category, kind.ticketMoney, Purse::Owned(kind.ticket)))
            Summon(player, *size);
    }
    // Diamonds go to whichever of the two has had fewer.
    const GachaCategory behind =
        std::ranges::min({GachaCategory::Monster, GachaCategory::Weapon}, {}, ZO_PlayerData::GetGachaCount);
    // Of 3000 diamonds, 2000 may be spent. With fewer than 1000 the budget is negative and no size
    // with a price fits it.
    const double spare = Purse::Owned(ItemType::Diamond) - kDiamondsForTheShop;
    // At most one summon for diamonds a run, unlike the tickets.
    if (const auto* size = LargestSummon(behind, GachaMoneyType::Dia, spare)) Summon(player, *size);
});

// The five a day that grow; nobody keeps watching for the small ones after them.
const Habit kWatchesForSummons("videos", Habit::Summon, 0, [](Player& player) {
    ZO_GameData::CheckLimitedGoods();
    for (const GachaCategory category : GachaKind::kCategories) {
        const GachaKind& kind = GachaKind::Of(category);
        if (!kind.IsAdvertDue() || kind.AdvertsWatched() >= ZO_Constants::MAX_AD_GACHA_COUNT) continue;
        if (!player.WatchAdvert()) continue;
        // Checked again after the video, before AdvertStep decides which size it has earned. Each
        // category gets one video a run at most, and none watched means no summon.
        ZO_GameData::CheckLimitedGoods();
        Summon(player, *data_GachaShopInfo::Find(kind.AdvertStep(), category));
    }
});

const Habit kOpensEggs("eggs", Habit::Summon, 30, [](Player& player) {
    for (const data_ItemType& egg : Tables().itemTypeList) {
        const int count = Inventory::IsEgg(egg.type) ? int(Inventory::AmountOf(egg.type)) : 0;
        if (count == 0) continue;
        player.ReachInto(egg.vcKey);
        // The whole stack is opened in one call. As the count is above zero here, an empty answer
        // means that something went wrong.
        if (Inventory::OpenEggs(egg, count, [](bool) {}).empty()) player.Fault("eggs don't open: " + egg.vcKey);
        player.Wait(0.5);
        player.Gained();
    }
});

}  // namespace
