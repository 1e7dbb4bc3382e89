/*
 * Shows the waves left as a number and those behind as a bar, empty with all of them left and full
 * at 0.
 */
#include "modes/tower/TribeRemainWaveText.h"

#include "modes/tower/Tower.h"

void TribeRemainWaveText::UpdateDataForKillMonster(int remainWaveCount) {
    _waves->Show(std::to_string(remainWaveCount));
    _waves->Pulse(1.25f, 0.23f);
    _bar->Set(Tower::kWavesOfFloor - remainWaveCount, Tower::kWavesOfFloor);
}
