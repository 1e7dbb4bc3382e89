#pragma once
#include "events/hub/EventPage.h"
#include "records/tables/Shop.h"
#include "shop/store/IShop.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/CellList.h"
#include "ui/widgets/PriceButton.h"
#include "ui/widgets/UIMonsterPlayer.h"

// A look of the hunter, alive in its own land, and its price.
class EventShopListItem : public Component {
    COMPONENT(EventShopListItem, Component)

public:
    Part<Object> _window;
    Part<UIMonsterPlayer> _figure;
    Part<Image> _imageDiscount;
    Part<Text> _textTitle, _textDesc, _textLimit;
    Part<PriceButton> _buttonBuy;
    FIELDS(_window, _figure, _imageDiscount, _textTitle, _textDesc, _textLimit, _buttonBuy)
    HANDLERS(OnClickItem)

    std::function<void()> doPurchase;

    void UpdateData(const data_ShopProductInfo& product);

private:
    void OnClickItem();
    static void GoPopupEvent();

    bool _costsDrops = false;  // those are traded on their own event's page
};

// The event shop: looks for the hunter, one of each. It opens whether or not its event runs.
class PopupEventShop : public ZO_Dialog, public IShop {
    COMPONENT(PopupEventShop, ZO_Dialog)

public:
    static void Open();

    using Product = data_ShopProductInfo;
    static std::vector<const Product*> Products();  // as listed: what the player owns comes last

    Part<PageTitle> _pageTitle;
    Part<EventBanner> _banner;
    Part<CellList> _eventShopList;
    FIELDS(_pageTitle, _banner, _eventShopList)

    void OnShow() override;
    void OnTurn(Turn) override;
    void DoRebuild(const Product&) override { _eventShopList->Refresh(); }  // the next look stays where it is, too

private:
    void OnReBuild();
    void OnClickItem(const Product& product);
    void AskToBuy(const Product& product);
    void DoPurchase(const Product& product);
};

// Its page in the hub. Days of grace don't count here.
class EventShopEvent : public EventContent {
    COMPONENT(EventShopEvent, EventContent)

public:
    std::vector<Part<UIMonsterPlayer>> _figures;
    FIELDS(_figures)

private:
    void Build() override;
    int GraceDays(const ZO_EventData&) const override { return 0; }
};
