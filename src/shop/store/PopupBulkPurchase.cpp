#include "shop/store/PopupBulkPurchase.h"

#include "backend/BackendLine.h"
#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "events/schedule/ZO_EventManager.h"
#include "foundation/utils/Wording.h"
#include "shop/store/ShopPurchase.h"

template <class Product>
static int GetLimitedProductCount(const Product& product, const ZO_EventLimitedGoodsData& limits) {
    if (product.limitedType == LimitedType::No) return ShopPurchase::kMostAtOnce;
    const ZO_LimitedGoods* counter = limits.Find(product.productId);
    return std::clamp(product.limitQuantity - (counter ? counter->buyCount : 0), 0, ShopPurchase::kMostAtOnce);
}

void PopupBulkPurchase::OnShow() {
    SetData();
    const std::string& title = _popupData.titleAlias;
    _popupTitle->SetTitleText(Format(Localisation::Has(title) ? Localisation::Translate(title) : title, _goods.name));
    _icon->sprite = _goods.picture;
    Offer(std::min(_goods.remaining, GetBuyCount()), _popupData.valueType);
}

void PopupBulkPurchase::OnHide() {
    if (const auto deny = std::exchange(_popupData, {}).onDenyAction) deny();
}

void PopupBulkPurchase::SetData() {
    _goods = {};
    const data_ItemType* item = nullptr;
    if (const data_ShopProductInfo* product = _popupData.productInfo) {
        item = data_ItemType::Find(product->rewardType);
        _goods = {Localisation::Translate(product->titleAlias),
                  product->productIcon,
                  product->amount,
                  product->priceType,
                  product->price,
                  GetLimitedProductCount(*product, ZO_PlayerData::GetLimitedGooldsData())};
    } else if (const auto& offered = _popupData.eventProductItem; offered && !offered->goods.empty()) {
        item = data_ItemType::Find(offered->goods[0].vcKey);
        if (const data_ItemType* money = data_ItemType::Find(offered->priceType))
            _goods = {.amount = offered->goods[0].amount,
                      .priceType = money->type,
                      .price = offered->price,
                      .remaining = GetLimitedProductCount(*offered, ZO_PlayerData::GetEventLimitedGoodsData())};
    }
    if (!item) return;
    _goods.name = Localisation::Translate(item->nameAlias);
    _goods.picture = item->res;
}

// What the drop event drops is counted in its own record.
double PopupBulkPurchase::Balance() const {
    if (_goods.priceType != ItemType::DropItem) return BackendLine::FreeToSpend(_goods.priceType);
    return ZO_EventManager::GetEventDataMainCount(data_EventInfo::Type::DropEvent);
}

int PopupBulkPurchase::GetBuyCount() const {
    return _goods.price > 0 ? int(std::min<double>(Balance() / _goods.price, ShopPurchase::kMostAtOnce)) : 0;
}

void PopupBulkPurchase::UpdateSelectedText() {
    _textProduct->text = Wording::Pair(_goods.name, Number(int64_t(_goods.amount) * SelectedNumber(), "N0"));
    const std::string refusal = _goods.remaining > 0 ? "" : Localisation::Translate("Notice/str_NotBuyLimitQuantity");
    _buttonAccept->Set({_goods.priceType, double(_goods.price) * SelectedNumber(), refusal, Balance()});
}

void PopupBulkPurchase::OnClickAccept() {
    const PopupData chosen = std::exchange(_popupData, {});
    Close();
    if (chosen.productInfo && chosen.onShopProductAcceptAction)
        chosen.onShopProductAcceptAction(*chosen.productInfo, SelectedNumber());
    if (chosen.eventProductItem && chosen.onEventProductItemAction)
        chosen.onEventProductItemAction(*chosen.eventProductItem, SelectedNumber());
}
