/*
 * Shows a monster's grade, its progress within that band of levels and the passive gain of a
 * level. The band's row is found by level, and a monster without a record is shown as level 1.
 */
#include "monster/upgrades/MonsterEnchantGrade.h"

#include "engine/text/Localisation.h"
#include "foundation/utils/Wording.h"
#include "gamedata/ZO_GamePlay.h"

// High levels add so little that two decimals would say nothing.
static std::string GainOfALevel(double percent) {
    // Rounds down to two decimals: 0.237 becomes 0.23. A gain of 0.004 would become 0, so it is
    // written with up to four decimals instead.
    const double shown = std::floor(percent * 100) / 100;
    return "+" + (shown > 0 ? Wording::Percent(shown) : Wording::Percent(percent, "0.####"));
}

void MonsterEnchantGrade::UpdateData(const data_MonsterInfo& monsterInfo, const ZO_MonsterData* monsterData) {
    const int level = monsterData ? monsterData->level : 1;
    const data_MonsterEnchantInfo* grade = data_MonsterEnchantInfo::Find(level);
    if (!grade) {
        _textLevel->text.clear();
        _progress->Set(0);
        return;
    }
    _textGrade->text = Localisation::Translate("Skill/str_EnchantGrade", int(grade->grade));

    // The bands above SS reach as far as the laboratory has opened them.
    const bool isExtended = grade->grade > data_MonsterEnchantInfo::EnchantGrade::SS;
    _textLevel->text = Format("{0}/{1}", level, isExtended ? ZO_GamePlay::GetMonsterExpendLevel() : grade->maxLevel);
    // The first level of a band counts as 1: with requireLevel 101, level 150 is step 50.
    _progress->Set(level - grade->requireLevel + 1,
                   isExtended ? ZO_GamePlay::GetMonsterExpendCurUpgradeLevel() : grade->upgradeLevel);

    // Emptied first, so a monster without a passive row shows nothing from the one before.
    _textPassive->text.clear();
    _textPassiveValue->text.clear();
    if (const data_PassiveData* passive = data_PassiveData::Find(monsterInfo.passive)) {
        _textPassive->text = Localisation::Translate(passive->alias);
        _textPassiveValue->text = GainOfALevel(passive->attributeValue * 100 * grade->passiveRate);
    }
}
