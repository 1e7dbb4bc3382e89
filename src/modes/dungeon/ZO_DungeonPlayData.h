#pragma once
#include "records/tables/SideModes.h"

// The run that a ticket was spent on. It outlives the scene in which it was paid, and is not saved.
struct ZO_DungeonPlayData {
    data_DungeonInfo::Type dungeonType{};
    int dungeonLevelId = 1;
    float battleTime = 0;       // seconds
    bool isDue = false;         // paid, and not begun
    std::vector<int> monsters;  // that it brings, won or lost

    void Reset() { dungeonType = data_DungeonInfo::Type::None; }
};

namespace ZO_GamePlay {
extern ZO_DungeonPlayData dungeonPlayData;
}
