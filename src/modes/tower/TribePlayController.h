/*
 * Declares the tower's scene as a set of overrides that the shared wave controller calls.
 */
#pragma once
#include "modes/frame/WaveController.h"

class TribeRemainWaveText;

// The scene scTribe: floor after floor of the tribe tower.
class TribePlayController : public WaveController, public TribeHub {
    COMPONENT(TribePlayController, WaveController)

private:
    const Mode& GetMode() const override;
    void OnLoad() override;
    WavePlan BeginWaves() override;
    void OnWaveNotify(int wave) override;
    Clear ProcessClear() override;
    std::string TitleOfDefeat() const override;
    void DoPlayAgain() override;

    // Found in OnLoad, which must therefore run before BeginWaves and OnWaveNotify use it.
    Ref<TribeRemainWaveText> tribeRemainWaveText;
    // Set anew by each BeginWaves.
    int floorLevel = 1;
};
