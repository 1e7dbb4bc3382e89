#pragma once
#include <string>

#include "records/tables/Items.h"

namespace spinTool {

// For developers: what the summon levels of the title data come to. The game never reads what this writes.
class ZO_SpinWeight {
public:
    // Saves each level's candidates on the device, a rating's weight shared evenly among its monsters or weapons
    // (`kind`). Answers the key that they are saved under.
    static std::string SaveSpinWeightData(ItemType kind);
    // Draws without paying or giving: "C 61, B 29, A 9, S 1, SS 0".
    static std::string TestDraws(ItemType kind, int count, int level);
};

}  // namespace spinTool
