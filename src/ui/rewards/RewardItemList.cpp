#include "ui/rewards/RewardItemList.h"

#include "engine/routines/Tween.h"

void RewardItemList::Build(std::span<const data_RewardInfo> rewards) {
    constexpr float kRowsInView = 2.4f;  // a cut row shows that there is more
    constexpr size_t kCellsThatWait = 14;

    RewardRow& cells = _grid->GetObject().Get<RewardRow>();
    cells.Show(rewards);
    for (size_t i = 0; i < rewards.size(); ++i) {
        Object& cell = cells.Cell(i).GetObject();
        Tween::Stop(cell);
        cell.SetScale(0.01f);
        const float wait = 0.1f + 0.04f * float(std::min(i, kCellsThatWait));
        Tween::Scale(cell, {1, 1}, 0.2f).With(Ease::OutBack).Unscaled().After(wait);
    }

    const float rows = std::clamp(std::ceil(float(rewards.size()) / float(_grid->columns)), 1.f, kRowsInView);
    Rect& rect = *GetObject().FindRect();
    const float padding = _grid->padding.top + _grid->padding.bottom;
    rect.SetSize({rect.Size().x, rows * (_grid->cell.y + _grid->gap.y) - _grid->gap.y + padding});
    _scroller->SetScrollPosition(0);
}
