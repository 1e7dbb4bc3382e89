/*
 * Numbers the stat rows by their place in the list and, whenever one of them has staged levels,
 * refreshes every row.
 */
#include "hunter/training/HunterStrength.h"

void HunterStrength::DoShow(std::function<void()> onNeedUpdate) {
    for (size_t row = 0; row < StrengthListItems.size(); ++row)
        StrengthListItems[row]->Init(int(row), [this, onNeedUpdate] {
            onNeedUpdate();
            UpdateData();  // all of them: they cost the same gold
        });
    UpdateData();
}

void HunterStrength::UpdateData() {
    for (HunterStrengthListItem* row : StrengthListItems) row->UpdateData();
}
