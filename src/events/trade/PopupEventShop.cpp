/*
 * Lists the hunter looks on sale and sells each through one of three routes. Looks priced in drops
 * lead to the drop event's page, those priced in real money go to the cash purchase, and the rest
 * pass a login check and a question before they are bought. Ownership in the wallet decides what
 * is sold out, what comes last in the list and which clicks are ignored. The hub page at the end
 * takes its figures from the same sorted list.
 */
#include "events/trade/PopupEventShop.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "events/hub/EventPurchase.h"
#include "foundation/app/GameplayEventHub.h"
#include "guidance/telemetry/ZO_Events.h"
#include "guidance/telemetry/ZO_PurchaseManager.h"
#include "records/tables/GameData.h"
#include "shop/store/CashPurchase.h"
#include "shop/store/ShopPurchase.h"
#include "ui/Screens.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupToast.h"
#include "ui/widgets/LoginCheck.h"
#include "ui/widgets/RegionWindow.h"
#include "ui/widgets/RewardCell.h"

static bool OwnsEventSkin(const data_ShopProductInfo& product) {
    return ZO_PlayerData::IsItemdataInWallet(product.productId);
}

void EventShopListItem::UpdateData(const data_ShopProductInfo& product) {
    const bool isSoldOut = OwnsEventSkin(product);
    GetObject().name = product.productId;
    _costsDrops = product.priceType == ItemType::DropItem;
    const data_HunterSkinInfo* skin = data_HunterSkinInfo::FindByProductId(product.productId);
    if (skin) {
        RegionWindow::Show(*_window, skin->region);
        _figure->UpdateData(true, skin->skinId);
    }
    _imageDiscount->sprite = product.discount;
    _textTitle->text = Localisation::Translate(product.titleAlias);
    // A product without a skin row still gets its text, with 0 as the passive's value.
    _textDesc->text =
        Localisation::Translate(product.subTitleAlias, skin ? data_PassiveData::ValueOf(skin->passive) : 0);
    if (product.rewardType == ItemType::Diamond && product.amount > 0)
        _textDesc->text += "\n+ " + Localisation::Translate("Shop/str_HunterSkinAddGoods_Dia", product.amount);
    // One of each look can be owned, so the counter reads 0 of 1 before the purchase and 1 of 1
    // after it.
    _textLimit->text = Localisation::Translate("Shop/str_InfinityLimitProduct", int(isSoldOut), 1);

    // The button has three faces: the name of the drop item, a price in game currency, or plain
    // text for real money and sold out. Sold out wins over every price, which is why both early
    // returns test it first.
    if (!isSoldOut && _costsDrops) return _buttonBuy->SetPlain(RewardCell::NameOf({ItemType::DropItem}));
    if (!isSoldOut && product.priceType != ItemType::RM)
        return _buttonBuy->Set({product.priceType, double(product.price)});
    _buttonBuy->SetPlain(isSoldOut ? Localisation::Translate("Shop/str_SoldOut") : CashPurchase::PriceText(product));
    _buttonBuy->SetGrey(isSoldOut);
}

void EventShopListItem::OnClickItem() {
    if (_costsDrops) return GoPopupEvent();
    doPurchase();
}

void EventShopListItem::GoPopupEvent() {
    // The shop is hidden before the event page is asked for, so the two don't lie on top of each
    // other.
    ZO_DialogManager::Instance()->DoHideMe("PopupEventShop");
    CanvasHub::RaiseGameplayEvent(GameplayEventType::OpenPopupEvent, int(data_EventInfo::Type::DropEvent));
}

void PopupEventShop::Open() {
    Screens::Open<PopupEventShop>({}, [](PopupEventShop&) { ZO_Events::Purchase(); });
}

std::vector<const PopupEventShop::Product*> PopupEventShop::Products() {
    std::vector<const Product*> products;
    Product::FindAll(Product::Category::HunterSkin, products);
    // The pair sorts by ownership first, as false comes before true, then by rising priority. An
    // unowned look of priority 9 thus stands before an owned one of priority 1, and equal pairs
    // keep the order of the table.
    std::ranges::stable_sort(products, {},
                             [](const Product* skin) { return std::pair(OwnsEventSkin(*skin), skin->priority); });
    return products;
}

