#pragma once
#include "engine/layout/ListView.h"
#include "hunter/stats/PlayerSpec.h"

// The list of every PlayerSpec. A line is worked out when it comes into view.
class PlayerSpecList : public ListView, private ListSource {
    COMPONENT(PlayerSpecList, ListView)

public:
    Event<int> chosen;  // the PlayerSpec of a stat that was tapped
    FIELDS(chosen)

    void Build();

private:
    int GetNumberOfCells(ListView&) override { return int(PlayerSpec::Max); }
    float GetCellViewSize(ListView&, int dataIndex) override;
    ListCell* GetCellView(ListView&, int dataIndex, int) override;
};
