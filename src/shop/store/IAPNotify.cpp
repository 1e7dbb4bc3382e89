#include "shop/store/IAPNotify.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GameData.h"
#include "guidance/telemetry/ZO_PurchaseManager.h"
#include "services/Services.h"
#include "shop/store/CashPurchase.h"
#include "shop/store/IShop.h"
#include "ui/Screens.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupToast.h"
#include "ui/widgets/BusyGuard.h"

void IAPNotify::WaitFor(std::function<void(bool)> done) {
    _done = std::move(done);
    if (std::exchange(_listens, true)) return;
    Services::Get().store->AddListener(
        [me = Ref<IAPNotify>(this)](StoreService::Outcome outcome, const std::string& iapId) {
            if (me) me->OnPurchaseNotify(outcome, iapId);
        });
}

void IAPNotify::OnPurchaseNotify(StoreService::Outcome outcome, const std::string& iapId) {
    if (outcome == StoreService::Outcome::Failed)
        PopupToast::ShowAfterOthers({.titleAlias = "Notice/str_Notify", .contentsAlias = "Notice/str_FailedBuyItem"});
    const data_ShopProductInfo* product = data_ShopProductInfo::FindByIap(iapId);
    // Whoever has signed out meanwhile finds it in the wallet at the next sign-in.
    if (outcome != StoreService::Outcome::Bought || !product || ZO_PlayerData::playerId.empty()) return Finish(false);

    const std::string name =
        Localisation::Translate(product->titleAlias) + (CashPurchase::IsDoubled(*product) ? " ×2" : "");
    const PopupToast::PopupData notice{.titleAlias = "Notice/str_Notify",
                                       .contentsMsg = Localisation::Translate("Notice/str_SingleBuyItem", name),
                                       .picture = product->productIcon};
    Screens::AfterRun([notice] { PopupToast::ShowAfterOthers(notice); });
    IEGetWallet(product);
}

Routine IAPNotify::IEGetWallet(const data_ShopProductInfo* product) {
    constexpr double kMostBusySeconds = 8;
    const BusyGuard busy;
    co_await UnscaledSeconds(WAIT_TIME);
    const auto answered = std::make_shared<bool>(false);
    ZO_PlayerData::GetWallet([answered, product](bool) {
        *answered = true;
        TakeOver(*product);
    });
    // The answer may wait behind another call for long; the player need not.
    const double until = Time::real + kMostBusySeconds;
    while (!*answered && Time::real < until) co_await Frames(1);
    busy.Lower();
    while (!*answered && answered.use_count() > 1) co_await Frames(1);
    Finish(true);
}

void IAPNotify::TakeOver(const data_ShopProductInfo& product) {
    ZO_GamePlay::purchaseManager.ChangeWallet(product.iapId, 1);
    ZO_GameData::CheckSoulBuff();
    ZO_GameData::CheckTimeSubscribe();
    for (const GameplayEventType event : {GameplayEventType::UpdateCoinDia, GameplayEventType::UpdateCoinGoldPiece,
                                          GameplayEventType::UpdateCoinSilverPiece, GameplayEventType::ChangeSoulBuff,
                                          GameplayEventType::CheckNoticeGachaShop})
        CanvasHub::RaiseGameplayEvent(event);
    for (const char* name : {"PopupShop", "PopupBattlePass", "PopupEventShop", "PopupHunterManager"}) {
        const Object* dialog = ZO_DialogManager::Instance()->GetDialog(name);
        if (IShop* shop = dialog ? dialog->Find<IShop>() : nullptr) shop->DoRebuild(product);
    }
}

void IAPNotify::Finish(bool bought) {
    if (const auto done = std::exchange(_done, nullptr)) done(bought);
}
