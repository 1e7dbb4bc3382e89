/*
 * Puts a monster's passive into words, with its value from level and potential, and blanks both
 * texts when the monster has none.
 */
#include "monster/collection/MonsterPassive.h"

#include "engine/text/Localisation.h"
#include "foundation/utils/Wording.h"

void MonsterPassive::UpdateData(const data_MonsterInfo& monsterInfo, const ZO_MonsterData* monsterData) {
    const data_PassiveData* passive = data_PassiveData::Find(monsterInfo.passive);
    if (!passive) {
        _textName->text.clear();
        _textValue->text.clear();
        return;
    }
    // Without data the value is that of a default ZO_MonsterData, so a monster not yet owned shows
    // a passive as well.
    const ZO_MonsterData monster = monsterData ? *monsterData : ZO_MonsterData();
    const float value =
        data_MonsterEnchantInfo::CalculatePassive(float(monster.level), passive->attributeValue) +
        data_MonsterEnchantInfo::CalculateForMonsterPoten(monster.GetPotenLevel(), passive->attributeValue);
    _textName->text = Localisation::Translate(passive->alias);
    _textValue->text = PercentOf(value);
}

// Cut after three decimals. A float holds six digits: the noise beyond them would make 1793.999% of 1794%.
std::string MonsterPassive::PercentOf(float value) {
    const double thousandths = double(value) * 100 * 1000;
    // Near 17.94 the thousandths are about 1794000, the scale is 0.1, and 1793999.9 is rounded to
    // 1794000: 1794%. The lower bound of 1 keeps zero and negative values out of the logarithm.
    const double toSixDigits = std::pow(10, 5 - std::floor(std::log10(std::max(1.0, thousandths))));
    const double held = std::round(thousandths * toSixDigits) / toSixDigits;
    return Wording::Percent(std::floor(held + 1e-6) / 1000, "0.###");
}
