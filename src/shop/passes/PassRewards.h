#pragma once
#include "records/tables/LiveEvents.h"

// What both kinds of pass do with their rewards.
class PassRewards {
public:
    static std::vector<const data_BattlePassBundleInfo*> Bundles();  // those of the battle pass's page

    static void Merge(std::vector<data_RewardInfo>& rewards, ItemType type, int amount);  // a line for each type
    // Into the wallet or the progress, and answers which; whoever calls it commits.
    static data_ItemType::Category Grant(ItemType type, double amount);
    static void ShowRewardItem(std::string_view passAlias, std::vector<data_RewardInfo> rewards);
};
