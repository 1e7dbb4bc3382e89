#include "gamedata/ZO_GamePlay.h"
#include "records/ZO_Constants.h"

void ZO_GamePlay::NextStage(int stageId) {
    _curStageId = stageId < ZO_Constants::MAX_STAGE_IN_WORLD ? stageId : stageId - 1;
    _regionId = RegionId(_curStageId);
}

int ZO_GamePlay::AdventureRegionId(int stageId) {
    return std::min(ZO_Constants::MAX_STAGE_IN_ADVENTURE_LAND, stageId) / ZO_Constants::MAX_STAGE_IN_ADVENTURE_REGION;
}

int ZO_GamePlay::AdventureStageInRegion(int stageId) { return stageId % ZO_Constants::MAX_STAGE_IN_ADVENTURE_REGION; }
