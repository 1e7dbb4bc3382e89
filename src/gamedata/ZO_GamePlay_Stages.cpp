#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/ZO_Constants.h"

void ZO_GamePlay::NextStage(int stageId) {
    _curStageId = stageId < ZO_Constants::MAX_STAGE_IN_WORLD ? stageId : stageId - 1;
}

int ZO_GamePlay::StagePlayed() {
    return std::min(ZO_PlayerData::gamePlayData.curStageId, ZO_Constants::MAX_STAGE_IN_WORLD - 1);
}

std::string ZO_GamePlay::StageName(int stageId) {
    const data_LandInfo* land = data_LandInfo::Find(LandId(stageId), data_LandInfo::type::Land);
    if (!land) return "";
    return Format("{0} {1}", Localisation::Translate(land->tileAlias), StageInLand(stageId) + 1);
}

// That of the region's leader.
data_MonsterInfo::TribeType ZO_GamePlay::TribeOfEnemies(int stageId) {
    const data_bossStageInfo* bosses = data_bossStageInfo::FindBossStageInfo(StageInLand(stageId));
    const data_MonsterInfo* leader = bosses ? data_MonsterInfo::Find(bosses->legendary) : nullptr;
    return leader ? leader->tribe : data_MonsterInfo::TribeType::Prime;
}

ZO_GamePlay::StageGoal ZO_GamePlay::StagesTowards(int goal, int cleared) {
    const int landBegins = LandId(goal - 1) * ZO_Constants::MAX_STAGE_IN_LAND;
    return {std::clamp(cleared, landBegins, goal) - landBegins, goal - landBegins};
}

int ZO_GamePlay::AdventureRegionId(int stageId) {
    return std::min(ZO_Constants::MAX_STAGE_IN_ADVENTURE_LAND, stageId) / ZO_Constants::MAX_STAGE_IN_ADVENTURE_REGION;
}

int ZO_GamePlay::AdventureStageInRegion(int stageId) { return stageId % ZO_Constants::MAX_STAGE_IN_ADVENTURE_REGION; }
