#pragma once
#include "gamedata/ZO_StageReward.h"
#include "ui/widgets/RewardRow.h"

// A few rewards that have piled up: after a moment's suspense they appear in the RewardRow beside this, and count up.
class OfflineRewardItemList : public Component {
    COMPONENT(OfflineRewardItemList, Component)

public:
    std::function<void(int itemId)> onSelected;  // as that of RewardItemList

    void Build(std::vector<data_RewardInfo> rewards);
    void Build(const ZO_StageReward& reward) { Build(reward.Listed()); }
    void DoHide();

private:
    Routine IEBuidItem(std::vector<data_RewardInfo> rewards);

    Routine _building;
};
