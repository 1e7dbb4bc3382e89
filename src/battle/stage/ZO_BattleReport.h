/*
 * Adds up the damage of up to four team members and passes each new total to a listener, if one is
 * set.
 */
#pragma once
#include <array>
#include <functional>

// What each member of the team has dealt in this stage, by its number.
struct ZO_BattleReport {
    struct BattleReportItem {
        int monsterId = 0;
        double accumulateDamage = 0;
    };
    std::array<BattleReportItem, 4> _battleReportItems;
    std::function<void(int index, double total)> onUpdateDamageCallback;

    void OnSpawnMonster(int index, int monsterId) {
        // The whole item is replaced, so the damage counted at this index starts again from 0.
        if (index < int(_battleReportItems.size())) _battleReportItems[index] = {monsterId};
    }
    void OnDealDamage(int index, double damage) {
        if (index < 0 || index >= int(_battleReportItems.size())) return;
        _battleReportItems[index].accumulateDamage += damage;
        if (onUpdateDamageCallback) onUpdateDamageCallback(index, _battleReportItems[index].accumulateDamage);
    }
};
