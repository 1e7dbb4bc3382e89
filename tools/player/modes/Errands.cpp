#include "tools/player/modes/Errands.h"

#include "backend/Staging.h"
#include "backend/ZO_PlayerData.h"
#include "engine/scene/World.h"
#include "gamedata/ZO_GameData.h"
#include "modes/frame/ModeController.h"
#include "records/tables/GameData.h"
#include "shop/store/ShopPurchase.h"
#include "ui/widgets/BusyGuard.h"

namespace Errands {

bool IsShown(const std::string& dialog) { return ZO_DialogManager::Instance()->GetController(dialog); }

ZO_Dialog* AwaitDialog(Player& player, const std::string& dialog, double patience) {
    if (player.Await([&] { return IsShown(dialog); }, patience)) player.Wait(0.5);
    if (!IsShown(dialog)) player.Fault(dialog + " doesn't come");
    return ZO_DialogManager::Instance()->GetController(dialog);
}

bool Buy(Player& player, const std::string& productId, double keep) {
    const data_ShopProductInfo& product = *data_ShopProductInfo::FindByProductId(productId);
    if (Purse::Owned(product.priceType) < product.price + keep) return false;
    ZO_GameData::CheckLimitedGoods();  // as the shop does when it opens
    const auto isBought = std::make_shared<std::optional<bool>>();
    const auto onReceipt = [isBought](const ShopPurchase::Receipt& receipt) { *isBought = receipt.bought; };
    if (ShopPurchase::OfferOf(product).state != ShopOffer::State::Open) return false;
    player.ledger.Book("waves");
    const BusyGuard busy;  // after a purchase it is the screen that takes the overlay down
    if (!ShopPurchase::Buy(product, 1, onReceipt)) return false;
    player.Await([&] { return isBought->has_value(); });
    if (*isBought != true) player.Fault("the service refuses what the shop offers: " + productId);
    player.ledger.Book("shop");
    player.Gained();
    return *isBought == true;
}

double AwaitResult(Player& player, const std::function<void()>& eachSecond) {
    constexpr double kLongestFight = 15 * kMinute;
    const auto isFighting = [] {
        const auto* mode = World::FindComponent<ModeController>();
        return mode && mode->state() == ModeController::State::Fighting;
    };
    if (!player.Await(isFighting)) throw std::runtime_error("a side mode doesn't begin on " + player.Now().ToText());
    const Ref<ModeController> mode = World::FindComponent<ModeController>();
    const double began = player.Elapsed();
    while (!player.Await([&] { return !mode || mode->state() != ModeController::State::Fighting; }, 1)) {
        if (player.Elapsed() > began + kLongestFight)
            throw std::runtime_error("a side mode's fight doesn't end on " + player.Now().ToText());
        if (eachSecond) eachSecond();
    }
    return player.Elapsed() - began;
}

void GoHome(Player& player, const std::string& lobby, const std::string& button) {
    player.Do("press " + button);
    AwaitDialog(player, lobby);
    player.ReturnToTheFight();
}

}  // namespace Errands
