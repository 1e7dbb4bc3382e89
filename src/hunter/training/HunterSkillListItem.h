#pragma once
#include "records/tables/Hunter.h"
#include "ui/widgets/PriceButton.h"

// One skill or super skill of the skill tab, as the manager's working copy has it.
class HunterSkillListItem : public Component {
    COMPONENT(HunterSkillListItem, Component)

public:
    std::function<bool(int skillId, int amount)> onCellClicked;  // answers whether the levels were staged

    Part<Image> _plate, _icon;
    Part<Text> _textTitle, _textDesc, _textNext, _textLockTitle, _textLock;
    Part<Object> _goOpen, _goNext, _goLock;
    Part<PriceButton> _button;
    Part<Spark> _spark;
    FIELDS(_plate, _icon, _textTitle, _textDesc, _textNext, _textLockTitle, _textLock, _goOpen, _goNext, _goLock,
           _button, _spark)
    HANDLERS(OnClickItem)

    void UpdateData(int skillId);

private:
    void ShowLocked(const data_SkillInfo& skill);
    void OnClickItem();

    int _skillId = 0;
};
