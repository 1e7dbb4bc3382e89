#pragma once
#include "engine/widgets/Text.h"
#include "monster/upgrades/MonsterEnchantGrade.h"

// A monster's level, attack, health and defense as they are in the working copy, and what one more level adds: late in
// the game that is too little to tell the values before and after apart.
class MonsterLevelPreview : public Component {
    COMPONENT(MonsterLevelPreview, Component)

public:
    Part<Text> _textLevel, _textNextLevel;
    Part<Object> _arrow;
    // In the order of MonsterStats. Where nothing grows, the value stands in the gain's place.
    std::vector<Part<Text>> _textsValue, _textsGain;
    Part<MonsterEnchantGrade> _grade;
    FIELDS(_textLevel, _textNextLevel, _arrow, _textsValue, _textsGain, _grade)

    void UpdateData(const data_MonsterInfo& monsterInfo);
};
