/*
 * Lays out rewards as a grid whose cells depend on their number, and lets them pop up one after
 * another. Build fills the cells, picks their sizes and then fits the height of its own rect,
 * which callers can read afterwards.
 */
#include "ui/rewards/RewardItemList.h"

#include "engine/routines/Tween.h"

void RewardItemList::Build(std::span<const data_RewardInfo> rewards) {
    constexpr float kRowsInView = 2.35f;  // a cut row shows that there is more
    constexpr size_t kCellsThatWait = 14;

    RewardRow& cells = _grid->GetObject().Get<RewardRow>();
    cells.Show(rewards);
    // A single row has room for names, and a short one for larger cells.
    const bool isOneRow = !rewards.empty() && int(rewards.size()) <= _grid->columns;
    // With five columns, one to three rewards get large cells, four or five get small ones with
    // names, and six or more get no names.
    const bool areFew = isOneRow && int(rewards.size()) < _grid->columns - 1;
    _grid->cell = areFew ? Vec2{148, 152} : Vec2{108, 116};
    _grid->gap.x = areFew ? 24 : 11;
    // The deeper padding makes room for the names below a single row.
    _grid->padding.bottom = isOneRow ? 50 : _grid->padding.top;
    for (size_t i = 0; i < rewards.size(); ++i) {
        Object& cell = cells.Cell(i).GetObject();
        Text& name = *cells.Cell(i)._textName;
        name.GetObject().SetActive(isOneRow);
        name.colour = nameColour;
        name.fontSize = areFew ? 17 : 14;
        name.GetObject().FindRect()->SetSizeDelta({_grid->gap.x - 4, 42});  // clear of its neighbours
        cells.Cell(i)._textAmount->fontSize = areFew ? 26 : 20;
        cells.Cell(i)._textAmount->GetObject().FindRect()->SetSizeDelta({-4, areFew ? 38.f : 26.f});
        if (onSelected) cells.Cell(i).MakeTappable(onSelected);
        Tween::Stop(cell);
        cell.SetScale(0.01f);
        // Each cell starts 0.04 seconds after the one before, up to the fifteenth at 0.66; all
        // later ones start with it, so a long list does not drag.
        const float wait = 0.1f + 0.04f * float(std::min(i, kCellsThatWait));
        Tween::Scale(cell, {1, 1}, 0.2f).With(Ease::OutBack).Unscaled().After(wait);
    }

    // Twelve rewards in five columns need three rows, cut to 2.35; an empty list keeps the height
    // of one.
    const float rows = std::clamp(std::ceil(float(rewards.size()) / float(_grid->columns)), 1.f, kRowsInView);
    Rect& rect = *GetObject().FindRect();
    const float padding = _grid->padding.top + _grid->padding.bottom;
    // One gap is taken off, as gaps lie only between rows.
    rect.SetSize({rect.Size().x, rows * (_grid->cell.y + _grid->gap.y) - _grid->gap.y + padding});
    _scroller->SetScrollPosition(0);
}
