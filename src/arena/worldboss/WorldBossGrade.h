#pragma once
#include "backend/RewardList.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "records/tables/SideModes.h"
#include "ui/widgets/RewardRow.h"

// The player's rank of today with its title, and what the mail will bring if it holds.
class WorldBossGrade : public Component {
    COMPONENT(WorldBossGrade, Component)

public:
    Part<Image> _medal;
    Part<Text> _textRanking, _textTitle;
    Part<Object> _prospect;
    Part<RewardRow> _rewards;
    FIELDS(_medal, _textRanking, _textTitle, _prospect, _rewards)

    void UpdateData(int rank);  // from 1 on; 0: none

    static std::string TitleOf(int rank);
    static std::string MedalOf(int rank);
    static RewardList RewardsOf(const data_WorldBossRankerRewardInfo& grade, data_WorldBossInfo::Difficult difficult);
};
