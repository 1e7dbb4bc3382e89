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
    if (!price) return _wire.After(0, [=, this] { Report(false, iapId); });
    const auto answer = [=, this](bool yes) {
        if (yes)
            Pay(iapId, ticket);
        else
            _wire.After(0, [=, this] { Report(false, iapId); });
    };
    if (_show)
        _show({.kind = PlatformSheet::kPurchase, .iapId = iapId, .priceText = *price}, answer);
    else
        answer(true);
}

void LocalStore::Pay(const std::string& iapId, const std::string& ticket) {
    _wire.Send(
        [=, this]() -> Wire::Answer {
            const auto refused = _server.Carry("Purchase", [&] {
                const Player player = _server.accounts.Enter(ticket);
                const std::string noArguments;
                FunctionCall call(_server, player, noArguments);
                GrantStorePurchase(call, iapId);
            });
            return [=, this] { Report(!refused, iapId); };
        },
        [=, this] { Report(false, iapId); });
}

void LocalStore::Report(bool success, const std::string& iapId) {
    // A listener may remove itself, or others.
    const auto listeners = _listeners;
    for (const auto& [key, listener] : listeners)
        if (_listeners.contains(key)) listener(success, iapId);
}
