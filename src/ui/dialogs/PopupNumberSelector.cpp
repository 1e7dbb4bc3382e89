#include "ui/dialogs/PopupNumberSelector.h"

#include "engine/text/Localisation.h"

void PopupNumberSelector::OnShow() {
    if (!_popupData.titleAlias.empty()) _popupTitle->SetTitleText(Localisation::Translate(_popupData.titleAlias));
    _icon->sprite = _popupData.itemType ? _popupData.itemType->res : std::string();
    _icon->GetObject().SetActive(_icon->sprite);
    _textMax->text = "/" + std::to_string(_popupData.maxNumber);
    Offer(_popupData.maxNumber, _popupData.valueType, _popupData.minNumber);
}

void PopupNumberSelector::UpdateSelectedText() { _textCur->text = std::to_string(SelectedNumber()); }

void PopupNumberSelector::OnClickAccept() {
    const PopupData chosen = _popupData;  // an action may open this dialog again
    Close();
    if (chosen.onAcceptAction) chosen.onAcceptAction(SelectedNumber());
    if (chosen.onEggAcceptAction && chosen.itemType) chosen.onEggAcceptAction(*chosen.itemType, SelectedNumber());
}
