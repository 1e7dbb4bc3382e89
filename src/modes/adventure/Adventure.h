#pragma once
#include "backend/RewardList.h"
#include "modes/frame/WavePlan.h"
#include "records/ZO_Constants.h"
#include "records/tables/SideModes.h"

// The rules of the adventure: a ladder of a hundred stages in ten regions. Fighting is free; a ticket pays the last
// cleared stage once more.
namespace Adventure {

constexpr int kStagesOfRegion = ZO_Constants::MAX_STAGE_IN_ADVENTURE_REGION;
constexpr int STAGE_BASE = 2000;  // the stage of the story whose strength the first enemies have
enum class State { Clear, Challenge, LowLevel };

int Progress();  // the stage to fight next, from 0
bool IsComplete();
const data_AdventureLandInfo* RegionOf(int stage);
State StateOf(const data_AdventureLandInfo& region);  // the last one stays open for sweeps

WavePlan BuildWaveData(int stage);
RewardList RewardsOf(int stage);  // of its clear
Granted ClearStage(int stage);

int Tickets();
RewardList RewardsOfSweep(int count);
Granted Sweep(int count);

}  // namespace Adventure
