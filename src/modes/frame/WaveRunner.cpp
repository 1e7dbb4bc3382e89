#include "modes/frame/WaveRunner.h"

#include "battle/scenery/CameraController.h"

constexpr float kWaveAhead = 12.765f;  // of the camera
constexpr float kBossWaveFurther = 8.51f;
// Monsters without a foe run on while the camera stays with their hunter. Nobody turns round for a wave behind them.
constexpr float kWaveAheadOfRunners = 5;
constexpr float kWaveLeaderSize = 1.35f;  // the two leaders stand out, as those of the story do

void WaveRunner::Spwn(WavePlan plan, CameraController& camera) {
    _plan = std::move(plan);
    _camera = &camera;
    _curWave = 0;
    SpawnNextWave();
}

void WaveRunner::SpawnNextWave() {
    ++_curWave;
    if (onWaveNotify) onWaveNotify(_curWave);
    _IESpawnWave.Restart(IESpawnWave());
}

Routine WaveRunner::IESpawnWave() {
    const WavePlan::Wave& wave = _plan.WaveOf(_curWave);
    const bool isBoss = _plan.IsBossWave(_curWave);
    const float aheadOfCamera = _camera->GetObject().Position().x + kWaveAhead + (isBoss ? kBossWaveFurther : 0);
    _isWaveComplete = false;
    for (int i = 0; i < int(wave.size()); ++i) {
        // Where the first ones fall at once, runners go on while the others still come.
        const float x = std::max(aheadOfCamera, frontOfTeam() + kWaveAheadOfRunners);
        Bot* bot = SpawnMonster(*wave[i], i, x, _plan.PowerOf(_curWave), isBoss);
        const bool isLeader = isBoss && i >= int(wave.size()) - 2;
        if (bot && isLeader && wave[i]->rating != data_MonsterInfo::Rating::U) bot->SetDrawnSize(kWaveLeaderSize);
        co_await Frames(1);
    }
    _isWaveComplete = true;
    if (CountPlaying() == 0) GoOn();  // after an empty wave no death would do it
}

void WaveRunner::GoOn() {
    const int left = CountPlaying();
    if (!_plan.IsBossWave(_curWave)) {
        if (left <= kFewLeft) _IESpawnNextWave.Restart(IESpawnNextWave());
    } else if (left == 0 && _isWaveComplete && onCleared) {
        onCleared();
    }
}

Routine WaveRunner::IESpawnNextWave() {
    co_await Seconds(_plan.nextWaveDelay);
    SpawnNextWave();
}
