#pragma once
#include "records/tables/Stages.h"

// The stages of a land that the player may go to: those that have been won, by their numbers from 1. In a land where
// none has been won yet, its first stage is the only choice.
class StageRange {
public:
    // `reached` is the stage that the story has advanced to, one past the last that was won.
    StageRange(const data_LandInfo& land, int reached);

    int Won() const { return _won; }
    int Highest() const { return std::max(1, _won); }
    // The number to offer first: that of the stage being played when the player is in this land. Whoever comes back
    // from an older one goes on where the story has got to.
    int FirstOffer(int playing) const;
    int StageId(int number) const { return _baseStageId + std::clamp(number, 1, Highest()) - 1; }

private:
    int _baseStageId, _length, _won;
};
