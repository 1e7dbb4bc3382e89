#pragma once
#include "services/local/LocalBackend.h"

// A store that takes no money: the sheet asks, and the backend grants.
class LocalStore final : public StoreService {
public:
    LocalStore(BackendServer& server, const LocalBackend& login, Wire& wire, const ShowPlatformSheet& show)
        : _server(server), _login(login), _wire(wire), _show(show) {}
    std::optional<std::string> FindPriceText(const std::string& iapId) const override;
    void Buy(const std::string& iapId) override;
    int AddListener(OnPurchase listener) override {
        _listeners[++_lastKey] = std::move(listener);
        return _lastKey;
    }
    void RemoveListener(int key) override { _listeners.erase(key); }

private:
    void Pay(const std::string& iapId, const std::string& ticket, const std::string& receipt, bool isInDoubt);
    void Report(Outcome, const std::string& iapId);

    BackendServer& _server;
    const LocalBackend& _login;
    Wire& _wire;
    const ShowPlatformSheet& _show;
    std::map<int, OnPurchase> _listeners;
    int _lastKey = 0;
};
