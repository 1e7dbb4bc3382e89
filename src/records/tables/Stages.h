#pragma once
#include "records/tables/Mails.h"
#include "records/tables/Monsters.h"

// The waves of one position within a region. Stage rows are taken by position, not searched.
struct data_StageData {
    INNER_ENUM(StageType, Normal, Heroic, Legendary, Boss)

    int stageInRegion = 0;
    StageType stageType{};
    float waveBonus = 0;
    std::vector<std::vector<data_MonsterInfo::Role>> waveList;
    FIELDS(stageInRegion, stageType, waveBonus, waveList)

    static const data_StageData* Find(int stageInRegion);
};

// The same row as designers write it: a wave lists the names of its roles.
struct json_StageData {
    int stageInRegion = 0;
    data_StageData::StageType stageType{};
    float waveBonus = 0;
    std::vector<std::string> wave1, wave2, wave3, wave4, wave5, wave6, wave7, wave8, wave9, wave10;
    FIELDS(stageInRegion, stageType, waveBonus, wave1, wave2, wave3, wave4, wave5, wave6, wave7, wave8, wave9, wave10)

    data_StageData ToData() const;
    static std::vector<data_MonsterInfo::Role> BuildWave(const std::vector<std::string>& wave);
};

struct StageData {
    INNER_ENUM(ThemaType, Forest, Forest2, Forest3)

    int stageId = 0;
    ThemaType thema{};
    FIELDS(stageId, thema)
};

// A hundred stages: how strong their enemies are and what a wave pays. Dungeons and the world boss use the index as a
// level.
struct data_StepInfo {
    int stepIndex = 0;
    float ap = 0, ar = 0, hp = 0, ms = 0, es = 0, hc = 0, gd = 0;
    FIELDS(stepIndex, ap, ar, hp, ms, es, hc, gd)

    static const data_StepInfo* Find(int stepIndex);
    // What a region's stages pay, beside its first one.
    static constexpr float ShareOf(int stageInRegion) { return 1 + stageInRegion * 0.001f; }
    static void CalcStageReward(int stageId, float& ms, float& es, float& hc, float& gd, float& ps);
    static void CalcReward(int stageId, float& ms, float& es, float& hc, float& gd);
    static void CalcStageRewardOnlyGold(int stageId, float& gd);
    static void CalcStageRewardOnlyMonsterStone(int stageId, float& ms);
};

// Who leads the enemies from minStage to stage.
struct data_bossStageInfo {
    int stage = 0, minStage = 0, legendary = 0, boss1 = 0, boss2 = 0;
    FIELDS(stage, minStage, legendary, boss1, boss2)

    static const data_bossStageInfo* Find(int stage);
    static const data_bossStageInfo* FindBossStageInfo(int stage);
};

// The gift for clearing a stage for the first time.
struct data_stageClearInfo {
    int stage = 0;
    data_MailInfo::Type mailType{};
    FIELDS(stage, mailType)

    static const data_stageClearInfo* Find(int stage);
};

// A land or one of its regions on the world map.
struct data_LandInfo {
    INNER_ENUM(type, None, Land, Region)

    int id = 0;
    type mapType{};
    int startStage = 0, endStage = 0;
    std::string landRes, tileAlias;
    float probability = 0;
    FIELDS(id, mapType, startStage, endStage, landRes, tileAlias, probability)

    static const data_LandInfo* Find(int landId, type mapType);
};
