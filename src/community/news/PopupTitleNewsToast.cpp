#include "community/news/PopupTitleNewsToast.h"

#include "ui/ZO_DialogManager.h"

void PopupTitleNewsToast::Show(PopupData data) {
    ZO_DialogManager::Instance()->DoShowPopup("PopupTitleNewsToast", std::move(data));
}

void PopupTitleNewsToast::OnShow() {
    _popupTitle->AddCloseEvent([this] { OnClickClose(); });
    _popupTitle->SetTitleText(popupData.strTitle);
    textContents->text = popupData.strContents;
}

void PopupTitleNewsToast::OnClickClose() { Close(); }
