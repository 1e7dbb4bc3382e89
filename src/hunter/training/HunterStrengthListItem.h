#pragma once
#include "engine/widgets/ProgressBar.h"
#include "records/tables/Passives.h"
#include "ui/widgets/PriceButton.h"

// One stat of the strength tab: what it is now and one level on, its grade, and the buttons for one level and for ten.
class HunterStrengthListItem : public Component {
    COMPONENT(HunterStrengthListItem, Component)

public:
    struct Preview {
        PassiveType passive;
        const char* description;
        int level;
        float bonus = 0, factor = 1;  // which value and next include
        double value = 0, next = 0;
    };

    std::function<bool(int amount)> onUpgrade;  // answers whether the levels were staged

    Part<Image> _icon;
    Part<Text> _textTitle, _textLevel, _textValue, _textNext, _textDesc, _textGrade, _textProgress;
    Part<Object> _goNext;
    Part<ProgressBar> _progress;
    Part<PriceButton> enchantButonSmall, enchantButonBig;
    Part<Spark> _spark;
    FIELDS(_icon, _textTitle, _textLevel, _textValue, _textNext, _textDesc, _textGrade, _textProgress, _goNext,
           _progress, enchantButonSmall, enchantButonBig, _spark)
    HANDLERS(OnClickUpgrade)

    void UpdateData(const Preview& stat);

private:
    void SetTextLevel(int level);
    void UpdateButtonState(int level);
    void OnClickUpgrade(int amount);
};
