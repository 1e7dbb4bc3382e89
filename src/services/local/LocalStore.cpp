#include "services/local/LocalStore.h"

#include "records/tables/GameData.h"
#include "services/backend/functions/Products.h"

std::optional<std::string> LocalStore::FindPriceText(const std::string& iapId) const {
    const auto* product = iapId.empty() ? nullptr : data_ShopProductInfo::FindByIap(iapId);
    if (!product || product->priceType != ItemType::RM) return {};
    return "$" + std::to_string(product->price) + ".00";
}

void LocalStore::Buy(const std::string& iapId) {
    const auto price = FindPriceText(iapId);
    const std::string ticket = _login.Ticket();
    if (!price) return _wire.After(0, [=, this] { Report(Outcome::Failed, iapId); });
    const auto answer = [=, this](bool yes) {
        if (yes)
            Pay(iapId, ticket, RandomDigits(20));
        else
            _wire.After(0, [=, this] { Report(Outcome::Cancelled, iapId); });
    };
    if (_show)
        _show({.kind = PlatformSheet::kPurchase, .iapId = iapId, .priceText = *price}, answer);
    else
        answer(true);
}

// Without an answer nobody knows whether it was granted, so it is asked for again until one comes.
void LocalStore::Pay(const std::string& iapId, const std::string& ticket, const std::string& receipt) {
    constexpr double kPause = 1;
    _wire.Send(
        [=, this]() -> Wire::Answer {
            const bool bought = CarryStorePurchase(_server, ticket, iapId, receipt);
            return [=, this] { Report(bought ? Outcome::Bought : Outcome::Failed, iapId); };
        },
        [=, this] { _wire.After(kPause, [=, this] { Pay(iapId, ticket, receipt); }); });
}

void LocalStore::Report(Outcome outcome, const std::string& iapId) {
    // A listener may remove itself, or others.
    const auto listeners = _listeners;
    for (const auto& [key, listener] : listeners)
        if (_listeners.contains(key)) listener(outcome, iapId);
}
