#pragma once
#include "engine/data/Record.h"

struct ZO_SpinNode {
    int rating = 0;
    float weight = 0;
    FIELDS(rating, weight)
};

// The title data "SpinData": how the draws are tuned.
struct ZO_SpinData {
    std::vector<int> conditions;  // draws that lead from each gacha level to the next
    std::vector<int> prices;
    std::vector<int> count;
    std::vector<std::vector<ZO_SpinNode>> weights;  // of each gacha level
    FIELDS(conditions, prices, count, weights)
};
