#pragma once
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Text.h"
#include "records/saved/ZO_MonsterInventory.h"
#include "records/tables/Monsters.h"

// How far a monster has come in its band of levels, and what each level adds to its passive there.
class MonsterEnchantGrade : public Component {
    COMPONENT(MonsterEnchantGrade, Component)

public:
    Part<Text> _textLevel, _textGrade, _textPassive, _textPassiveValue;
    Part<ProgressBar> _progress;
    FIELDS(_textLevel, _textGrade, _textPassive, _textPassiveValue, _progress)

    void UpdateData(const data_MonsterInfo& monsterInfo, const ZO_MonsterData* monsterData);
};
