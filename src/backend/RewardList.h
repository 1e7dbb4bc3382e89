#pragma once
#include <optional>
#include <vector>

#include "records/tables/Items.h"

// Rewards as they are listed for the player, whoever pays them.
using RewardList = std::vector<data_RewardInfo>;
// What a grant has given; none when it was refused, and then nothing has changed.
using Granted = std::optional<RewardList>;

void AddReward(RewardList& rewards, const data_RewardInfo& reward);  // a line for each item
RewardList WithoutEmpty(RewardList rewards);
RewardList InWholePieces(RewardList rewards);  // for showing amounts whose fractions are not paid
