/*
 * Fills one toolbar button from its table row and passes a tap on to the owner. The row is kept,
 * so that a change of language can translate its alias again.
 */
#include "ui/menu/ToolbarItem.h"

#include "engine/text/Localisation.h"
#include "ui/dialogs/PopupInstanceToast.h"

void ToolbarItem::UpdateData(const data_ToolbarItem& row) {
    _toolbarInfo = row;
    GetObject().name = NameOf(row.toolbarType);
    _imageIcon->sprite = row.icon;
    OnChangeLanguage();
}

void ToolbarItem::OnChangeLanguage() {
    _textName->text = Localisation::Translate(_toolbarInfo.alias);
    _textName->wraps = _textName->text.find(' ') != std::string::npos;  // a single word shrinks rather than breaks
}

void ToolbarItem::OnClickItem() {
    // A disabled button still takes the tap, but answers with a notice.
    if (_isEnable)
        onCellClicked(toolbatType());
    else
        PopupInstanceToast::Show("Notice/str_DoNotOpenPopupServerUpdate");
}
