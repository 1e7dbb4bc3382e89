/*
 * Shows the cards of a summon as rows and plays their opening. Build gives each card the times at
 * which it is dealt and turned; the rows pass the cards to their items, which follow the clock by
 * themselves, while IEBuild only scrolls along and reports the end. ShowImmediatly cuts this short
 * by moving the times into the past. OnHide drops onAnimationDone, so it has to be set again
 * before the next Build.
 */
#include "shop/summon/GachaResultList.h"

namespace {

// Seconds.
constexpr float kFirstCardTurns = 1, kResultRowTime = 0.58f, kResultCardTime = 0.08f, kResultOpening = 0.3f;
constexpr float kResultDealTime = 0.03f;

// The fewer cards there are, the larger they are shown.
float ZoomOfResult(size_t cards) {
    // Three cards reach the limit of 2, four get 8.2 / 5 = 1.64, and six to fourteen stay at 1.2.
    if (cards > 2 * GachaResultList::MAX_COL_IN_ROW) return 1;
    return std::clamp(8.2f / float(cards + 1), 1.2f, 2.f);
}

}  // namespace

void GachaResultList::Build(GachaCategory category, int rewardCoin, const std::vector<int>& ids) {
    _gachaInfoList.clear();
    for (const int id : ids) _gachaInfoList.push_back({category, id});
    if (rewardCoin != 0) _gachaInfoList.push_back({.rewardCoin = rewardCoin});

    for (int i = 0; i < int(_gachaInfoList.size()); ++i) {
        GachaResultData& card = _gachaInfoList[i];
        // The delay stops growing at index 21, the first card below the three rows in view, so a
        // long result doesn't keep dealing out of sight.
        card.dealTime = Time::real + kResultDealTime * std::min(i, MAX_COL_IN_ROW * MAX_VIEW_COL);
        // Card 9 is the third of the second row and turns after 1 + 0.58 + 2 * 0.08 = 1.74
        // seconds.
        card.showTime = Time::real + kFirstCardTurns + kResultRowTime * (i / MAX_COL_IN_ROW) +
                        kResultCardTime * (i % MAX_COL_IN_ROW);
    }
    // Among equals max_element takes the first, so at most one card grows. An empty result gives
    // end(), which must be tested before it is read.
    const auto best = std::ranges::max_element(_gachaInfoList, {}, &GachaResultData::Rank);
    if (best != _gachaInfoList.end() && best->IsRare()) best->growth = Rows() < MAX_VIEW_COL ? 1.22f : 1.12f;

    ListView& list = List();
    // Few rows are centred by sharing out the free length; when the rows are longer than the view,
    // spare is negative and 8 remains.
    const float spare = list.ViewLength() - Rows() * GetCellViewSize(list, 0);
    list.before = list.after = std::max(8.f, spare / 2);
    list.SetSource(this);
    list.Reload();
    _IEBuild.Restart(IEBuild());
}

Routine GachaResultList::IEBuild() {
    // Against the clock, as the cards are: waits that follow each other would each lose a part of a frame.
    const double start = Time::real + kResultOpening + kResultRowTime;
    // One pass more than there are rows, so that the last row gets its time: two rows end 0.88 + 2
    // * 0.58 = 2.04 seconds after the start, about when a full last row has turned.
    for (int row = 0; row <= Rows(); ++row) {
        while (Time::real < start + row * kResultRowTime) co_await Frames(1);
        if (Rows() > MAX_VIEW_COL) List().Jump(row, {.viewOffset = 0.98f, .cellOffset = 1, .seconds = 0.2f});
    }
    if (onAnimationDone) onAnimationDone();
}

void GachaResultList::ShowImmediatly() {
    _IEBuild.Stop();
    // An item filled with times in the past opens at once, without burst or sound.
    for (GachaResultData& card : _gachaInfoList) card.dealTime = card.showTime = GachaResultData::kLongAgo;
    List().Reload(1);
    if (onAnimationDone) onAnimationDone();
}

void GachaResultList::OnHide() {
    _IEBuild.Stop();
    onAnimationDone = nullptr;
    _gachaInfoList.clear();
    List().Reload();
}

float GachaResultList::GetCellViewSize(ListView&, int) {
    return (Rows() < MAX_VIEW_COL ? 192 : 168) * ZoomOfResult(_gachaInfoList.size());
}

ListCell* GachaResultList::GetCellView(ListView& list, int dataIndex, int) {
    auto* row = list.GetCell<GachaResultListRow>("GachaResultListRow");
    row->UpdateData(dataIndex, _gachaInfoList);
    return row;
}

void GachaResultListRow::UpdateData(int row, const std::vector<GachaResultData>& cards) {
    const float zoom = ZoomOfResult(cards.size());
    const float pitch = 146 * zoom;
    const int first = row * int(items.size());
    // The last row may be short: of 16 cards, row 2 starts at 14 and holds two, which stand half a
    // pitch left and right of the middle.
    const int count = std::min(int(items.size()), int(cards.size()) - first);
    for (int i = 0; i < int(items.size()); ++i) {
        Object& item = items[i]->GetObject();
        item.SetActive(i < count);
        if (i >= count) continue;
        item.FindRect()->SetAnchoredPosition({pitch * (i - (count - 1) / 2.f), 0});
        items[i]->SetZoom(zoom);
        items[i]->UpdateData(cards[first + i]);
        // Lets the larger card lie over its neighbours. The order in items stays the same, so the
        // indices above still hold.
        if (cards[first + i].growth > 1) item.MoveToLast();
    }
}
