#pragma once
#include "engine/routines/Routine.h"
#include "foundation/utils/Singletons.h"
#include "records/tables/Shop.h"
#include "services/PlatformServices.h"

// Hears how every purchase in the store ends, whatever has become of the screen that began it. After a granted one it
// tells the player, reads the wallet again and has the open dialogs rebuilt (IShop).
class IAPNotify : public MonoSingleton<IAPNotify> {
    COMPONENT(IAPNotify, MonoSingleton<IAPNotify>)

public:
    static constexpr float WAIT_TIME = 1;

    // One purchase at a time: from its sheet until the wallet shows it.
    bool IsWaiting() const { return _done != nullptr; }
    void WaitFor(std::function<void(bool bought)> done);

    void OnPurchaseNotify(StoreService::Outcome outcome, const std::string& iapId);

private:
    Routine IEGetWallet(const data_ShopProductInfo* product);
    static void TakeOver(const data_ShopProductInfo& product);
    void Finish(bool bought);

    std::function<void(bool)> _done;
    bool _listens = false;
};
