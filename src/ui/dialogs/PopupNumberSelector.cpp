/*
 * Asks for a count and passes it to the caller's actions. Open, OnShow and OnClickAccept hand the
 * same PopupData along, and both the asked and the unasked way end in Accept.
 */
#include "ui/dialogs/PopupNumberSelector.h"

#include "engine/text/Localisation.h"
#include "ui/Screens.h"

void PopupNumberSelector::Open(PopupData data) {
    // A single possible count is accepted at once, before Open returns, and no dialog appears.
    if (data.minNumber == data.maxNumber) return Accept(data, data.minNumber);
    Screens::Open<PopupNumberSelector>(std::move(data));
}

void PopupNumberSelector::OnShow() {
    if (!_popupData.titleAlias.empty()) _popupTitle->SetTitleText(Localisation::Translate(_popupData.titleAlias));
    _textAdvice->text = _popupData.advice;
    _icon->sprite = _popupData.itemType ? _popupData.itemType->res : std::string();
    _icon->GetObject().SetActive(_icon->sprite);
    _textMax->text = "/" + std::to_string(_popupData.maxNumber);
    Offer(_popupData.maxNumber, _popupData.valueType, _popupData.minNumber);
}

// The base has just written "5/20" here; this leaves "5", as the maximum has a text of its own.
void PopupNumberSelector::UpdateSelectedText() { _textCur->text = std::to_string(SelectedNumber()); }

void PopupNumberSelector::OnClickAccept() {
    const PopupData chosen = _popupData;  // an action may open this dialog again
    Close();
    Accept(chosen, SelectedNumber());
}

void PopupNumberSelector::Accept(const PopupData& data, int count) {
    if (data.onAcceptAction) data.onAcceptAction(count);
    // Both actions run if both are set; this one also needs an item type.
    if (data.onEggAcceptAction && data.itemType) data.onEggAcceptAction(*data.itemType, count);
}
