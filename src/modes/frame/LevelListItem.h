#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"

// One of the levels that a lobby offers: its name, and the stage of the story after which it is best tried.
class LevelListItem : public Component {
    COMPONENT(LevelListItem, Component)

public:
    enum class Mark { None, Cleared, Locked };

    Part<Text> textTitle, textRecommendation, _textLevel;
    Part<Image> _imageShield;
    Part<Object> goLocked, goCleared;
    FIELDS(textTitle, textRecommendation, _textLevel, _imageShield, goLocked, goCleared)

    void UpdateData(int level, std::string title, int recommendedStage, Mark mark, bool isSelected);

    static std::string RecommendationStage(int stage);
};
