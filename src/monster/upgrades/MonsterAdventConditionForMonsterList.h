#pragma once
#include "engine/widgets/Button.h"
#include "records/tables/Monsters.h"
#include "ui/widgets/ItemCard.h"

// What it takes to call a legend that is not owned yet: another monster's level and potential.
class MonsterAdventConditionForMonsterList : public Component {
    COMPONENT(MonsterAdventConditionForMonsterList, Component)

public:
    Part<Text> _textTitle, _textName, _textLevel, _textPoten, _textPrice;
    Part<Object> _goPoten;
    Part<ItemCard> _card;
    Part<Button> _buttonAdvent;
    FIELDS(_textTitle, _textName, _textLevel, _textPoten, _textPrice, _goPoten, _card, _buttonAdvent)
    HANDLERS(OnClickAdvent)

    std::function<void()> onAdvent;  // only when the condition is met

    void UpdateData(const data_MonsterAdventInfo& advent);  // on the monster screen, where staged levels count
    void Show(const data_MonsterAdventInfo& advent, const ZO_MonsterData* record);  // of the other monster, if owned

private:
    void OnClickAdvent();

    bool _isMet = false;
};
