/*
 * Splits a number of draws into a level and what is left towards the next one, and shows them as
 * two texts and a bar.
 */
#include "shop/summon/GachaLevelInfo.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "gamedata/ZO_GameData.h"

// With conditions {10, 20}, 15 draws give level 1 and 5/20; 30 draws use up both and give level 2
// with isHighest set.
GachaProgress GachaProgress::Of(int draws, const std::vector<int>& conditions) {
    GachaProgress progress{.count = draws};
    for (const int needed : conditions) {
        progress.needed = needed;
        if (progress.count < needed) return progress;
        progress.count -= needed;
        ++progress.level;
    }
    progress.isHighest = true;
    return progress;
}

void GachaLevelInfo::UpdateData(GachaCategory category) {
    const auto progress = GachaProgress::Of(ZO_PlayerData::GetGachaCount(category), ZO_GameData::SpinData.conditions);
    // A condition of the largest int counts as full too. An empty list sets isHighest, so its
    // needed of 0 never reaches the division below.
    const bool isFull = progress.isHighest || progress.needed == std::numeric_limits<int>::max();
    _textLevel->text = Localisation::Translate("Popup/str_GachaLevel", progress.level);
    _textCount->text =
        isFull ? Localisation::Translate("Notice/str_MaxLevel") : Format("{0}/{1}", progress.count, progress.needed);
    _bar->Set(isFull ? 1 : float(progress.count) / float(progress.needed));
}
