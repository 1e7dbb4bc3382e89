#pragma once
#include "engine/data/Record.h"
#include "records/saved/Find.h"

// The claimed rewards of one pass: flag n stands for the tier with index n.
struct ZO_BattlePass {
    std::string id;
    int rewardGold = 0;
    int rewardGoldCount = 0;
    int rewardFree = 0;
    int rewardFreeCount = 0;
    FIELDS(id, rewardGold, rewardGoldCount, rewardFree, rewardFreeCount)
};

// The section "BP".
struct ZO_BattlePassData {
    std::vector<ZO_BattlePass> dataList;
    FIELDS(dataList)

    ZO_BattlePass* Find(const std::string& key) { return FindFirst(dataList, &ZO_BattlePass::id, key); }
    const ZO_BattlePass* Find(const std::string& key) const { return FindFirst(dataList, &ZO_BattlePass::id, key); }
};