void PopupEventShop::OnShow() {
    _pageTitle->AddCloseEvent([this] { Close(); });
    ZO_GameData::CheckLimitedGoods();
    ZO_GamePlay::purchaseManager.Init();
    _banner->Show("Event/str_EventShop_Looks");
    OnTurn(Turn::Events);
    OnReBuild();
}

void PopupEventShop::OnTurn(Turn) {
    // Without a running event the banner gets no days, and the shop still works.
    if (const ZO_ClientEventData* event = ZO_GameData::FindEventByType(data_EventInfo::Type::EventShop))
        _banner->SetDaysLeft(event->eventData);
}

void PopupEventShop::OnReBuild() {
    const std::vector<const Product*> products = Products();
    // The callback keeps its own copy of the sorted list. A Refresh after a purchase therefore
    // leaves the bought look in its place, and the new order shows when the shop is next opened.
    _eventShopList->Show<EventShopListItem>(products.size(), [this, products](EventShopListItem& item, int i) {
        item.doPurchase = [this, product = products[i]] { OnClickItem(*product); };
        item.UpdateData(*products[i]);
    });
}

// The store's sheet, the question and the overlay cover the list in turn, so it needs no block of its own.
void PopupEventShop::OnClickItem(const Product& product) {
    // Owned looks stay listed, so a click on one has to be turned away here.
    if (OwnsEventSkin(product)) return;
    if (product.priceType == ItemType::RM) {
        return CashPurchase::Buy(product, [&product](bool bought) {
            if (bought) ZO_GameData::PurchaseResultHunterSkin(product.productId);
        });
    }
    AfterLoginCheck(*this, [this, &product] { AskToBuy(product); });
}

void PopupEventShop::AskToBuy(const Product& product) {
    const auto accept = [shop = Ref(this), &product] {
        if (shop) shop->DoPurchase(product);
    };
    PopupToast::Show({.titleAlias = "Notice/str_BuyItem",
                      .contentsMsg = ShopPurchase::QuestionFor(product),
                      .onAcceptCallback = accept,
                      .onDenyCallback = [] {}});
}

// The receipt's callback must exist before Begin can supply the answer it calls, so both share a
// holder that is filled once Buy has accepted. The receipt has to arrive after that.
void PopupEventShop::DoPurchase(const Product& product) {
    // The wait begins only when the purchase has been accepted.
    const auto answer = std::make_shared<EventPurchase::Answer>();
    const bool isSent = ShopPurchase::Buy(product, 1, [answer, &product](const ShopPurchase::Receipt& receipt) {
        // Recorded before the answer is passed on, because the answer leads to the redraw that
        // reads ownership.
        if (receipt.bought) ZO_GameData::PurchaseResultHunterSkin(product.productId);
        (*answer)(receipt.bought);
    });
    if (!isSent) return;
    *answer = GetObject().Get<EventPurchase>().Begin(1.2f, [&product] {
        EventPurchase::Tell(
            Localisation::Translate("Notice/str_SingleBuyItem", Localisation::Translate(product.titleAlias)));
        // It may be another visit by now.
        ZO_Dialog* open = ZO_DialogManager::Instance()->GetController("PopupEventShop");
        // The dialog is found by name, so that name must belong to this class for the cast to
        // hold.
        if (open) static_cast<PopupEventShop*>(open)->DoRebuild(product);
    });
}

void EventShopEvent::Build() {
    const auto products = PopupEventShop::Products();
    // Figures without a product or skin are hidden: with three figures and two products, the third
    // is switched off.
    for (size_t i = 0; i < _figures.size(); ++i) {
        const auto* skin = i < products.size() ? data_HunterSkinInfo::FindByProductId(products[i]->productId) : nullptr;
        _figures[i]->GetObject().SetActive(skin);
        if (skin) _figures[i]->UpdateData(true, skin->skinId);
    }
}
