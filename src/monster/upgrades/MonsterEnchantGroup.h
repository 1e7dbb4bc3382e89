#pragma once
#include "monster/upgrades/MonsterAdventConditionForMonsterList.h"
#include "monster/upgrades/MonsterEnchantButton.h"
#include "monster/upgrades/MonsterLevelPreview.h"

// The Level tab. Ratings C to SS train here; a U monster is sent to its own dialog, or to the advent that calls it.
class MonsterEnchantGroup : public Component {
    COMPONENT(MonsterEnchantGroup, Component)

public:
    Part<MonsterLevelPreview> _preview;
    Part<MonsterAdventConditionForMonsterList> _adventCondition;
    Part<Object> _normal, _legend;
    Part<Text> _textHint;
    std::vector<Part<MonsterEnchantButton>> _buttons;
    Part<Button> _buttonEnchantU, _buttonAdvent;
    FIELDS(_preview, _adventCondition, _normal, _legend, _textHint, _buttons, _buttonEnchantU, _buttonAdvent)
    HANDLERS(DoEnchant, OnClickEnchantU, OnClickGoAdvent)

    std::function<void(int amount)> onEnchantCallback;

    void UpdateData(const data_MonsterInfo& monsterInfo, const ZO_MonsterData* monsterData);

private:
    void DoEnchant(int amount) { onEnchantCallback(amount); }
    void OnClickEnchantU();
    void OnClickGoAdvent();

    const data_MonsterInfo* _monsterInfo = nullptr;
};
