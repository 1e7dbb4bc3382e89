/*
 * Fills the news dialog from popupData when it is shown, and closes it from its title.
 */
#include "community/news/PopupTitleNewsToast.h"

void PopupTitleNewsToast::OnShow() {
    _popupTitle->AddCloseEvent([this] { OnClickClose(); });
    _popupTitle->SetTitleText(popupData.strTitle);
    textContents->text = popupData.strContents;
}

void PopupTitleNewsToast::OnClickClose() { Close(); }
