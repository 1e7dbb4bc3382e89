#pragma once
#include "monster/upgrades/MonsterAdventConditionForMonsterList.h"
#include "ui/widgets/RewardCell.h"

// What an advent costs and the button that pays it. For a legend that is not owned, its condition comes first.
class MonsterAdventBottom : public Component {
    COMPONENT(MonsterAdventBottom, Component)

public:
    std::function<void(const data_MonsterAdventInfo&)> onAdvent;

    std::vector<Part<RewardCell>> _items;
    std::vector<Part<Text>> _textNames, _textAmounts;
    Part<Object> _goPrices;
    Part<Text> _textGain;
    Part<Button> _buttonAdvent;
    Part<MonsterAdventConditionForMonsterList> _condition;
    FIELDS(_items, _textNames, _textAmounts, _goPrices, _textGain, _buttonAdvent, _condition)
    HANDLERS(OnClickAdvent)

    void UpdateData(const data_MonsterAdventInfo& row);

private:
    void ShowCondition(bool isShown);
    void OnClickAdvent();

    const data_MonsterAdventInfo* _row = nullptr;
};
