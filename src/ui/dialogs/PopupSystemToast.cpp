#include "ui/dialogs/PopupSystemToast.h"

#include "ui/ZO_DialogManager.h"

void PopupSystemToast::OnShow() {
    _popupTitle->AddCloseEvent([this] { Answer(nullptr); });
    _popupTitle->SetTitleText(_popupData.strTitle);
    _textContents->text = _popupData.strContents;
}

void PopupSystemToast::Answer(std::function<void()> callback) {
    if (callback) callback();
    ZO_DialogManager::Instance()->DoHideMe("PopupSystemToast");
}
