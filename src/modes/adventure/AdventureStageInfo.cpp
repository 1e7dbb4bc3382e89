#include "modes/adventure/AdventureStageInfo.h"

#include "engine/text/Localisation.h"
#include "modes/adventure/Adventure.h"

void AdventureStageInfo::UpdateStageInfo(int stage, int maxWave) {
    _maxWave = maxWave;
    const data_AdventureLandInfo* region = Adventure::RegionOf(stage);
    if (!region) return;
    imageTribe->sprite = region->tribeIcon;
    textThema->text = Localisation::Translate(region->themaAlias);
    textRegion->text = Format("{0} - {1}", Localisation::Translate(region->tileAlias), stage - region->startStage + 1);
}

void AdventureStageInfo::UpdateWaveinfo(int wave) {
    rtProgressBar->Set(wave, _maxWave);
    textWave->text = std::to_string(wave) + "/" + std::to_string(_maxWave);
}
