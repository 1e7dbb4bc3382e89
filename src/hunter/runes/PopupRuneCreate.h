#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"

// Chooses how many purple pieces to make out of powder, beginning with as many as can be. The rune screen stages them.
class PopupRuneCreate : public ZO_Dialog {
    COMPONENT(PopupRuneCreate, ZO_Dialog)

public:
    struct PopupData {
        std::function<bool(int count)> onAcceptAction;  // answers whether they were made
    };

    Part<PopupTitle> _popupTitle;
    Part<Slider> _slider;
    Part<Text> _textCur, _textBefore, _textAfter, _textRate;
    Part<Button> _buttonAccept;
    FIELDS(_popupTitle, _slider, _textCur, _textBefore, _textAfter, _textRate, _buttonAccept)
    HANDLERS(OnValueChange, OnClickPlus, OnClickMinus, OnClickAccept)

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    void OnValueChange(float value);
    void OnClickPlus() { _slider->Set(float(_selected + 1)); }
    void OnClickMinus() { _slider->Set(float(_selected - 1)); }
    void OnClickAccept();
    void DoCreateItem();

    PopupData _popupData;
    int _most = 0, _selected = 0;
};
