#pragma once
#include <vector>

// What a wave of the main story gives.
struct ZO_StageReward {
    float gold = 0;
    float monsterStone = 0;
    float enchantStone = 0;
    float hunterCoin = 0;
    float potenStone = 0;
    float eventDrop = 0;
    float rouletteTicket = 0;
    float monsterEggMystery = 0;
    std::vector<int> monsterIdList;
};
