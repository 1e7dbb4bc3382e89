/*
 * Picks offers by price divided by liking, while limits and answers use the real price.
 * BuyCheapest renews the felt price of just the offer that it bought, and stops at the first
 * refusal instead of trying the next.
 */
#include "tools/player/growth/Offer.h"

#include "records/tables/Prices.h"

namespace {

// What the player feels that each costs.
std::vector<double> FeltPrices(const Offers& offers) {
    std::vector<double> felt;
    for (const Offer& offer : offers) felt.push_back(offer.price() / offer.liking);
    return felt;
}

}  // namespace

double NextPrice(const Offers& offers) {
    const std::vector<double> felt = FeltPrices(offers);
    return felt.empty() ? data_PriceInfo::kNotForSale : offers[std::ranges::min_element(felt) - felt.begin()].price();
}

bool BuyCheapest(const Offers& offers, double most) {
    std::vector<double> felt = FeltPrices(offers);
    bool hasBought = false;
    while (!felt.empty()) {
        const auto cheapest = std::ranges::min_element(felt);
        const Offer& offer = offers[cheapest - felt.begin()];
        // A price equal to `most` is already too dear.
        if (offer.price() >= most || !offer.buy()) break;
        *cheapest = offer.price() / offer.liking;
        hasBought = true;
    }
    return hasBought;
}
