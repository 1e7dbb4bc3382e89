#pragma once
#include "engine/layout/ListView.h"

// A scrolling list of like cells, one or several a row, that knows its entries by number: ids, or places in a vector.
// Only the cells in view exist and they are used again, so `fill` must set everything that differs between entries.
//
//     <cells field="_list" item="MailListItem" cell="0 90" chosen="OnClickMail"/>
//     _list->Show<MailListItem>(mailIds, [](MailListItem& item, int id) { item.UpdateData(id); });
class CellList : public ListView, private ListSource {
    COMPONENT(CellList, ListView)

public:
    std::string item;      // the template of one cell
    int columns = 1;       // cells a row; in a horizontal list, cells above each other
    Vec2 cell{0, 80};      // 0 across the way that it scrolls: the cells share all the room
    Event<int> chosen;     // a cell whose root is a Button was tapped
    Part<Object> ifEmpty;  // shown while there are no entries
    FIELDS(item, columns, cell, chosen, ifEmpty)

    using Entries = std::vector<int>;

    // Starts at the top. `fill(Item&, int entry)` runs whenever a cell comes into view, and at Refresh.
    template <class Item, class Fill>
    void Show(Entries entries, Fill fill) {
        ShowGroups<Item>({std::move(entries)}, std::move(fill));
    }
    // The entries 0 to count - 1.
    template <class Item, class Fill>
    void Show(size_t count, Fill fill) {
        Show<Item>(Numbered(count), std::move(fill));
    }
    // Every group begins a new row.
    template <class Item, class Fill>
    void ShowGroups(const std::vector<Entries>& groups, Fill fill) {
        _fill = [fill](Object& object, int entry) { fill(object.Get<Item>(), entry); };
        SetGroups(groups);
    }
    void ClearAll();

    // Scrolls until the entry's row begins a fifth into the view. Nothing happens for an entry that is not listed.
    void JumpTo(int entry, float seconds = 0.3f);
    const std::vector<Entries>& Rows() const { return _rows; }

private:
    friend class CellRow;

    static Entries Numbered(size_t count);
    void SetGroups(const std::vector<Entries>& groups);
    float StretchThatShowsMore() const;

    int GetNumberOfCells(ListView&) override { return int(_rows.size()); }
    float GetCellViewSize(ListView&, int) override { return Along(cell); }
    ListCell* GetCellView(ListView&, int dataIndex, int) override;

    std::vector<Entries> _rows;
    std::function<void(Object&, int)> _fill;
};
