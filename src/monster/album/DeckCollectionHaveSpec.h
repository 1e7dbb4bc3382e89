#pragma once
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Text.h"

// How full the album is, and what its collections give together.
class DeckCollectionHaveSpec : public Component {
    COMPONENT(DeckCollectionHaveSpec, Component)

public:
    Part<ProgressBar> _progress;
    Part<Text> _textSummary;
    std::vector<Part<Text>> _textBonuses;
    FIELDS(_progress, _textSummary, _textBonuses)

    void UpdateData();

    // Rounded up; but three times 0.1 is 30, whatever floats make of it.
    static int WholePercent(float bonus);
};
