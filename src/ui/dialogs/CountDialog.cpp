#include "ui/dialogs/CountDialog.h"

#include "engine/text/Format.h"
#include "ui/ZO_DialogManager.h"

void CountDialog::Offer(int maxValue, ValueType start) {
    _popupTitle->AddCloseEvent([this] { OnClickCancel(); });
    _maxValue = std::max(1, maxValue);
    // Without a choice the slider stands at its end, full.
    const bool hasChoice = _maxValue > 1;
    _slider->interactable = hasChoice;
    _slider->SetLimits(hasChoice ? 1 : 0.9f, float(_maxValue));
    _slider->Set(float(start == ValueType::Max ? _maxValue : 1));
}

void CountDialog::OnValueChange(float value) {
    _selectedNumber = int(std::lrint(value));
    _textCur->text = Format("{0}/{1}", _selectedNumber, _maxValue);
    UpdateSelectedText();
}

void CountDialog::Close() { ZO_DialogManager::Instance()->DoHideMe(std::string(GetType().name)); }
