#include "ui/PopupTitle.h"

void PopupTitle::SetTitleText(std::string text) {
    _textTitle->text = std::move(text);
    OnTitleChange();
}

void PopupTitle::SetCloseButton(bool isOn) {
    if (_buttonClose) _buttonClose->GetObject().SetActive(isOn);
}

void PopupTitle::OnEnable() {
    if (_buttonClose) _buttonClose->clicked.Add(this, &PopupTitle::OnClickClose);
    OnTitleChange();
}

void PopupTitle::OnDisable() {
    if (_buttonClose) _buttonClose->clicked.Remove(this);
}

void PopupTitle::OnClickClose() {
    if (_callback) _callback();
}

void PopupTitle::OnTitleChange() {
    if (_rtTitleDeco) _rtTitleDeco->SetSize({_textTitle->PreferredSize().x + 80, 40});
}
