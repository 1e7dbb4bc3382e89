#pragma once
#include "engine/widgets/ProgressBar.h"
#include "modes/frame/DigitRow.h"

// Over the tower's battle: the floor, and how many waves are left of it.
class TribeRemainWaveText : public Component {
    COMPONENT(TribeRemainWaveText, Component)

public:
    Part<DigitRow> _waves, _floor;
    Part<Image> _imageTribe;
    Part<ProgressBar> _bar;
    FIELDS(_waves, _floor, _imageTribe, _bar)

    void UpdateDataForKillMonster(int remainWaveCount);
    void UpdateDataForFloor(int floor) { _floor->Show(std::to_string(floor)); }
};
