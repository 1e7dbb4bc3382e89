/*
 * Compares a monster's stats at its staged level with those one level higher. Both are calculated
 * from a local list of monsters, in which the level is raised between the two calculations.
 */
#include "monster/upgrades/MonsterLevelPreview.h"

#include "engine/text/Localisation.h"
#include "foundation/utils/ZO_Utils.h"
#include "monster/upgrades/MonsterStats.h"
#include "monster/upgrades/Zo_MonsterUpgradeManager.h"
#include "ui/widgets/ItemLooks.h"

// The first levels of defense bring less than a whole point.
static std::string GainText(double gain) {
    return "+" + (gain < 10 ? Number(gain, "0.#") : ZO_Utils::ShortNotation(gain));
}

void MonsterLevelPreview::UpdateData(const data_MonsterInfo& monsterInfo) {
    // A list of its own, so the trial level below does not reach the manager's monsters.
    std::vector<ZO_MonsterData> monsters = ZO_GamePlay::monsterUpgradeManager.monsters();
    ZO_MonsterData* monster = FindFirst(monsters, &ZO_MonsterData::id, monsterInfo.monsterId);
    const int level = monster ? monster->level : 1;
    const bool grows = monster && level < Zo_MonsterUpgradeManager::GetLevelCap(level);
    // Called before the trial level is added, so the grade shows the present one.
    _grade->UpdateData(monsterInfo, monster);

    _textLevel->text = monster ? ItemLooks::LevelText(level) : Localisation::Translate("Common/str_Unacquired");
    _textNextLevel->text = ItemLooks::LevelText(level + 1);
    _textNextLevel->GetObject().SetActive(grows);
    _arrow->SetActive(grows);

    const MonsterStats before(monsterInfo, monsters);
    // The pointer leads into the local list, so `after` sees the higher level. `before` has to be
    // built ahead of this line, or the gains would be 0.
    if (grows) ++monster->level;
    const MonsterStats after(monsterInfo, monsters);
    for (int i = 0; i < MonsterStats::kCount; ++i) {
        const double value = before.stats[i].value, gain = after.stats[i].value - value;
        _textsValue[i]->text = grows ? ZO_Utils::ShortNotation(value) : "";
        _textsGain[i]->text = grows ? GainText(gain) : ZO_Utils::ShortNotation(value);
        _textsGain[i]->other = !grows;
    }
}
