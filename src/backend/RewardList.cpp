/*
 * Merges, filters and truncates reward lists; AddReward changes the caller's list, the others
 * return a changed copy.
 */
#include "backend/RewardList.h"

#include <cmath>

void AddReward(RewardList& rewards, const data_RewardInfo& reward) {
    const auto listed = std::ranges::find_if(rewards, [&](const data_RewardInfo& other) {
        return other.rewardType == reward.rewardType && other.rewardSubId == reward.rewardSubId;
    });
    if (listed == rewards.end())
        rewards.push_back(reward);
    else
        listed->amount += reward.amount;
}

RewardList WithoutEmpty(RewardList rewards) {
    std::erase_if(rewards, [](const data_RewardInfo& reward) { return reward.amount <= 0; });
    return rewards;
}

RewardList InWholePieces(RewardList rewards) {
    // Cuts toward zero: 2.9 becomes 2, and 0.9 becomes 0 but stays listed unless WithoutEmpty runs
    // afterwards.
    for (data_RewardInfo& reward : rewards) reward.amount = std::trunc(reward.amount);
    return rewards;
}
