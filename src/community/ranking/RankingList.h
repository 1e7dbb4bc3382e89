#pragma once
#include "community/ranking/RankingItems.h"
#include "engine/layout/ListView.h"

// Up to three players side by side.
class RankingRow : public ListCell {
    COMPONENT(RankingRow, ListCell)

public:
    std::vector<Part<RankingItem>> items;
    FIELDS(items)

    void UpdateData(std::span<const RankedPlayer> players);
};

// All that has been read of a ranking: the best, and then those around the player.
class RankingList : public ListView, private ListSource {
    COMPONENT(RankingList, ListView)

public:
    static constexpr int MAX_IN_ROW = 3;

    void Build(Ranking ranking);
    bool IsEmpty() const { return _players.empty(); }
    void JumpToMe();

private:
    int GetNumberOfCells(ListView&) override { return (int(_players.size()) + MAX_IN_ROW - 1) / MAX_IN_ROW; }
    float GetCellViewSize(ListView&, int dataIndex) override { return dataIndex == 0 ? 225 : 80; }
    ListCell* GetCellView(ListView&, int dataIndex, int) override;

    std::vector<RankedPlayer> _players;
};
