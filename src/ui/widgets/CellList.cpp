#include "ui/widgets/CellList.h"

#include <numeric>

#include "ui/widgets/CellRow.h"

CellList::Entries CellList::Numbered(size_t count) {
    Entries entries(count);
    std::iota(entries.begin(), entries.end(), 0);
    return entries;
}

void CellList::SetGroups(const std::vector<Entries>& groups) {
    _rows.clear();
    for (const Entries& group : groups)
        for (size_t i = 0; i < group.size(); ++i) {
            if (i % columns == 0) _rows.emplace_back();
            _rows.back().push_back(group[i]);
        }
    if (ifEmpty) ifEmpty->SetActive(_rows.empty());
    SetSource(this);
    Reload();
}

void CellList::ClearAll() {
    SetGroups({});
    if (ifEmpty) ifEmpty->SetActive(false);
}

void CellList::JumpTo(int entry, float seconds) {
    const auto row = std::ranges::find_if(_rows, [entry](const Entries& in) { return std::ranges::count(in, entry); });
    if (row != _rows.end()) Jump(int(row - _rows.begin()), {.viewOffset = 0.2f, .seconds = seconds});
}

ListCell* CellList::GetCellView(ListView&, int dataIndex, int) {
    CellRow* row = GetCell<CellRow>("CellRow");
    row->UpdateData(*this, _rows[dataIndex]);
    return row;
}
