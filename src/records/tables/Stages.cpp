/*
 * Turns stage numbers into waves, step rewards and boss rows. Stages are read from json with named
 * waves, which ToData converts into lists of roles. For rewards a stage id is split into a step
 * and a place within it, and the narrower reward functions all go through CalcReward.
 */
#include "records/tables/Stages.h"

#include "records/tables/GameData.h"

// The number is the position in the list, so the rows have to be stored in order from 0.
const data_StageData* data_StageData::Find(int stageInRegion) {
    const auto& rows = Tables().stageDataList;
    return stageInRegion >= 0 && stageInRegion < static_cast<int>(rows.size()) ? &rows[stageInRegion] : nullptr;
}

data_StageData json_StageData::ToData() const {
    data_StageData row{stageInRegion, stageType, waveBonus, {}};
    // All ten waves are added, empty ones too, so a wave keeps its number as its index.
    for (const auto* wave : {&wave1, &wave2, &wave3, &wave4, &wave5, &wave6, &wave7, &wave8, &wave9, &wave10})
        row.waveList.push_back(BuildWave(*wave));
    return row;
}

std::vector<data_MonsterInfo::Role> json_StageData::BuildWave(const std::vector<std::string>& wave) {
    std::vector<data_MonsterInfo::Role> roles;
    // A name that is no known role is skipped, which makes the wave shorter.
    for (const std::string& name : wave)
        if (const auto role = NamesOf(data_MonsterInfo::Role{}).Find(name))
            roles.push_back(static_cast<data_MonsterInfo::Role>(*role));
    return roles;
}

const data_StepInfo* data_StepInfo::Find(int stepIndex) { return Tables().stepInfoList.Find(stepIndex); }

void data_StepInfo::CalcReward(int stageId, float& ms, float& es, float& hc, float& gd) {
    // Clears the outputs first, so they are defined even when no step is found.
    ms = es = hc = gd = 0;
    // Stage id 1234 belongs to step 12, and ShareOf(34) sets its share of that step's amounts.
    const data_StepInfo* step = Find(stageId / 100);
    if (!step) return;
    const float rate = ShareOf(stageId % 100);
    ms = rate * step->ms;
    es = rate * step->es;
    hc = rate * step->hc;
    gd = rate * step->gd;
}

void data_StepInfo::CalcStageReward(int stageId, float& ms, float& es, float& hc, float& gd, float& ps) {
    CalcReward(stageId, ms, es, hc, gd);
    ps = 0;  // potential stones drop by chance
}

void data_StepInfo::CalcStageRewardOnlyGold(int stageId, float& gd) {
    float ms, es, hc;
    CalcReward(stageId, ms, es, hc, gd);
}

void data_StepInfo::CalcStageRewardOnlyMonsterStone(int stageId, float& ms) {
    float es, hc, gd;
    CalcReward(stageId, ms, es, hc, gd);
}

const data_bossStageInfo* data_bossStageInfo::Find(int stage) {
    return FirstRow(Tables().bossStageInfoList, [&](const auto& row) { return row.stage == stage; });
}

// Finds the row whose range holds the stage: with minStage 11 and stage 20, 15 matches here but
// not in Find.
const data_bossStageInfo* data_bossStageInfo::FindBossStageInfo(int stage) {
    return FirstRow(Tables().bossStageInfoList,
                    [&](const auto& row) { return row.minStage <= stage && stage <= row.stage; });
}

const data_stageClearInfo* data_stageClearInfo::Find(int stage) {
    return FirstRow(Tables().stageClearInfoList, [&](const auto& row) { return row.stage == stage; });
}

const data_LandInfo* data_LandInfo::Find(int landId, type mapType) {
    return FirstRow(Tables().landInfoList, [&](const auto& row) { return row.id == landId && row.mapType == mapType; });
}
