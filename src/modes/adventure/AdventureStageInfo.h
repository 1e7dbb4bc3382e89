#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Text.h"

// Over the adventure's battle: where it is, and how far it has come.
class AdventureStageInfo : public Component {
    COMPONENT(AdventureStageInfo, Component)

public:
    Part<Text> textThema, textRegion, textWave;
    Part<Image> imageTribe;
    Part<ProgressBar> rtProgressBar;
    FIELDS(textThema, textRegion, textWave, imageTribe, rtProgressBar)

    void UpdateStageInfo(int stage, int maxWave);
    void UpdateWaveinfo(int wave);

private:
    int _maxWave = 1;
};
