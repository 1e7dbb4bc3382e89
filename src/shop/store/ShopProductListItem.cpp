#include "shop/store/ShopProductListItem.h"

#include "arena/worldboss/ZO_BattleDataManager.h"
#include "engine/text/Localisation.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/tables/Buffs.h"
#include "shop/store/CashPurchase.h"
#include "shop/store/ShopProductList.h"
#include "shop/store/ShopPurchase.h"
#include "ui/widgets/ButtonItemInfo.h"
#include "ui/widgets/ItemLooks.h"

const char* ShopProductListItem::LimitAliasOf(LimitedType period) {
    switch (period) {
        case LimitedType::Day: return "Shop/str_DailyLimitProduct";
        case LimitedType::Week: return "Shop/str_WeekLimitProduct";
        case LimitedType::Month: return "Shop/str_MonthLimitProduct";
        case LimitedType::Year: return "Shop/str_YearLimitProduct";
        default: return "Shop/str_InfinityLimitProduct";
    }
}

// Whoever pays for a blessing reads first what it gives.
static std::string SubtitleOf(const data_ShopProductInfo& product) {
    if (product.subTitleAlias.empty()) return "";
    const bool isBlessing = product.category == data_ShopProductInfo::Category::Buff;
    const data_SoulBuffInfo* blessing = isBlessing ? data_SoulBuffInfo::Find(product.commonData) : nullptr;
    return Localisation::Translate(product.subTitleAlias, blessing ? data_PassiveData::ValueOf(blessing->passive) : 0);
}

void ShopProductListItem::UpdateData(const data_ShopProductInfo& product) {
    using State = ShopOffer::State;
    _product = &product;
    GetObject().name = product.productId;
    const ShopOffer offer = ShopPurchase::OfferOf(product);
    _textTitle->text = Localisation::Translate(product.titleAlias);
    _textSubTitle->text = SubtitleOf(product);
    _imageLight->colour = ItemLooks::LightOf(product.rewardType);
    _icon->sprite = product.productIcon;
    _icon->GetObject().Get<ButtonItemInfo>().SetItemType(product.rewardType);
    _icon->grey = offer.state == State::SoldOut || offer.state == State::PastStage;
    _discount->sprite = product.discount;
    _goOnePlusOne->SetActive(CashPurchase::IsDoubled(product));
    _goLock->SetActive(offer.state == State::NeedsStep);
    _goStamp->SetActive(offer.state == State::Owned || (offer.state == State::Subscribed && offer.bought > 0));

    _textLimit->GetObject().Parent()->SetActive(product.limitedType != LimitedType::No);
    _textLimit->text = Localisation::Translate(LimitAliasOf(product.limitedType), offer.bought, product.limitQuantity);
    _textNote->text = NoteText(product, offer);
    _textNote->GetObject().SetActive(!_textNote->text.empty());
    ShowPrice(offer);
}

void ShopProductListItem::ShowPrice(const ShopOffer& offer) {
    using State = ShopOffer::State;
    const bool isGone = ShopPurchase::IsSkillBook(*_product) && !ZO_BattleDataManager::CanPurchaseWorldBossSkill();
    const bool isOnSale = !isGone && (offer.state == State::Open || offer.state == State::NeedsStep);
    if (isOnSale && _product->priceType != ItemType::RM)
        return _buttonBuy->Set({_product->priceType, double(_product->price)});
    const char* why = "Shop/str_SoldOut";
    if (offer.state == State::Owned) why = "Shop/str_BuyDone";
    if (offer.state == State::PastStage) why = "str_endEvent";
    _buttonBuy->SetPlain(isOnSale ? CashPurchase::PriceText(*_product) : Localisation::Translate(why));
    _buttonBuy->SetGrey(isGone || offer.state != State::Open);
}

std::string ShopProductListItem::Refusal(const data_ShopProductInfo& product) {
    using State = ShopOffer::State;
    const ShopOffer offer = ShopPurchase::OfferOf(product);
    const bool isSoldOut = offer.state == State::SoldOut;
    if (offer.state == State::Owned || (isSoldOut && product.limitedType == LimitedType::Infinity))
        return Localisation::Translate("Shop/str_BuyDone");
    return isSoldOut ? Localisation::Translate("Notice/str_NotBuyLimitQuantity") : NoteText(product, offer);
}

std::string ShopProductListItem::NoteText(const data_ShopProductInfo& product, const ShopOffer& offer) {
    if (offer.state == ShopOffer::State::NeedsStep) return ConditionText(product);
    if (offer.state == ShopOffer::State::Subscribed) {
        const Ticks left = offer.subscribedUntil - ServerClock::Now();
        return Localisation::Translate("Popup/str_LeftTime", left / kTicksPerDay, left % kTicksPerDay / kTicksPerHour);
    }
    const std::string place = product.stageLimite > 0 ? ZO_GamePlay::StageName(product.stageLimite) : "";
    return place.empty() ? "" : Localisation::Translate("Etc/str_LimitedByStage", place);
}

std::string ShopProductListItem::ConditionText(const data_ShopProductInfo& product) {
    const auto* before = data_ShopProductInfo::FindByProductId(product.category, product.conditionId);
    if (!before) return Localisation::Translate("Label/str_Locked");
    return Localisation::Translate("Shop/str_ConditionStepUp", Localisation::Translate(before->titleAlias));
}

void ShopProductListItem::OnClickItem() { GetObject().FindInParents<ShopProductList>()->OnClickItem(*_product); }
