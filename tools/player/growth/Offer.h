#pragma once
#include <functional>
#include <vector>

#include "records/tables/Items.h"

// The next level of something. Offers read the managers' working copies, so their price follows what is staged.
struct Offer {
    std::function<double()> price;  // data_PriceInfo::kNotForSale at the last level
    std::function<bool()> buy;      // false: the manager has refused
    double liking = 1;              // the price counts as so much smaller
};
using Offers = std::vector<Offer>;

// The price of what the player would buy next.
double NextPrice(const Offers& offers);
// Always the cheapest, until that is refused or dearer than `most`. Answers whether anything was bought.
bool BuyCheapest(const Offers& offers, double most = std::numeric_limits<double>::max());

// They begin a fresh working copy: none of their screens may be open.
Offers HunterSkillOffers(ItemType currency);
Offers MonsterSkillOffers(ItemType currency);

// Hunter coins buy skills on two screens. On each, the player buys no dearer than this times the other's next.
constexpr double kSkillLead = 1.5;
