#pragma once
#include "engine/layout/ListView.h"
#include "engine/routines/Routine.h"
#include "shop/summon/GachaResultListItem.h"

// The cards of a result in rows of seven. It decides when each is dealt and turned, and follows them down the list.
class GachaResultList : public Component, private ListSource {
    COMPONENT(GachaResultList, Component)

public:
    static constexpr int MAX_COL_IN_ROW = 7, MAX_VIEW_COL = 3;

    std::function<void()> onAnimationDone;

    void Build(GachaCategory category, int rewardCoin, const std::vector<int>& ids);
    void ShowImmediatly();
    void OnHide();

    const std::vector<GachaResultData>& Cards() const { return _gachaInfoList; }
    int Rows() const { return (int(_gachaInfoList.size()) + MAX_COL_IN_ROW - 1) / MAX_COL_IN_ROW; }

private:
    ListView& List() const { return GetObject().Get<ListView>(); }
    Routine IEBuild();

    int GetNumberOfCells(ListView&) override { return Rows(); }
    float GetCellViewSize(ListView&, int) override;
    ListCell* GetCellView(ListView& list, int dataIndex, int) override;

    std::vector<GachaResultData> _gachaInfoList;
    Routine _IEBuild;
};

// Up to seven cards, in the middle of their row.
class GachaResultListRow : public ListCell {
    COMPONENT(GachaResultListRow, ListCell)

public:
    std::vector<Part<GachaResultListItem>> items;
    FIELDS(items)

    void UpdateData(int row, const std::vector<GachaResultData>& cards);
};
