#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"

// The left of the medal screen: the medal that the player wears, and the four sums that the next ones look at.
class MedalHaveSpec : public Component {
    COMPONENT(MedalHaveSpec, Component)

public:
    Part<Image> _imageMedal;
    Part<Text> _textMedal, _textBuffATK, _textBuffDEF, _textBuffHP, _textBuffGold;
    FIELDS(_imageMedal, _textMedal, _textBuffATK, _textBuffDEF, _textBuffHP, _textBuffGold)

    void UpdateData();
    void Celebrate();  // the medal falls into its place
};
