/*
 * Fills a row from a pool of cells that grows to the longest list shown so far. Surplus cells are
 * switched off, not destroyed, so a shorter list costs nothing new.
 */
#include "ui/widgets/RewardRow.h"

#include "engine/scene/Rect.h"
#include "engine/templates/Template.h"

void RewardRow::Show(std::span<const data_RewardInfo> rewards) {
    while (_cells.size() < rewards.size()) {
        Object& made = Template::Get(named ? "NamedRewardOfRow" : "RewardOfRow").Make(&GetObject());
        made.FindRect()->SetSize({side, side});
        RewardCell& cell = made.Get<RewardCell>();
        // At the default side of 96 this is 21.12, held to 20; below a side of about 64 the
        // minimum of 14 takes over.
        cell._textAmount->fontSize = std::clamp(side * 0.22f, 14.f, 20.f);
        _cells.push_back(&cell);
    }
    for (size_t i = 0; i < _cells.size(); ++i) {
        _cells[i]->GetObject().SetActive(i < rewards.size());
        if (i < rewards.size()) _cells[i]->Show(rewards[i]);
    }
}
