#include "gamedata/ZO_GamePlay.h"

void ZO_GamePlay::NextStage(int stageId) {
    constexpr int kStages = ZO_Constants::MAX_STAGE_IN_LAND * ZO_Constants::MAX_LAND_IN_WORLD;
    _curStageId = stageId < kStages ? stageId : stageId - 1;
    _regionId = RegionId(_curStageId);
}

int ZO_GamePlay::AdventureRegionId(int stageId) {
    return std::min(ZO_Constants::MAX_STAGE_IN_ADVENTURE_LAND, stageId) / ZO_Constants::MAX_STAGE_IN_ADVENTURE_REGION;
}

int ZO_GamePlay::AdventureStageInRegion(int stageId) { return stageId % ZO_Constants::MAX_STAGE_IN_ADVENTURE_REGION; }
