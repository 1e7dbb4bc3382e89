#include "ui/dialogs/PopupNumberSelector.h"

#include "engine/text/Localisation.h"
#include "ui/ZO_DialogManager.h"

void PopupNumberSelector::OnShow() {
    _popupTitle->AddCloseEvent([this] { OnClickCancel(); });
    if (!_popupData.titleAlias.empty()) _popupTitle->SetTitleText(Localisation::Translate(_popupData.titleAlias));
    _icon->sprite = _popupData.itemType ? _popupData.itemType->res : std::string();
    _icon->GetObject().SetActive(_icon->sprite);
    _textMax->text = "/" + std::to_string(_popupData.maxNumber);
    _slider->SetLimits(float(_popupData.minNumber), float(_popupData.maxNumber));
    _slider->Set(float(_popupData.valueType == ValueType::Max ? _popupData.maxNumber : _popupData.minNumber));
}

void PopupNumberSelector::OnValueChange(float value) {
    _selectedNumber = int(std::lrint(value));
    _textCur->text = std::to_string(_selectedNumber);
}

void PopupNumberSelector::OnClickAccept() {
    const PopupData chosen = _popupData;  // an action may open this dialog again
    ZO_DialogManager::Instance()->DoHideMe("PopupNumberSelector");
    if (chosen.onAcceptAction) chosen.onAcceptAction(_selectedNumber);
    if (chosen.onEggAcceptAction && chosen.itemType) chosen.onEggAcceptAction(*chosen.itemType, _selectedNumber);
}

void PopupNumberSelector::OnClickCancel() { ZO_DialogManager::Instance()->DoHideMe("PopupNumberSelector"); }
