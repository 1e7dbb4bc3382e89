#pragma once
#include "engine/widgets/Button.h"
#include "records/tables/Interface.h"
#include "ui/widgets/RedDot.h"

// A button of the toolbar. Its object is named after its type, so that the tutorial can point at it.
class ToolbarItem : public Component {
    COMPONENT(ToolbarItem, Component)

public:
    Part<RedDot> _goNotice;
    Part<Text> _textName;
    Part<Image> _imageIcon;
    Part<Object> _goLine;  // between it and the button above
    Part<Object> _goLock;
    FIELDS(_goNotice, _textName, _imageIcon, _goLine, _goLock)
    HANDLERS(OnClickItem)

    std::function<void(data_ToolbarItem::Type)> onCellClicked;

    void UpdateData(const data_ToolbarItem& row);
    data_ToolbarItem::Type toolbatType() const { return _toolbarInfo.toolbarType; }
    bool IsHideInFold() const { return toolbatType() > data_ToolbarItem::Type::More; }

    void DoFold() { GetObject().SetActive(!IsHideInFold()); }
    void DoUnFold() { GetObject().SetActive(true); }
    void UpdateNotice(bool isNotice) { _goNotice->Show(isNotice); }
    bool HasNotice() const { return _goNotice->IsShown(); }
    void OnChangeLanguage();
    void SetDisableIcon() { _goLock->SetActive(true); }  // only the mark
    void SetButtonEnable(bool isOn) { _isEnable = isOn; }
    void OnClickItem();

private:
    data_ToolbarItem _toolbarInfo;
    bool _isEnable = true;
};
