#pragma once
#include "engine/routines/Routine.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"

// A balance on its currency's plate, which grows when the amount needs more room.
class TopHudMoney : public Component {
    COMPONENT(TopHudMoney, Component)

public:
    Part<Text> _text;
    Part<Image> _imageBG;
    float _preferredWidth = 56;  // of the plate, besides the text
    float _leastWidth = 146;
    FIELDS(_text, _imageBG, _preferredWidth, _leastWidth)

    void Init(std::string_view moneyType);
    void SetText(std::string text);

    void Show(double amount);
    void CountTo(double amount);  // a gain counts up, a loss shows at once
    double Amount() const { return _amount; }

private:
    Routine IECountUp(double from);

    double _amount = 0;
    Routine _counting;
};
