#pragma once
#include "ui/widgets/CellList.h"

// One row of a CellList: makes its cells as it needs them, and has the list fill them.
class CellRow : public ListCell {
    COMPONENT(CellRow, ListCell)

public:
    void UpdateData(CellList& list, const CellList::Entries& entries);
    void RefreshCellView() override;

private:
    void AddItem();
    void Place(Rect& rect, size_t place) const;

    Ref<CellList> _list;
    CellList::Entries _entries;
};
