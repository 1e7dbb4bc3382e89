#include "battle/map/StageRange.h"

StageRange::StageRange(const data_LandInfo& land, int reached)
    : _baseStageId(land.startStage),
      _length(land.endStage - land.startStage + 1),
      _won(std::clamp(reached - land.startStage, 0, _length)) {}

// On a land's last stage the player counts as being in the next land.
int StageRange::FirstOffer(int playing) const {
    const int number = playing - _baseStageId + 1;
    const bool isBehind = number < 1, isInProgress = _won < _length;
    if (isBehind && isInProgress) return Highest();
    return number < _length ? std::clamp(number, 1, Highest()) : 1;
}
