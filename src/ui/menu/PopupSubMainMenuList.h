#pragma once
#include "ui/ZO_Dialog.h"
#include "ui/menu/SubMainMenuListItem.h"

// The entries of one group of the bottom menu, on a panel that slides in above its buttons.
class PopupSubMainMenuList : public ZO_Dialog {
    COMPONENT(PopupSubMainMenuList, ZO_Dialog)

public:
    struct PopupData {
        data_BottomHudItemInfo::Type type{};
    };

    Part<Rect> _rtContents;
    Part<Image> _imageSymbol;
    Part<Text> _textTitle;
    std::vector<Part<SubMainMenuListItem>> _items;  // as many as the tables allow in a group
    FIELDS(_rtContents, _imageSymbol, _textTitle, _items)
    HANDLERS(OnClickCancel)

    void SwitchOrClose(data_BottomHudItemInfo::Type type);
    void OnClickCancel();

    void OnEnableFS() override;
    void OnSet(const std::any& data) override;

private:
    void Build();

    PopupData popupData;
};
