#pragma once
#include "engine/widgets/ProgressBar.h"
#include "records/tables/Passives.h"
#include "ui/widgets/PriceButton.h"

// One stat of the strength tab: what it is now and one level on, its grade, and the buttons that train it by one level
// and by ten.
class HunterStrengthListItem : public Component {
    COMPONENT(HunterStrengthListItem, Component)

public:
    Part<Image> _icon;
    Part<Text> _textTitle, _textLevel, _textValue, _textNext, _textDesc, _textGrade, _textProgress;
    Part<Object> _goNext;
    Part<ProgressBar> _progress;
    Part<PriceButton> enchantButonSmall, enchantButonBig;
    Part<Spark> _spark;
    FIELDS(_icon, _textTitle, _textLevel, _textValue, _textNext, _textDesc, _textGrade, _textProgress, _goNext,
           _progress, enchantButonSmall, enchantButonBig, _spark)
    HANDLERS(OnClickUpgrade)

    void Init(int stat, std::function<void()> onTrained);  // attack, defense or health
    void UpdateData();

private:
    void SetTextLevel(int level);
    void UpdateButtonState(int level);
    void OnClickUpgrade(int amount);

    int _stat = 0;
    std::function<void()> _onTrained;  // called whenever levels were staged
};
