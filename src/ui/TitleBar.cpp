/*
 * Keeps a title and runs the stored callback on a click, listening only while enabled.
 */
#include "ui/TitleBar.h"

void TitleBar::SetTitleText(std::string text) {
    _textTitle->text = std::move(text);
    OnTitleChange();
}

void TitleBar::SetCloseButton(bool isOn) {
    if (_buttonClose) _buttonClose->GetObject().SetActive(isOn);
}

void TitleBar::OnEnable() {
    if (_buttonClose) _buttonClose->clicked.Add(this, &TitleBar::OnClickClose);
    // Lets a derived bar fit itself to text that was there before it was enabled.
    OnTitleChange();
}

void TitleBar::OnDisable() {
    if (_buttonClose) _buttonClose->clicked.Remove(this);
}

void TitleBar::OnClickClose() {
    if (_callback) _callback();
}
