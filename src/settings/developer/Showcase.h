#pragma once
#include "engine/layout/ListView.h"

// For developers: the scene scShowcase, with a page for each kind of thing and the dialogs of the shared widgets.
class Showcase : public Component, public ListSource {
    COMPONENT(Showcase, Component)

public:
    std::vector<Part<Object>> _pages, _dialogs;
    Part<ListView> _list;
    FIELDS(_pages, _dialogs, _list)
    HANDLERS(OnPage, OnDialog, OnClickClose)

    void OnPage(int index);
    void OnDialog(int index);
    void OnClickClose() { OnDialog(-1); }

    int GetNumberOfCells(ListView&) override { return 10000; }
    float GetCellViewSize(ListView&, int dataIndex) override { return dataIndex % 5 ? 84 : 60; }
    ListCell* GetCellView(ListView& list, int dataIndex, int cellIndex) override;

    void OnStart() override;
};
