/*
 * Shows a long list with cells for only the rows in view. Reload asks the source for all lengths
 * and stores where each row ends; ShowCells then finds the rows in view from these ends, drops
 * cells that left and has the source fill new ones. Dropped cells are hidden and wait in _spare
 * until TakeCell hands them out again. Scrolling, and a view that changes its length, lead back to
 * ShowCells.
 */
#include "engine/layout/ListView.h"

#include "engine/templates/Template.h"
#include "engine/widgets/Touches.h"

void ListView::Reload(float normalisedPosition) {
    StopJump();
    Clear();
    const int count = _source ? _source->GetNumberOfCells(*this) : 0;
    _ends.reserve(size_t(std::max(0, count)));
    // PositionOf(i) needs the end of row i - 1, which the round before has just added. With before
    // = 10, spacing = 5 and rows of 100, the ends are 110 and 215.
    for (int i = 0; i < count; ++i) _ends.push_back(PositionOf(i) + _source->GetCellViewSize(*this, i));
    const Vec2 size = content->Size();
    content->SetSize(horizontal ? Vec2{ContentLength(), size.y} : Vec2{size.x, ContentLength()});
    SetScrollPosition(normalisedPosition * ScrollSize());
    ShowCells();
}

void ListView::Clear() {
    for (ListCell* cell : std::exchange(_cells, {})) Drop(*cell);
    _ends.clear();
}

void ListView::Refresh() {
    // A copy, since a cell's refresh may scroll or reload the list and so change _cells.
    const std::vector<ListCell*> cells = _cells;
    for (ListCell* cell : cells) cell->RefreshCellView();
}

float ListView::PositionOf(int dataIndex) const {
    return dataIndex <= 0 || _ends.empty() ? before
                                           : _ends[std::min<size_t>(dataIndex, _ends.size()) - 1] + spacing + stretch;
}

ListCell& ListView::TakeCell(std::string_view templateName) {
    const Template* from = &Template::Get(templateName);
    const auto spare =
        std::find_if(_spare.rbegin(), _spare.rend(), [from](const ListCell* cell) { return cell->_from == from; });
    if (spare != _spare.rend()) {
        ListCell& cell = **spare;
        // A reverse iterator's base is one element further on, hence the step before it.
        _spare.erase(std::next(spare).base());
        cell.GetObject().SetActive(true);
        return cell;
    }
    ListCell& cell = from->Make(&content->GetObject()).Get<ListCell>();
    cell._from = from;
    return cell;
}

// The source fills a cell; then it goes to its place, as wide as the list.
ListCell* ListView::MakeRow(int dataIndex, int cellIndex) {
    ListCell* cell = _source->GetCellView(*this, dataIndex, cellIndex);
    cell->_dataIndex = dataIndex;
    Rect& rect = *cell->GetObject().FindRect();
    const float start = PositionOf(dataIndex), length = _ends[dataIndex] - start;
    const Vec2 pivot = rect.Pivot();
    rect.SetAnchors(horizontal ? Vec2{0, 0} : Vec2{0, 1}, horizontal ? Vec2{0, 1} : Vec2{1, 1});
    rect.SetSizeDelta(horizontal ? Vec2{length, 0} : Vec2{0, length});
    // The row hangs from the upper edge with y upwards, so its start counts downwards; the pivot's
    // part of the length is added so that the row's edge, not its pivot, lies there.
    rect.SetAnchoredPosition(horizontal ? Vec2{start + pivot.x * length, 0} : Vec2{0, (pivot.y - 1) * length - start});
    return cell;
}

void ListView::Drop(ListCell& cell) {
    Touches::Forget(cell.GetObject());
    cell.OnHideCell();
    cell.GetObject().SetActive(false);
    cell._dataIndex = -1;
    _spare.push_back(&cell);
}

void ListView::ShowCells() {
    _shownLength = ViewLength();
    const float from = ScrollPosition(), to = from + _shownLength;
    // The first row that ends beyond the view's beginning; one that ends exactly there is out.
    const int first = int(std::ranges::upper_bound(_ends, from) - _ends.begin());
    int end = first;
    while (end < int(_ends.size()) && PositionOf(end) < to) ++end;

    // The second condition empties the list after a leap backwards, when all cells lie behind the
    // new range.
    while (!_cells.empty() && (_cells.front()->_dataIndex < first || _cells.front()->_dataIndex >= end)) {
        ListCell* cell = _cells.front();
        _cells.erase(_cells.begin());
        Drop(*cell);
    }
    while (!_cells.empty() && _cells.back()->_dataIndex >= end) {
        ListCell* cell = _cells.back();
        _cells.pop_back();
        Drop(*cell);
    }
    // Fills the gap in front from the nearest row outwards: with row 5 in front and first = 3 it
    // makes 4, then 3. Without cells it does nothing, and the loop below makes the whole range.
    for (int i = _cells.empty() ? first : _cells.front()->_dataIndex; i-- > first;) {
        _cells.insert(_cells.begin(), MakeRow(i, 0));
        _cells.front()->GetObject().SetSiblingIndex(0);
    }
    for (int i = _cells.empty() ? first : _cells.back()->_dataIndex + 1; i < end; ++i) {
        _cells.push_back(MakeRow(i, int(_cells.size())));
        _cells.back()->GetObject().MoveToLast();
    }
}

void ListView::Jump(int dataIndex, const Way& way) {
    StopJump();
    if (_ends.empty()) return;
    const int index = std::clamp(dataIndex, 0, int(_ends.size()) - 1);
    const float start = PositionOf(index), length = _ends[index] - start;
    const float room =
        std::max(before, way.viewOffset * ViewLength());  // no row sits closer to the edge than the first
    // For a row at 1000 of length 100, a cellOffset of 0.5 and a viewOffset of 0.5 in a view of
    // 400 give 1000 + 50 - 200 = 850.
    const float to = std::clamp(start + way.cellOffset * length - room, 0.f, ScrollSize());
    if (way.seconds <= 0) {
        SetScrollPosition(to);
        if (way.then) way.then();
        return;
    }
    _jump = Tween::Value(GetObject(), ScrollPosition(), to, way.seconds,
                         [this](float position) { SetScrollPosition(position); });
    _jump->With(way.ease).Unscaled().Then(way.then);
}

void ListView::StopJump() {
    if (_jump) _jump->Stop();
    _jump.reset();
}

void ListView::OnDragStart(const Touch& touch) {
    StopJump();
    ScrollArea::OnDragStart(touch);
}

void ListView::OnUpdate() {
    ScrollArea::OnUpdate();
    // A view that was resized without scrolling gets its rows here.
    if (ViewLength() != _shownLength) ShowCells();
}
