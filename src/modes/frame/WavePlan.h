#pragma once
#include "records/tables/Stages.h"

// Who comes in a run of waves, and how strong. Waves count from 1, and the last one is the boss wave.
struct WavePlan {
    using Wave = std::vector<const data_MonsterInfo*>;

    std::vector<Wave> waveList;  // taken in turn from the second on, and from the first again when they run out
    Wave bossList;
    int maxWave = 0;
    int battlePower = 1;      // the stage of the story whose strength they have
    int powerPerWave = 0;     // more, with each wave
    float nextWaveDelay = 0;  // seconds after the last death

    // The waves of a stage of the story, all of one tribe and without its leaders.
    void AddWaves(const data_StageData& stage, data_MonsterInfo::TribeType tribe);
    void SetBosses(data_MonsterInfo::TribeType tribe, int boss1, int boss2);

    bool IsBossWave(int wave) const { return wave >= maxWave || waveList.empty(); }
    const Wave& WaveOf(int wave) const { return IsBossWave(wave) ? bossList : waveList[wave % waveList.size()]; }
    int PowerOf(int wave) const { return battlePower + powerPerWave * wave; }
};
