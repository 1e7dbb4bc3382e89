#include "backend/login/PopupDeleteAccountConfirm.h"

#include "ui/ZO_DialogManager.h"

void PopupDeleteAccountConfirm::OnShow() {
    _popupTitle->AddCloseEvent([this] { OnClickCancel(); });
    _popupTitle->SetTitleText(_popupData.titleMsg);
    _popupTitle->SetCloseButton(_popupData.showCloseButton);
    _textMsgText->text = _popupData.noticeMsg;
    _textAgreeText->text = _popupData.showTypingMsg ? _popupData.typingMsg : std::string();
    _button->label->text = _popupData.confirmText;
    _cancelButton->label->text = _popupData.cancelText;
    _cancelButton->GetObject().SetActive(_popupData.showCancelButton);
    _inputFieldAgree->SetText("");
    OnInputChanged("");
}

void PopupDeleteAccountConfirm::OnInputChanged(std::string text) {
    _button->interactable = text == _popupData.typingMsg;
    _button->SetGrey(!_button->interactable);
}

void PopupDeleteAccountConfirm::Answer(const std::function<void()>& callback) {
    if (callback) callback();
    ZO_DialogManager::Instance()->DoHideMe("PopupDeleteAccountConfirm");
}
