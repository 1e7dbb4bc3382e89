/*
 * Declares the display of a monster's passive, together with the percentage wording that other
 * code can call without an instance.
 */
#pragma once
#include "engine/widgets/Text.h"
#include "records/saved/ZO_MonsterInventory.h"
#include "records/tables/Monsters.h"

// What a monster gives by merely being owned.
class MonsterPassive : public Component {
    COMPONENT(MonsterPassive, Component)

public:
    Part<Text> _textName, _textValue;
    FIELDS(_textName, _textValue)

    void UpdateData(const data_MonsterInfo& monsterInfo, const ZO_MonsterData* monsterData);
    // Takes a fraction, not a percentage: 0.125 becomes 12.5%.
    static std::string PercentOf(float value);
};
