/*
 * Declares one row of the grinding dialog: a kind of piece, a slider and the amounts kept and
 * chosen. Its owner calls Init, listens to changed and reads the choice back.
 */
#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Text.h"
#include "records/tables/Items.h"

// Chooses how many pieces of one colour are ground.
class RuneDecomposListItem : public Component {
    COMPONENT(RuneDecomposListItem, Component)

public:
    // Must be set before Init, which looks up the icon and balance by it.
    ItemType kind{};
    Event<> changed;
    Part<Image> _icon;
    Part<Slider> _slider;
    Part<Text> _textHeld, _textSelected;
    FIELDS(kind, changed, _icon, _slider, _textHeld, _textSelected)
    HANDLERS(OnValueChange, OnClickPlus, OnClickMinus)

    void Init();  // with every piece chosen
    int GetDecomposValue() const { return _selected; }

private:
    void OnValueChange(float value);
    void OnClickPlus() { _slider->Set(float(_selected + 1)); }
    void OnClickMinus() { _slider->Set(float(_selected - 1)); }

    int _held = 0, _selected = 0;
};
