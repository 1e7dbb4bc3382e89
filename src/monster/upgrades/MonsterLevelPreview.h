#pragma once
#include "engine/widgets/Text.h"
#include "monster/upgrades/MonsterEnchantGrade.h"

// A monster's level, attack, health and defense as they are in the working copy, and after one more level.
class MonsterLevelPreview : public Component {
    COMPONENT(MonsterLevelPreview, Component)

public:
    Part<Text> _textLevel, _textNextLevel;
    Part<Object> _arrow;
    std::vector<Part<Text>> _textsBefore, _textsAfter;  // in the order of MonsterStats
    Part<MonsterEnchantGrade> _grade;
    FIELDS(_textLevel, _textNextLevel, _arrow, _textsBefore, _textsAfter, _grade)

    void UpdateData(const data_MonsterInfo& monsterInfo);
};
