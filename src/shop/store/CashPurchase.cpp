#include "shop/store/CashPurchase.h"

#include "backend/ZO_PlayerData.h"
#include "gamedata/ZO_GameData.h"
#include "records/ShopOffer.h"
#include "services/Services.h"
#include "shop/store/IAPNotify.h"
#include "ui/dialogs/PopupInstanceToast.h"

void CashPurchase::Buy(const data_ShopProductInfo& product, std::function<void(bool)> done) {
    if (!done) done = [](bool) {};
    IAPNotify& notify = *IAPNotify::Instance();
    if (notify.IsWaiting()) PopupInstanceToast::Show("Label/str_Wait");
    if (notify.IsWaiting() || !ZO_PlayerData::CheckLoginTracket()) return done(false);
    notify.WaitFor(std::move(done));
    Services::Get().store->Buy(product.iapId);
}

std::string CashPurchase::PriceText(const data_ShopProductInfo& product) {
    return Services::Get().store->FindPriceText(product.iapId).value_or("");
}

bool CashPurchase::IsDoubled(const data_ShopProductInfo& product) {
    const ZO_ClientEventData* event = ZO_GameData::FindEventByType(data_EventInfo::Type::EventOnePlusOne);
    return event && ShopOffer::CanBeDoubled(product, ZO_PlayerData::GetWalletForReadOnly(), event->eventData.sDate);
}
