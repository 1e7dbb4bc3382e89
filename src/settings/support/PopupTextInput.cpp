#include "settings/support/PopupTextInput.h"

#include "engine/text/Localisation.h"
#include "ui/ZO_DialogManager.h"

void PopupTextInput::OnShow() {
    popupTile->AddCloseEvent([this] { OnClickCancel(); });
    if (!_popupData.titleAlias.empty()) popupTile->SetTitleText(Localisation::Translate(_popupData.titleAlias));
    inputField->SetText("");
    OnValueChange();
}

bool PopupTextInput::IsLongEnough() const {
    const auto beginsLetter = [](char byte) { return (byte & 0xC0) != 0x80; };
    return std::ranges::count_if(inputField->text, beginsLetter) >= 4;
}

void PopupTextInput::OnValueChange() {
    button->interactable = IsLongEnough();
    button->SetGrey(!button->interactable);
}

void PopupTextInput::OnClickCinfrom() {
    if (!_popupData.onConfirmCallback || !IsLongEnough()) return;
    _popupData.onConfirmCallback(inputField->text);
    OnClickCancel();
}

void PopupTextInput::OnClickCancel() { ZO_DialogManager::Instance()->DoHideMe("PopupTextInput"); }
