#pragma once
#include "modes/frame/ModeEnemies.h"
#include "modes/frame/WavePlan.h"

class CameraController;

// Sends the waves of a plan, ahead of the camera and of the whole team. The next one comes while the last few of its
// predecessor still fight.
class WaveRunner : public ModeEnemies {
    COMPONENT(WaveRunner, ModeEnemies)

public:
    static constexpr int kFewLeft = 5;

    std::function<void(int wave)> onWaveNotify;
    std::function<void()> onCleared;  // the boss wave has come, and nobody is left
    std::function<float()> frontOfTeam;

    void Spwn(WavePlan plan, CameraController& camera);
    int curWave() const { return _curWave; }

protected:
    void OnDead(Bot&) override { GoOn(); }

private:
    void GoOn();
    Routine IESpawnNextWave();
    void SpawnNextWave();
    Routine IESpawnWave();

    WavePlan _plan;
    int _curWave = 0;
    bool _isWaveComplete = false;  // all of the present one have come
    Ref<CameraController> _camera;
    Routine _IESpawnWave, _IESpawnNextWave;
};
