#pragma once
#include "engine/widgets/Slider.h"
#include "engine/widgets/Text.h"
#include "records/tables/Items.h"
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"

// Lets the player choose a count.
class PopupNumberSelector : public ZO_Dialog {
    COMPONENT(PopupNumberSelector, ZO_Dialog)

public:
    INNER_ENUM(ValueType, Min, Max)  // where the choice begins

    struct PopupData {
        std::string titleAlias;  // empty: the template's
        int minNumber = 1, maxNumber = 1;
        const data_ItemType* itemType = nullptr;
        ValueType valueType = ValueType::Min;
        std::function<void(int)> onAcceptAction = {};
        std::function<void(const data_ItemType&, int)> onEggAcceptAction = {};  // for eggs: with their type
    };

    Part<PopupTitle> _popupTitle;
    Part<Slider> _slider;
    Part<Text> _textCur, _textMax;
    Part<Image> _icon;
    FIELDS(_popupTitle, _slider, _textCur, _textMax, _icon)
    HANDLERS(OnValueChange, OnClickPlus, OnClickMinus, OnClickAccept)

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    void OnValueChange(float value);
    void OnClickPlus() { _slider->Set(float(_selectedNumber + 1)); }
    void OnClickMinus() { _slider->Set(float(_selectedNumber - 1)); }
    void OnClickAccept();
    void OnClickCancel();

    PopupData _popupData;
    int _selectedNumber = 0;
};
