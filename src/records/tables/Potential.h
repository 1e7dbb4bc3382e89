#pragma once
#include "engine/data/Record.h"

struct PotenCost {
    int parts = 0;  // spare copies
    int stones = 0;
};

// One step of potential, of a weapon or a monster: what it costs those who have taken `curLevel` steps.
struct PotenStep {
    int curLevel = 0, level = 0;
    int partsAmountS = 0, partsAmountSS = 0, partsAmountU = 0;
    int potenStoneAmountS = 0, potenStoneAmountSS = 0, potenStoneAmountU = 0;
    FIELDS(curLevel, level, partsAmountS, partsAmountSS, partsAmountU, potenStoneAmountS, potenStoneAmountSS,
           potenStoneAmountU)

    // None for a rating without potential.
    template <class Rating>
    std::optional<PotenCost> CostFor(Rating rating) const {
        switch (rating) {
            case Rating::S: return PotenCost{partsAmountS, potenStoneAmountS};
            case Rating::SS: return PotenCost{partsAmountSS, potenStoneAmountSS};
            case Rating::U: return PotenCost{partsAmountU, potenStoneAmountU};
            default: return std::nullopt;
        }
    }
};
