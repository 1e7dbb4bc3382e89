#pragma once
#include "community/ranking/RecordWait.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "services/BackendService.h"
#include "ui/widgets/CellList.h"

// One player of the ranking.
class WorldBossRankingListItem : public Component {
    COMPONENT(WorldBossRankingListItem, Component)

public:
    Part<Image> _medal;
    Part<Object> _mine;
    Part<Text> _textRank, _textName, _textPoint, _textTitle;
    FIELDS(_medal, _mine, _textRank, _textName, _textPoint, _textTitle)

    void UpdateData(const LeaderboardEntry& entry);
};

// The best of a day, as far as they have been read. A tap on another player shows the team.
class WorldBossRankingList : public CellList {
    COMPONENT(WorldBossRankingList, CellList)

public:
    static constexpr int kBest = 50;

    void Build(const std::string& key);
    void OnWake() override;

private:
    void OnClickDetailInfo(int index);
    static void OnShowWBPlayerData(const LeaderboardEntry& entry);

    std::vector<LeaderboardEntry> _entries;
    RecordWait _wait;
};
