#include "settings/support/PopupTextInput.h"

#include "engine/text/Localisation.h"
#include "engine/text/Utf8.h"

void PopupTextInput::OnShow() {
    popupTile->AddCloseEvent([this] { OnClickCancel(); });
    if (!_popupData.titleAlias.empty()) popupTile->SetTitleText(Localisation::Translate(_popupData.titleAlias));
    inputField->SetText("");
    OnValueChange();
}

bool PopupTextInput::IsLongEnough() const { return CountLetters(inputField->text) >= 4; }

void PopupTextInput::OnValueChange() {
    button->interactable = IsLongEnough();
    button->SetGrey(!button->interactable);
}

void PopupTextInput::OnClickCinfrom() {
    if (!_popupData.onConfirmCallback || !IsLongEnough()) return;
    _popupData.onConfirmCallback(inputField->text);
    OnClickCancel();
}

void PopupTextInput::OnClickCancel() { Close(); }
