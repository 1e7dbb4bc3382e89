#pragma once
#include "engine/routines/Routine.h"
#include "engine/widgets/Slider.h"
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/CellList.h"
#include "ui/widgets/UITovik.h"

// One row of the odds: an ability, and the most that it can give.
class CostumeStatusListItem : public Component {
    COMPONENT(CostumeStatusListItem, Component)

public:
    Part<Image> _icon;
    Part<Text> _textName, _textValue;
    FIELDS(_icon, _textName, _textValue)
};

// The odds of a change, for the costume level that a slider chooses. It changes nothing.
class PopupCostumeStatus : public ZO_Dialog {
    COMPONENT(PopupCostumeStatus, ZO_Dialog)

public:
    Part<PopupTitle> _popupTitle;
    Part<Text> _textLevel, _textNotice, _textAbilityChance;
    Part<Slider> _slider;
    Part<UITovik> _uITovik;
    Part<CellList> _costumeStatusList;
    FIELDS(_popupTitle, _textLevel, _textNotice, _textAbilityChance, _slider, _uITovik, _costumeStatusList)
    HANDLERS(OnValueChange)

    void OnShow() override;

private:
    void OnValueChange(float value);
    Routine IECountExitTime(int level);
    void UpdateTargetCostume(int level);

    int _targetCostume = 1;
    Routine _IECountExitTime;
};
