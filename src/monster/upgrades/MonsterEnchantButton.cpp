/*
 * Prices a fixed number of levels in monster stones, or gives the reason why they cannot be
 * bought. UpdateData sets the offer and _passesCap, and OnClick drops the click while that flag is
 * set.
 */
#include "monster/upgrades/MonsterEnchantButton.h"

#include "engine/text/Localisation.h"
#include "monster/upgrades/MonsterNotices.h"
#include "monster/upgrades/Zo_MonsterUpgradeManager.h"

void MonsterEnchantButton::UpdateData(const data_MonsterInfo& monsterInfo, const ZO_MonsterData* monsterData) {
    label->text = Localisation::Translate("Popup/str_Strength", levels);
    // Cleared before the early returns, so no value from an earlier monster remains.
    _passesCap = false;
    if (!monsterData) {
        Set({ItemType::MonsterStone, 0, MonsterNotices::NotOwned(monsterInfo)});
        return;
    }
    const int level = monsterData->level;
    const int cap = Zo_MonsterUpgradeManager::GetLevelCap(level);
    if (level >= cap) {
        Set({.item = ItemType::MonsterStone,
             .price = data_PriceInfo::kNotForSale,
             .atHighest = MonsterNotices::Highest(data_MaxLevelInfo::Contetns::MonsterLevel, level)});
        return;
    }
    // Reaching the cap exactly is allowed: with cap 100 and 10 levels, level 90 passes but 95 does
    // not.
    _passesCap = level + levels > cap;
    Set({ItemType::MonsterStone, Zo_MonsterUpgradeManager::GetEnchantCosts(monsterInfo, level, levels).front().price,
         _passesCap ? Localisation::Translate("Notice/str_MaxLevelNotice") : ""});
}

// The smaller button beside it still works, so there is nothing to explain.
void MonsterEnchantButton::OnClick() {
    if (!_passesCap) PriceButton::OnClick();
}
