#pragma once
#include "arena/worldboss/WorldBossGrade.h"
#include "ui/widgets/CellList.h"

// One band of ranks.
class WorldBossRankerRewardListItem : public Component {
    COMPONENT(WorldBossRankerRewardListItem, Component)

public:
    Part<Image> _medal;
    Part<Text> _textName, _textRank;
    Part<RewardRow> _rewards;
    FIELDS(_medal, _textName, _textRank, _rewards)

    void UpdateData(const data_WorldBossRankerRewardInfo& row, data_WorldBossInfo::Difficult difficult);
};

// What the ranks of one difficulty earn at the end of the day.
class WorldBossRankerRewardList : public CellList {
    COMPONENT(WorldBossRankerRewardList, CellList)

public:
    void Build(data_WorldBossInfo::Difficult difficult);
};
