#pragma once
#include "records/tables/Items.h"

using RewardList = std::vector<data_RewardInfo>;
// What a grant has given; none when it was refused, and then nothing has changed.
using Granted = std::optional<RewardList>;

inline RewardList WithoutEmpty(RewardList rewards) {
    std::erase_if(rewards, [](const data_RewardInfo& reward) { return reward.amount <= 0; });
    return rewards;
}

// For showing amounts whose fractions are not paid.
inline RewardList InWholePieces(RewardList rewards) {
    for (data_RewardInfo& reward : rewards) reward.amount = std::trunc(reward.amount);
    return rewards;
}
