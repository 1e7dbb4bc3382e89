#pragma once
#include "monster/upgrades/MonsterSkillList.h"
#include "ui/widgets/PriceButton.h"

// One line of the Skills tab: its level, what it does, and the price of its next level.
class MonsterSkillListItem : public ListCell {
    COMPONENT(MonsterSkillListItem, ListCell)

public:
    using Type = MonsterSkillType;

    Part<Image> _icon;
    Part<Text> _textTitle, _textDesc;
    Part<PriceButton> _button;
    FIELDS(_icon, _textTitle, _textDesc, _button)
    HANDLERS(OnClickItem)

    std::function<void(Type)> onEnchntCallback;

    void UpdateData(Type type, const data_MonsterInfo& monsterInfo);
    void RefreshCellView() override;

private:
    void OnClickItem() { onEnchntCallback(_type); }

    Type _type{};
    const data_MonsterInfo* _monsterInfo = nullptr;
};
