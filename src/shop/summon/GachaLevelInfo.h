#pragma once
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Text.h"
#include "records/GachaCategory.h"

// How far so many draws lead.
struct GachaProgress {
    int level = 0;
    int count = 0, needed = 0;  // towards the next one
    bool isHighest = false;

    // Each condition is the number of draws from one level to the next, not a total.
    static GachaProgress Of(int draws, const std::vector<int>& conditions);
};

// The gauge of the summon level.
class GachaLevelInfo : public Component {
    COMPONENT(GachaLevelInfo, Component)

public:
    Part<Text> _textLevel, _textCount;
    Part<ProgressBar> _bar;
    FIELDS(_textLevel, _textCount, _bar)

    void UpdateData(GachaCategory category);
};
