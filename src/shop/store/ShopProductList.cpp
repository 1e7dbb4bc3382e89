#include "shop/store/ShopProductList.h"

#include "arena/worldboss/ZO_BattleDataManager.h"
#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "hunter/artifacts/PopupNewArtifact.h"
#include "records/ZO_Constants.h"
#include "shop/store/CashPurchase.h"
#include "shop/store/PopupBulkPurchase.h"
#include "shop/store/ShopProductListItem.h"
#include "ui/Screens.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupToast.h"
#include "ui/rewards/PopupRewardItem.h"
#include "ui/widgets/BusyGuard.h"
#include "ui/widgets/LoginCheck.h"

std::vector<const data_ShopProductInfo*> ShopProductList::ShopProductDataSort(Product::Category category) {
    using enum Product::Category;
    const bool soldOutGoesLast =
        category == Item || category == Diamond || category == LimitedPackage || category == BigDeal;
    std::vector<const Product*> products;
    Product::FindAll(category, products);
    std::ranges::stable_sort(products, {}, [=](const Product* product) {
        const ShopOffer::State state = ShopPurchase::OfferOf(*product).state;
        return std::tuple(soldOutGoesLast && state == ShopOffer::State::SoldOut, state == ShopOffer::State::PastStage,
                          product->priority);
    });
    return products;
}

void ShopProductList::Build(Product::Category category) {
    _category = category;
    const std::vector<const Product*> products = ShopProductDataSort(category);
    Show<ShopProductListItem>(products.size(),
                              [products](ShopProductListItem& item, int index) { item.UpdateData(*products[index]); });
}

void ShopProductList::DoReBuild() {
    const float position = ScrollPosition();
    Build(_category);
    SetScrollPosition(std::min(position, ScrollSize()));
}

void ShopProductList::JumpToGoods(ItemType wanted) {
    const std::vector<const Product*> products = ShopProductDataSort(_category);
    const auto found = std::ranges::find(products, wanted, &Product::rewardType);
    if (wanted != ItemType::None && found != products.end()) JumpTo(int(found - products.begin()), 0);
}

void ShopProductList::OnClickItem(const Product& product) {
    if (product.priceType == ItemType::RM) return BuyForCash(product);
    if (!ZO_PlayerData::CheckLoginTracket()) return;
    if (!ShopPurchase::CanPay(product))
        return PopupInstanceToast::Show({.msg = PriceButton::NotEnough(product.priceType)});
    if (ShopPurchase::IsWaiting()) return PopupInstanceToast::Show("Label/str_Wait");
    if (ShopPurchase::IsSkillBook(product) && !ZO_BattleDataManager::CanPurchaseWorldBossSkill())
        return PopupInstanceToast::Show("Notice/str_MaxLevelNotice");
    if (product.limitedType == LimitedType::No || ShopPurchase::OfferOf(product).state != ShopOffer::State::Open)
        return OnPurchase(product);
    // Another device may have used up the limit.
    AfterLoginCheck(*this, [this, &product] {
        if (IsRunning()) OnPurchase(product);
    });
}

void ShopProductList::BuyForCash(const Product& product) {
    if (ShopPurchase::OfferOf(product).state != ShopOffer::State::Open)
        return PopupInstanceToast::Show({.msg = ShopProductListItem::Refusal(product)});
    CashPurchase::Buy(product, [me = Ref<ShopProductList>(this)](bool bought) {
        if (me && bought) me->purchasedForCash.Raise();
    });
}

void ShopProductList::OnPurchase(const Product& product) {
    if (ShopPurchase::OfferOf(product).state != ShopOffer::State::Open)
        return PopupInstanceToast::Show({.msg = ShopProductListItem::Refusal(product)});
    const auto accept = [me = Ref<ShopProductList>(this)](const Product& chosen, int count) {
        if (me) me->DoPurchase(chosen, count);
    };
    if (product.salesMethod == Product::SalesMethod::Bulk)
        return PopupBulkPurchase::Open({.productInfo = &product, .onShopProductAcceptAction = accept});
    PopupToast::Show({.titleAlias = "Notice/str_BuyItem",
                      .contentsMsg = ShopPurchase::QuestionFor(product),
                      .onAcceptCallback = [accept, &product] { accept(product, 1); },
                      .onDenyCallback = [] {},
                      .picture = product.productIcon});
}

static void TellOfPurchase() {
    using enum GameplayEventType;
    for (const auto event : {UpdateCoinSilverPiece, UpdateCoinGoldPiece, UpdateCoinDia})
        CanvasHub::RaiseGameplayEvent(event);
    // At once: the guide asks for some, and the day's purchases may be forgotten before a run or the shop ends.
    GuideMissionHub::RaiseGameplayEvent(PurchaseItem);
}

void ShopProductList::DoPurchase(const Product& product, int count) {
    constexpr float kPresentation = 1.2f;  // seconds
    const BusyGuard busy;
    const double showAt = Time::real + kPresentation;
    const auto answered = [=, me = Ref<ShopProductList>(this), &product](const ShopPurchase::Receipt& receipt) {
        const auto show = [=, &product] {
            busy.Lower();
            if (!receipt.bought) return PopupToast::ShowAndReload("Notice/str_PurchaseItemFail");
            TellOfPurchase();
            Screens::AfterRun([=, &product] { ShowPurchaseResult(product, count, receipt); });
            if (!me) return;
            me->Refresh();
            me->purchased.Raise();
        };
        ZO_Coroutine::WaitTime(show, std::max(0.f, float(showAt - Time::real)));
    };
    // An answer that is later still finds the player free, and is shown all the same.
    if (ShopPurchase::Buy(product, count, answered))
        ZO_Coroutine::WaitTime([busy] { busy.Lower(); }, kPresentation + ZO_Constants::MAX_WIT_FOR_NETWORK);
}

void ShopProductList::ShowPurchaseResult(const Product& product, int count, const ShopPurchase::Receipt& receipt) {
    if (receipt.skillId != 0) return PopupNewArtifact::Open({data_PriceInfo::Type::WorldBossSkill, receipt.skillId});
    if (!receipt.drawn.empty())
        return PopupRewardItem::Show(
            {.strTitle = Localisation::Translate("Popup/str_AchieveEventGet"), .rewardList = receipt.drawn});
    if (product.salesMethod == Product::SalesMethod::No) return;
    const char* notice =
        product.salesMethod == Product::SalesMethod::Bulk ? "Notice/str_PluralBuyItem" : "Notice/str_SingleBuyItem";
    PopupToast::ShowAfterOthers(
        {.titleAlias = "Notice/str_Notify",
         .contentsMsg = Localisation::Translate(notice, Localisation::Translate(product.titleAlias), count),
         .picture = product.productIcon});
}
