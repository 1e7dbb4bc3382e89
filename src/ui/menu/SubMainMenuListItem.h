#pragma once
#include "engine/widgets/Button.h"
#include "ui/menu/MenuDot.h"

// An entry of a sub-menu. Until its stage is cleared it is locked and says when it opens.
class SubMainMenuListItem : public Component {
    COMPONENT(SubMainMenuListItem, Component)

public:
    Part<Object> _goLock;
    Part<MenuDot> _dot;
    Part<Text> _textTitle, _textLock;
    Part<Image> _imageIcon;
    FIELDS(_goLock, _dot, _textTitle, _textLock, _imageIcon)
    HANDLERS(OnClickItem)

    std::function<void()> onCellClicked;  // after the entry has asked for its screen

    void UpdateData(const data_BottomHudItemInfo& row);
    void OnClickItem();

private:
    bool _notEnoughStageCondition = true;
    int _stageToReach = 0;
    GameplayEventType _eventType = GameplayEventType::No;
};
