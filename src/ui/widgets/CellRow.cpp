/*
 * Fills one row of a CellList and lays its cells out across the scrolling direction. UpdateData
 * makes missing cells, hides surplus ones and places them all before the list's `fill` runs. Cells
 * are kept when the row is used again, so a cell is tied to its place and not to an entry.
 */
#include "ui/widgets/CellRow.h"

#include "engine/templates/Template.h"
#include "engine/widgets/Button.h"

void CellRow::UpdateData(CellList& list, const CellList::Entries& entries) {
    _list = list;
    _entries = entries;
    const auto& items = GetObject().Children();
    while (items.size() < entries.size()) AddItem();
    for (size_t i = 0; i < items.size(); ++i) {
        items[i]->SetActive(i < entries.size());
        Place(*items[i]->FindRect(), i);
    }
    RefreshCellView();
}

void CellRow::RefreshCellView() {
    for (size_t i = 0; i < _entries.size(); ++i) _list->_fill(*GetObject().Children()[i], _entries[i]);
}

void CellRow::AddItem() {
    const size_t place = GetObject().Children().size();
    Object& item = Template::Get(_list->item).Make(&GetObject());
    if (Button* button = item.Find<Button>())
        button->clicked.Add(this, [this, place] {
            // Looked up at the tap, because the row may hold other entries than when the cell was
            // made.
            const int entry = _entries[place];  // the listener may fill this row anew
            _list->chosen.Raise(entry);
        });
}

// Worked out for a list that scrolls down; x and y change places for a horizontal one.
void CellRow::Place(Rect& rect, size_t place) const {
    const bool horizontal = _list->horizontal;
    const auto turned = [horizontal](Vec2 v) { return horizontal ? Vec2{v.y, v.x} : v; };
    const float columns = float(_list->columns);
    // A horizontal list counts from the other end: of 3 cells, place 0 gets column 2.
    const float column = horizontal ? columns - 1 - float(place) : float(place);
    const float gap = _list->spacing;
    const float width = turned(_list->cell).x;
    // In cells from the middle: -1, 0, 1 for three columns, -0.5 and 0.5 for two.
    const float fromMiddle = column - (columns - 1) / 2;
    rect.SetPivot({0.5f, 0.5f});
    if (width > 0) {
        rect.SetAnchors(turned({0.5f, 0}), turned({0.5f, 1}));
        rect.SetSizeDelta(turned({width, 0}));
        rect.SetAnchoredPosition(turned({fromMiddle * (width + gap), 0}));
    } else {
        // Each cell takes an equal share of the room, less its part of the gaps. With 3 columns
        // and a gap of 12, each is 8 narrower than a third and moves by -4, 0 or 4, so the outer
        // edges stay flush.
        rect.SetAnchors(turned({column / columns, 0}), turned({(column + 1) / columns, 1}));
        rect.SetSizeDelta(turned({-gap * (columns - 1) / columns, 0}));
        rect.SetAnchoredPosition(turned({fromMiddle * gap / columns, 0}));
    }
}
