#pragma once
#include "records/tables/Shop.h"
#include "records/title/ZO_EventProduct.h"
#include "ui/Screens.h"
#include "ui/dialogs/CountDialog.h"
#include "ui/widgets/PriceButton.h"

// Asks how many of a product, of the catalog or of an event. It buys nothing, and accepts no number that the player
// can't have.
class PopupBulkPurchase : public CountDialog {
    COMPONENT(PopupBulkPurchase, CountDialog)

public:
    struct PopupData {
        std::string titleAlias = "Shop/str_BulkPurchaseCount";  // a key or a finished text; {0} takes the name
        const data_ShopProductInfo* productInfo = nullptr;
        std::optional<ZO_EventProductItem> eventProductItem;  // a copy: the title data may be read again
        ValueType valueType = ValueType::Min;
        std::function<void(const data_ShopProductInfo&, int count)> onShopProductAcceptAction;
        std::function<void(const ZO_EventProductItem&, int count)> onEventProductItemAction;
        std::function<void()> onDenyAction;  // on every other way out
    };
    static void Open(PopupData data) { Screens::Open<PopupBulkPurchase>(std::move(data)); }

    Part<Image> _icon;
    Part<Text> _textProduct;
    Part<PriceButton> _buttonAccept;
    FIELDS(_icon, _textProduct, _buttonAccept)

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;
    void OnHide() override;

private:
    // Either kind of product, as far as it matters here.
    struct Goods {
        std::string name, picture;
        int amount = 0;
        ItemType priceType = ItemType::None;
        int price = 0;
        int remaining = 0;
    };
    void SetData();
    double Balance() const;
    int GetBuyCount() const;
    void UpdateSelectedText() override;
    void OnClickAccept() override;

    PopupData _popupData;
    Goods _goods;
};
