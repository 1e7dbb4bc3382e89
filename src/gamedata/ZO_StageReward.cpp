#include "gamedata/ZO_StageReward.h"

std::vector<data_RewardInfo> ZO_StageReward::Listed() const {
    std::vector<data_RewardInfo> rewards;
    for (const int id : monsterIdList) rewards.push_back({ItemType::Monster, id, 1});
    const std::pair<ItemType, double> money[] = {{ItemType::Gold, gold},
                                                 {ItemType::EnchantStone, enchantStone},
                                                 {ItemType::MonsterStone, monsterStone},
                                                 {ItemType::HunterCoin, hunterCoin}};
    for (const auto& [type, amount] : money)
        if (amount > 0) rewards.push_back({type, 0, std::trunc(amount)});
    return rewards;
}
