/*
 * Cuts groups of entries into rows of at most `columns`, and hands the base list one CellRow for
 * each row it asks for. The rows must be in place before the stretch is worked out and the list
 * reloads, as both read them.
 */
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
            // Counting restarts with each group: with 3 columns, a group of 4 gives rows of 3 and
            // 1, and an empty group gives none.
            if (i % columns == 0) _rows.emplace_back();
            _rows.back().push_back(group[i]);
        }
    if (ifEmpty) ifEmpty->SetActive(_rows.empty());
    stretch = StretchThatShowsMore();
    SetSource(this);
    Reload();
}

// Whoever sees only whole rows looks for no more: a piece of the next one shows, or one is cut. Rows without a space
// between them belong together.
float CellList::StretchThatShowsMore() const {
    const float length = Along(cell), step = length + spacing, room = ViewLength() - before;
    const int whole = int(room / step);
    // Two whole rows are the least, since the last case divides by whole - 1.
    if (length <= 0 || spacing <= 0 || whole < 2 || float(_rows.size()) * step - spacing + after <= room) return 0;
    const float piece = room - float(whole) * step, least = 0.15f * length, most = 0.85f * length;
    // The result is added to every space. Cells of 80, spaces of 10 and room for 345 leave a piece
    // of 75, above the 68 allowed: 7 / 3 more a space brings it to 68. Room for 280 leaves 10,
    // below 12, so each space gives up 2 / 3.
    if (piece > most) return (piece - most) / float(whole);
    if (piece >= least) return 0;
    if (const float closer = (least - piece) / float(whole); spacing - closer >= 3) return -closer;
    return (piece + step - most) / float(whole - 1);
}

void CellList::ClearAll() {
    SetGroups({});
    // SetGroups has just shown it, as there are no rows.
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
