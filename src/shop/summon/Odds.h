#pragma once
#include "shop/summon/ZO_Spin.h"

// The odds of a draw as a text to read: a line a rating, with its part of the whole, how many there are of it, and the
// part of each.
struct Odds {
    static std::string OfSummon(GachaCategory category, int level);
    static std::string OfEgg(ItemType egg);
    static std::string Text(const std::vector<ZO_SpinItem>& candidates);
};
