/*
 * Covers a fighter's portrait by the share of health it has lost.
 */
#include "arena/duel/PvpMonsterListItem.h"

void PvpMonsterListItem::UpdateData(const data_MonsterInfo& row) {
    // Dropped first, so that the refill below tells nobody.
    onHealthChange = nullptr;
    _monsterId = row.monsterId;
    _portrait->UpdateData(_monsterId);
    UpdateHealth(1);
}

void PvpMonsterListItem::UpdateHealth(float rate) {
    _cover->amount = std::clamp(1 - rate, 0.f, 1.f);
    if (onHealthChange) onHealthChange();
}
