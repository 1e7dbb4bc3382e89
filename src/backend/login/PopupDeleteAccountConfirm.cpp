/*
 * Fills the dialog from its PopupData and keeps the confirm button locked until the typed text
 * equals the phrase.
 */
#include "backend/login/PopupDeleteAccountConfirm.h"

void PopupDeleteAccountConfirm::OnShow() {
    _popupTitle->AddCloseEvent([this] { OnClickCancel(); });
    _popupTitle->SetTitleText(_popupData.titleMsg);
    _popupTitle->SetCloseButton(_popupData.showCloseButton);
    _textMsgText->text = _popupData.noticeMsg;
    // Hiding the phrase doesn't lift the demand: OnInputChanged still compares with typingMsg.
    _textAgreeText->text = _popupData.showTypingMsg ? _popupData.typingMsg : std::string();
    _button->label->text = _popupData.confirmText;
    _cancelButton->label->text = _popupData.cancelText;
    _cancelButton->GetObject().SetActive(_popupData.showCancelButton);
    _inputFieldAgree->SetText("");
    // Sets the button's first state: locked, unless typingMsg is empty and so matches at once.
    OnInputChanged("");
}

void PopupDeleteAccountConfirm::OnInputChanged(std::string text) {
    _button->interactable = text == _popupData.typingMsg;
    _button->SetGrey(!_button->interactable);
}
