/*
 * Trades mystery eggs for gem coins through one bulk product of the shop table. A click passes
 * from the egg check to the count dialog, then through the login check to the purchase on the
 * server, and the payment goes along with that request. Button, cards and static queries look up
 * the same product, so they agree on its price.
 */
#include "events/trade/EventExchange.h"

#include "backend/BackendLine.h"
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "events/hub/EventPurchase.h"
#include "shop/store/PopupBulkPurchase.h"
#include "shop/store/ShopPurchase.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/widgets/LoginCheck.h"

// A row with another sales method counts as missing, so callers must be ready for null.
static const data_ShopProductInfo* FindEggExchange() {
    const data_ShopProductInfo* product = data_ShopProductInfo::FindByProductId("item_ex_01");
    return product && product->salesMethod == data_ShopProductInfo::SalesMethod::Bulk ? product : nullptr;
}

bool EventExchange::CanExchange() {
    const data_ShopProductInfo* product = FindEggExchange();
    return product && Purse::Owned(product->priceType) >= product->price;
}

int EventExchange::EggsForOne() {
    const data_ShopProductInfo* product = FindEggExchange();
    return product ? product->price : 0;
}

void EventExchange::UpdateData() {
    _textPrice->text = Format("{0:N0}", Purse::Owned(ItemType::MonsterEggMystery));
    _buttonExchange->SetGrey(!CanExchange());
    if (const data_ShopProductInfo* product = FindEggExchange()) {
        _given->UpdateData({product->priceType, 0, float(product->price)}, "");
        _taken->UpdateData({product->rewardType, 0, float(product->amount)}, "");
    }
}

void EventExchange::OnClickExchange() {
    constexpr ItemType kEgg = ItemType::MonsterEggMystery;
    if (!CanExchange()) {
        // Some eggs, but too few, get another message than none at all: at a price of 10, owning 4
        // leads to NotEnough.
        const bool hasSome = Purse::Owned(kEgg) > 0;
        return PopupInstanceToast::Show(
            {.itemType = kEgg,
             .msg = hasSome ? PriceButton::NotEnough(kEgg) : Localisation::Translate("Notice/str_NoHaveMonsterEgg")});
    }
    // The dialog's answer may come after the page is gone, hence the Ref.
    const auto accept = [page = Ref(this)](const data_ShopProductInfo& chosen, int count) {
        if (page) page->DoChangeRequest(chosen, count);
    };
    PopupBulkPurchase::Open({.productInfo = FindEggExchange(),
                             .valueType = CountDialog::ValueType::Max,
                             .onShopProductAcceptAction = accept});
}

void EventExchange::DoChangeRequest(const data_ShopProductInfo& product, int count) {
    AfterLoginCheck(*this, [this, &product, count] {
        if (GetObject().IsActive()) DoPurchase(product, count);
    });
}

void EventExchange::DoPurchase(const data_ShopProductInfo& product, int count) {
    // The price is a negative amount: 3 pieces at 10 eggs each give -30, tested by Covers here and
    // handed to Pay below.
    const Money price{{product.priceType, -double(product.price) * count}};
    if (!Purse::Covers(price)) return;
    if (BackendLine::IsUnderWay(product.iapId)) return PopupInstanceToast::Show("Label/str_Wait");
    // Widened before multiplying, so a large count can't overflow an int.
    const int64_t coins = int64_t(product.amount) * count;
    // The wait begins after both refusals above, so neither leaves it running. The message needs
    // no page; the redraw does.
    const auto answer = GetObject().Get<EventPurchase>().Begin(0.8f, [page = Ref(this), coins] {
        EventPurchase::Tell(Localisation::Translate("Notice/str_EventExchangeReward",
                                                    Localisation::Translate("Item/str_NameGemCoin"), coins));
        if (page) page->OnChanged();
    });
    ZO_CloudScript::PurchaseProduct_Item(product.iapId, count, answer,
                                         {.sections = {.gamePlayData = true},
                                          .add = [price] { Purse::Pay(price); },
                                          .price = ShopPurchase::PriceOf(product, count)});
}
