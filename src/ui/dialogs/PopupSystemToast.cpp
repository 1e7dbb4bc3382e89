/*
 * Shows ready-made words; closing at the title runs neither of the two callbacks.
 */
#include "ui/dialogs/PopupSystemToast.h"

void PopupSystemToast::OnShow() {
    Ask({.accept = _popupData.onAcceptCallback, .deny = _popupData.onDenyCallback});
    _popupTitle->SetTitleText(_popupData.strTitle);
    _textContents->text = _popupData.strContents;
}
