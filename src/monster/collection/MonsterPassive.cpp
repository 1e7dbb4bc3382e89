#include "monster/collection/MonsterPassive.h"

#include "engine/text/Localisation.h"

void MonsterPassive::UpdateData(const data_MonsterInfo& monsterInfo, const ZO_MonsterData* monsterData) {
    const data_PassiveData* passive = data_PassiveData::Find(monsterInfo.passive);
    if (!passive) {
        _textName->text.clear();
        _textValue->text.clear();
        return;
    }
    const ZO_MonsterData monster = monsterData ? *monsterData : ZO_MonsterData();
    const float value =
        data_MonsterEnchantInfo::CalculatePassive(float(monster.level), passive->attributeValue) +
        data_MonsterEnchantInfo::CalculateForMonsterPoten(monster.GetPotenLevel(), passive->attributeValue);
    _textName->text = Localisation::Translate(passive->alias);
    _textValue->text = Format("{0}%", std::floor(value * 100 * 1000) / 1000);
}
