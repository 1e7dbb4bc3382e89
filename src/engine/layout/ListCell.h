#pragma once
#include "engine/scene/Object.h"

// One row of a ListView. It is filled by the list's source whenever it comes into view, and hidden and used again for
// another row when it leaves.
class ListCell : public Component {
    COMPONENT(ListCell, Component)

public:
    std::string cellIdentifier;  // tells the kinds of rows of one list apart
    FIELDS(cellIdentifier)

    int DataIndex() const { return _dataIndex; }  // the row that it shows

    virtual void RefreshCellView() {}  // its data have changed
    virtual void OnHideCell() {}       // it leaves the view

private:
    friend class ListView;
    int _dataIndex = -1;
    const class Template* _from = nullptr;
};
