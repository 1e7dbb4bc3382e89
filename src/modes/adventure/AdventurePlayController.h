#pragma once
#include "modes/frame/WaveController.h"

class AdventureStageInfo;

// The scene scAdventure: stage after stage of the adventure.
class AdventurePlayController : public WaveController, public AdventureHub {
    COMPONENT(AdventurePlayController, WaveController)

private:
    const Mode& GetMode() const override;
    void OnLoad() override;
    WavePlan BeginWaves() override;
    void OnWaveNotify(int wave) override;
    Clear ProcessClear() override;
    std::string TitleOfDefeat() const override;
    void OnUpdateBG();

    Ref<AdventureStageInfo> stageInfo;
    int adventureStage = 0;
};
