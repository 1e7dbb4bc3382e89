/*
 * Turns slider moves into a whole count between two limits and hands each new count to the derived
 * dialog.
 */
#include "ui/dialogs/CountDialog.h"

#include "engine/text/Format.h"

void CountDialog::Offer(int maxValue, ValueType start, int minValue) {
    _popupTitle->AddCloseEvent([this] { OnClickCancel(); });
    _minValue = minValue;
    _maxValue = std::max(minValue, maxValue);
    // Without a choice there is nothing to slide; it stands at its end, full.
    const bool hasChoice = _maxValue > _minValue;
    if (Object* chooser = _slider->GetObject().Parent()) chooser->SetActive(hasChoice);
    // With both limits at 5 the slider runs from 4.9 to 5 and stands at 5.
    _slider->SetLimits(float(_minValue) - (hasChoice ? 0 : 0.1f), float(_maxValue));
    _slider->Set(float(start == ValueType::Max ? _maxValue : _minValue));
}

void CountDialog::OnValueChange(float value) {
    _selectedNumber = int(std::lrint(value));
    _textCur->text = Format("{0}/{1}", _selectedNumber, _maxValue);
    // Comes last, so that a derived dialog can replace the text just set.
    UpdateSelectedText();
}
