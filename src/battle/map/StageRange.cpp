/*
 * Numbers the stages of a land from 1 and limits the choice by how far the story has got.
 */
#include "battle/map/StageRange.h"

// For stages 21 to 40, reaching 25 means 4 won, 10 means 0 and 90 means 20.
StageRange::StageRange(const data_LandInfo& land, int reached)
    : _baseStageId(land.startStage),
      _length(land.endStage - land.startStage + 1),
      _won(std::clamp(reached - land.startStage, 0, _length)) {}

int StageRange::FirstOffer(int playing) const {
    const int number = playing - _baseStageId + 1;
    const bool isHere = number >= 1 && number <= _length, isInProgress = _won < _length;
    if (isHere) return std::min(number, Highest());
    return isInProgress ? Highest() : 1;
}
