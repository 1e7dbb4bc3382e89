/*
 * Works out the one state in which a product stands for a given buyer, from the product tables,
 * the buyer's purchase counters and running subscriptions. Of gathers the count and the
 * subscription's end first and then takes the first obstacle that applies. The marks are keys made
 * of a product id and a day, which let a wallet or a counter remember something once per day or
 * event run.
 */
#include "records/ShopOffer.h"

#include "records/tables/GameData.h"

namespace {

// A blessing for good.
bool IsBlessingStep(const data_ShopProductInfo& product) {
    return product.category == data_ShopProductInfo::Category::Buff && !ShopOffer::IsSubscription(product);
}

// Products that give the same blessing stand for each other.
int TimesBought(const data_ShopProductInfo& product, const ZO_LimitedGoodsData& limits) {
    // A counter of the product's own settles it, even at zero; twins are asked only when there is
    // none.
    if (const ZO_LimitedGoods* own = limits.Find(product.productId)) return own->buyCount;
    if (!IsBlessingStep(product)) return 0;
    for (const data_ShopProductInfo& twin : Tables().shopProductInfoList) {
        const bool isTwin = IsBlessingStep(twin) && twin.commonData == product.commonData;
        if (const ZO_LimitedGoods* counter = isTwin ? limits.Find(twin.productId) : nullptr) return counter->buyCount;
    }
    return 0;
}

bool LacksStepBefore(const data_ShopProductInfo& product, const ZO_LimitedGoodsData& limits) {
    if (product.category != data_ShopProductInfo::Category::Buff || product.conditionId.empty()) return false;
    const auto* before = data_ShopProductInfo::FindByProductId(product.category, product.conditionId);
    // A step whose forerunner isn't in the table stays locked. A bought twin of the forerunner
    // opens it too.
    return !before || TimesBought(*before, limits) == 0;
}

}  // namespace

ShopOffer ShopOffer::Of(const data_ShopProductInfo& product, const Buyer& buyer) {
    ShopOffer offer{.bought = TimesBought(product, buyer.limits)};
    if (IsSubscription(product)) {
        // Looks through all of the buyer's subscriptions, not just those for this product, and
        // keeps the latest end.
        for (const ZO_TimeSubcribeProduct& running : buyer.subscriptions)
            offer.subscribedUntil = std::max(offer.subscribedUntil, running.GetEndDate(buyer.now));
    }
    // The order decides which reason is shown. An end equal to now no longer counts as subscribed.
    // With a stageLimite of 500, clearing stage 500 still leaves the offer open and 501 closes it;
    // 0 means no stage limit.
    if (offer.subscribedUntil > buyer.now)
        offer.state = State::Subscribed;
    else if (IsBlessingStep(product) && offer.bought > 0)
        offer.state = State::Owned;
    else if (product.limitedType != LimitedType::No && offer.bought >= product.limitQuantity)
        offer.state = State::SoldOut;
    else if (product.stageLimite > 0 && product.stageLimite < buyer.clearStageId)
        offer.state = State::PastStage;
    else if (LacksStepBefore(product, buyer.limits))
        offer.state = State::NeedsStep;
    return offer;
}

// A product without a catalog entry is no subscription, so in the Buff category it counts as a
// blessing step.
bool ShopOffer::IsSubscription(const data_ShopProductInfo& product) {
    const data_CatalogInfo* catalog = data_CatalogInfo::FindByIapId(product.iapId);
    return product.category == data_ShopProductInfo::Category::Buff && catalog &&
           catalog->productType == data_CatalogInfo::ProductType::Subscription;
}

std::string ShopOffer::MarkOfDoubled(const data_ShopProductInfo& product, const std::string& runStart) {
    // The first ten characters of an ISO time are its date, YYYY-MM-DD, so the hour doesn't affect
    // the mark.
    return product.productId + "@" + runStart.substr(0, 10);
}

std::string ShopOffer::MarkOfMeal(const data_ShopProductInfo& meal, Ticks whereThePlayerLives) {
    return meal.productId + "@" + ToIsoText(whereThePlayerLives).substr(0, 10);
}

bool ShopOffer::CanBeDoubled(const data_ShopProductInfo& product, const ZO_Wallet& wallet,
                             const std::string& runStart) {
    // Only reads the wallet, and doesn't ask whether the event is running; both the note and that
    // question are left to the caller.
    return product.category == data_ShopProductInfo::Category::Diamond && product.productId != "bd_dia_0006" &&
           !wallet.IsEventdataInWallet(MarkOfDoubled(product, runStart));
}
