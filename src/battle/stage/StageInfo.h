#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "foundation/widgets/SpriteAtlasImage.h"

// The caption over the battle: where the player is, and a mark for each wave of the stage.
class StageInfo : public Component {
    COMPONENT(StageInfo, Component)

public:
    void UpdateStageInfo();  // at the start of a stage and of each wave

    Part<Text> _textStage, _textRegion;
    Part<SpriteAtlasImage> _imageTribe;
    std::vector<Part<Image>> _waves;  // as many as a stage can have
    FIELDS(_textStage, _textRegion, _imageTribe, _waves)

private:
    void ShowStage(int stage);

    int _curStageId = -1;
};
