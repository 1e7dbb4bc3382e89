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
            Pay(iapId, ticket, RandomDigits(20), false);
        else
            _wire.After(0, [=, this] { Report(Outcome::Cancelled, iapId); });
    };
    if (_show)
        _show({.kind = PlatformSheet::kPurchase, .iapId = iapId, .priceText = *price}, answer);
    else
        answer(true);
}

// Without an answer nobody knows whether it was granted, so it is asked for again until one comes.
void LocalStore::Pay(const std::string& iapId, const std::string& ticket, const std::string& receipt, bool isInDoubt) {
    constexpr double kPause = 1;
    const auto again = [=, this] { _wire.After(kPause, [=, this] { Pay(iapId, ticket, receipt, true); }); };
    _wire.Send(
        [=, this]() -> Wire::Answer {
            const std::optional<BackendError> error = CarryStorePurchase(_server, ticket, iapId, receipt);
            if (isInDoubt && error && error->code == BackendError::kMaintenance) return again;
            // Whoever has signed out meanwhile finds at the next sign-in what was granted.
            const bool isUnknown = isInDoubt && error && error->code == BackendError::kNotSignedIn;
            const Outcome outcome = !error ? Outcome::Bought : isUnknown ? Outcome::Cancelled : Outcome::Failed;
            return [=, this] { Report(outcome, iapId); };
        },
        again);
}

void LocalStore::Report(Outcome outcome, const std::string& iapId) {
    // A listener may remove itself, or others.
    const auto listeners = _listeners;
    for (const auto& [key, listener] : listeners)
        if (_listeners.contains(key)) listener(outcome, iapId);
}
