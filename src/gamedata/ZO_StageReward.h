#pragma once
#include "records/tables/Items.h"

// What a wave of the main story gives.
struct ZO_StageReward {
    double gold = 0;
    double monsterStone = 0;
    double enchantStone = 0;
    double hunterCoin = 0;
    float potenStone = 0;
    float eventDrop = 0;
    float rouletteTicket = 0;
    float monsterEggMystery = 0;
    std::vector<int> monsterIdList;

    // As a player is shown it: the monsters, then the four currencies in whole amounts.
    std::vector<data_RewardInfo> Listed() const;
};
