#pragma once
#include "records/saved/ZO_Wallet.h"
#include "records/tables/Shop.h"

// Whether a player may buy a product now, money apart. The shop shows it and the store enforces it, by this one rule.
struct ShopOffer {
    enum class State {
        Open,
        SoldOut,     // the limit of this period is reached
        PastStage,   // a deal for those who have not come so far
        Subscribed,  // one subscription at a time
        Owned,       // a step of the blessings
        NeedsStep,   // the step before it comes first
    };
    State state = State::Open;
    int bought = 0;  // in this period
    Ticks subscribedUntil = 0;

    struct Buyer {
        const ZO_LimitedGoodsData& limits;
        const std::vector<ZO_TimeSubcribeProduct>& subscriptions;
        int clearStageId;
        Ticks now;
    };
    static ShopOffer Of(const data_ShopProductInfo& product, const Buyer& buyer);

    static bool IsSubscription(const data_ShopProductInfo& product);
    // While the one-plus-one event runs: each pack of diamonds once, and never the largest. The wallet notes it with
    // the day on which that run began, as the next one may begin before the player signs in again.
    static bool CanBeDoubled(const data_ShopProductInfo& product, const ZO_Wallet& wallet, const std::string& runStart);
    static std::string MarkOfDoubled(const data_ShopProductInfo& product, const std::string& runStart);
    // What the limits note of a meal: it is had once in a day of the player's own. The service's may turn in the midst
    // of it, in New York at seven in the evening.
    static std::string MarkOfMeal(const data_ShopProductInfo& meal, Ticks whereThePlayerLives);
};
