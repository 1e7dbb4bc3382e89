/*
 * Runs the shop where the drops of an event are exchanged for goods. Build copies the event's
 * products and ties each list item to an index in that copy, and UpdateData redraws balance and
 * items. A purchase goes from the tap to the count dialog, through the login check, and then to
 * DoPurchase, which tests everything again and calls the cloud script. The page may close between
 * these steps, so the later ones test whether it is still there.
 */
#include "events/trade/EventDrop.h"

#include "backend/BackendLine.h"
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "events/hub/EventPurchase.h"
#include "events/hub/EventRewards.h"
#include "events/schedule/ZO_EventManager.h"
#include "guidance/telemetry/ZO_PurchaseManager.h"
#include "shop/store/PopupBulkPurchase.h"
#include "shop/store/ShopProductListItem.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/widgets/LoginCheck.h"

// Only the first of its goods is shown.
static data_RewardInfo GoodsOfDropProduct(const ZO_EventProductItem& product) {
    // Build leaves out products whose goods come back with the type None.
    return product.goods.empty() ? data_RewardInfo{}
                                 : EventRewards::Of(product.goods[0].vcKey, product.goods[0].amount);
}

static std::string LimitOfDropProduct(const ZO_EventProductItem& product, int bought) {
    if (product.limitedType == LimitedType::No) return "";
    // The order of LimitedType matters here: from EventGoods on, the limit is a bare count such as
    // (2/5), and the kinds before it use the shop's own wording.
    if (product.limitedType >= LimitedType::EventGoods) return Format("({0}/{1})", bought, product.limitQuantity);
    return Localisation::Translate(ShopProductListItem::LimitAliasOf(product.limitedType), bought,
                                   product.limitQuantity);
}

// Nobody shall keep finds for stock that comes only when they are worth nothing any more.
static std::string WhyDropProductIsSoldOut(const ZO_EventProductItem& product) {
    // The kinds before Infinity are the ones whose stock is renewed, so a new kind must be put on
    // the right side of it.
    const bool comesAgain = product.limitedType < LimitedType::Infinity;
    return Localisation::Translate(comesAgain ? "Notice/str_NotBuyLimitQuantity" : "Shop/str_SoldOut");
}

void EventDropListItem::UpdateData(const ZO_EventProductItem& product, int balance) {
    GetObject().name = Format("Trade{0}", product.index);
    const ZO_LimitedGoods* counter = ZO_PlayerData::GetEventLimitedGoods(product.productId);
    // Without a counter nothing was bought yet. With a limit of 5, the fifth purchase makes the
    // product sold out; the type No is never sold out, whatever the count.
    const int bought = counter ? counter->buyCount : 0;
    const bool isSoldOut = product.limitedType != LimitedType::No && bought >= product.limitQuantity;
    const data_RewardInfo goods = GoodsOfDropProduct(product);
    _goods->UpdateData(goods, "", isSoldOut ? RewardStep::State::Received : RewardStep::State::Ahead);
    _textName->text = RewardCell::NameOf(goods);
    _textLimit->text = LimitOfDropProduct(product, bought);
    _buttonBuy->Set({.item = ItemType::DropItem,
                     .price = double(product.price),
                     .refusal = isSoldOut ? WhyDropProductIsSoldOut(product) : "",
                     .balance = balance});
}

void EventDrop::Build() {
    // Copies are kept because the items reach their product by index, both when drawn and when
    // tapped. Build therefore empties, fills and sorts the list before it is shown.
    _products.clear();
    if (const ZO_ClientEventData* event = FindEvent()) {
        for (const ZO_EventProductItem* product : ZO_GameData::EventProduct.FindAll(event->eventData.eventId))
            if (GoodsOfDropProduct(*product).rewardType != ItemType::None) _products.push_back(*product);
    }
    // Products with the same index keep the order of the table.
    std::ranges::stable_sort(_products, {}, &ZO_EventProductItem::index);
    eventDropList->Show<EventDropListItem>(_products.size(), [this](EventDropListItem& item, int i) {
        item.doPurchase = [this, i] { AskHowMany(_products[i]); };
        item.UpdateData(_products[i], Balance());
    });
}

int EventDrop::Balance() const { return ZO_EventManager::GetEventDataMainCount(EventType()); }

void EventDrop::UpdateData() {
    _textBalanceDropItem->text = std::to_string(Balance());
    eventDropList->Refresh();
}

void EventDrop::AskHowMany(const ZO_EventProductItem& product) {
    // The dialog may outlive the page, so the page is held as a Ref and tested before the answer
    // is used.
    const auto accept = [page = Ref(this)](const ZO_EventProductItem& chosen, int count) {
        if (page) page->DoChangeRequest(chosen, count);
    };
    PopupBulkPurchase::Open({.titleAlias = "Notice/str_ExchangeItem",
                             .eventProductItem = product,
                             .valueType = CountDialog::ValueType::Max,
                             .onEventProductItemAction = accept});
}

void EventDrop::DoChangeRequest(const ZO_EventProductItem& product, int count) {
    AfterLoginCheck(*this, [this, product, count] {
        // The page may have been hidden while the login was checked; then nothing is bought.
        if (GetObject().IsActive()) DoPurchase(product, count);
    });
}

void EventDrop::DoPurchase(const ZO_EventProductItem& product, int count) {
    const ZO_ClientEventData* event = FindEvent();
    // The product was copied when the page was built, so its event may have ended or given way to
    // another since then.
    if (!event || event->eventData.eventId != product.eventId) return PopupInstanceToast::Show("Notice/str_endEvent");
    // The balance is read anew: 4 pieces at 30 need 120 drops now, whatever the dialog allowed
    // before.
    const int spend = product.price * count;
    if (!data_ItemType::Find(product.priceType) || Balance() < spend) return;
    // All are paid with the same drops.
    if (std::ranges::any_of(_products, BackendLine::IsUnderWay, &ZO_EventProductItem::productId))
        return PopupInstanceToast::Show("Label/str_Wait");

    // The thanks are told even if the page is gone; only the redraw needs it. The amount is
    // multiplied in 64 bits, so a large count can't overflow an int.
    const auto answer = GetObject().Get<EventPurchase>().Begin(0.8f, [=, page = Ref(this)] {
        const data_RewardInfo goods = GoodsOfDropProduct(product);
        EventPurchase::Tell(Localisation::Translate("Notice/str_EventThanksReward", RewardCell::NameOf(goods),
                                                    count * int64_t(goods.amount)));
        if (page) page->OnChanged();
    });
    // Looks the event up again instead of capturing the pointer from above, because each
    // CheckEvent rebuilds the list that it points into.
    const auto pay = [spend] {
        if (const ZO_ClientEventData* event = ZO_GameData::FindEventByType(Type::DropEvent))
            ZO_EventManager::SpendEventData(spend, *event);
    };
    ZO_CloudScript::EventProduct_Item({product.productId}, count,
                                      [=](const ZO_Result_Wallet* reply) {
                                          // A null reply leaves the wallet as it is but is still
                                          // passed on to answer. On success the wallet changes
                                          // first, so the redraw that follows finds the new state.
                                          if (reply)
                                              ZO_GamePlay::purchaseManager.ChangeWallet_EventProduct(product, count);
                                          answer(reply);
                                      },
                                      {{.gamePlayData = true}, pay});
}
