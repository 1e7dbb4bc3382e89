/*
 * Fills the dialog from the stored data when it is shown, and routes the title's close event
 * through OnClickClose.
 */
#include "hunter/inventory/PopupInstanceItemInfo.h"

#include "engine/text/Localisation.h"

void PopupInstanceItemInfo::OnShow() {
    _popupTitle->AddCloseEvent([this] { OnClickClose(); });
    _popupTitle->SetTitleText(Localisation::Translate(_popupData.titleAlias));
    _textItemName->text = _popupData.strContents;
}

void PopupInstanceItemInfo::OnClickClose() { Close(); }
