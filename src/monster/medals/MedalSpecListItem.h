#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Text.h"
#include "monster/medals/Medals.h"

// How near one goal of the next medal is.
class MedalSpecListItem : public Component {
    COMPONENT(MedalSpecListItem, Component)

public:
    static constexpr const char* STR_CURSELECT = "DarkOrangeSquareOutline";
    static constexpr const char* STR_DEFAULT = "OrangeSquareOutline";

    Part<Text> _textBuff;
    Part<ProgressBar> _progressBuff;
    FIELDS(_textBuff, _progressBuff)

    // isRaised: it is the goal that the chosen monster works on.
    void SetProgress(const char* nameAlias, const Medals::Goal& goal, bool isRaised);
};
