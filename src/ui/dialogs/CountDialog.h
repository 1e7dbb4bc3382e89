#pragma once
#include "engine/widgets/Slider.h"
#include "engine/widgets/Text.h"
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"

// Base of the dialogs in which the player chooses how many, and sees what that many would come to.
class CountDialog : public ZO_Dialog {
    COMPONENT(CountDialog, ZO_Dialog)

public:
    INNER_ENUM(ValueType, Min, Max)  // where the choice begins

    Part<PopupTitle> _popupTitle;
    Part<Slider> _slider;
    Part<Text> _textCur;
    FIELDS(_popupTitle, _slider, _textCur)
    HANDLERS(OnValueChange, OnClickPlus, OnClickMinus, OnClickAccept)

protected:
    void Offer(int maxValue, ValueType start, int minValue = 1);  // in OnShow
    int SelectedNumber() const { return _selectedNumber; }

    virtual void UpdateSelectedText() {}
    virtual void OnClickAccept() {}
    virtual void OnClickCancel() { Close(); }

private:
    void OnValueChange(float value);
    void OnClickPlus() { _slider->Set(float(_selectedNumber + 1)); }
    void OnClickMinus() { _slider->Set(float(std::max(_minValue, _selectedNumber - 1))); }

    int _selectedNumber = 1;
    int _minValue = 1, _maxValue = 1;
};
