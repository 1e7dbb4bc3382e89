#pragma once
#include "backend/RewardList.h"
#include "records/tables/LiveEvents.h"

// What both kinds of pass do with their rewards.
class PassRewards {
public:
    static std::vector<const data_BattlePassBundleInfo*> Bundles();  // those of the battle pass's page

    static void ShowRewardItem(std::string_view passAlias, RewardList rewards);
};
