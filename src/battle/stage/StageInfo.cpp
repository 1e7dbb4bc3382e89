/*
 * Shows the current stage's name and region, and colours its wave marks. The caption is rebuilt
 * only when the stage differs from the one last shown; the marks follow the shared play cache on
 * each call.
 */
#include "battle/stage/StageInfo.h"

#include "engine/scene/Object.h"
#include "engine/text/Localisation.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/tables/Stages.h"

constexpr Colour kDone = Colour::Hex(0xffc03d), kNow = Colour::Hex(0xffffff), kToCome = Colour::Hex(0x514a70);

void StageInfo::UpdateStageInfo() {
    const int stage = ZO_GamePlay::curStageId();
    if (std::exchange(_curStageId, stage) != stage) ShowStage(stage);
    const ZO_GamePlayCache& cache = ZO_GamePlay::gamePlayCache;
    for (int i = 0; i < int(_waves.size()); ++i) {
        // `lastWave` is an index, not a count. With lastWave 3 and curWave 1, four marks are
        // visible: 0 is done, 1 is now, 2 and 3 are to come.
        _waves[i]->GetObject().Parent()->SetActive(i <= cache.lastWave);
        const Colour ofOthers = i < cache.curWave ? kDone : kToCome;
        _waves[i]->colour = i == cache.curWave ? kNow : ofOthers;
    }
}

void StageInfo::ShowStage(int stage) {
    const data_LandInfo* region = data_LandInfo::Find(ZO_GamePlay::RegionId(stage), data_LandInfo::type::Region);
    if (!region) return;
    _imageTribe->SetSpriteName(region->landRes);
    _textStage->text = ZO_GamePlay::StageName(stage);
    // Blocks count from 0, their stages from 1.
    _textRegion->text = Format("{0} <color=#ffd75e>{1} - {2}</color>", Localisation::Translate(region->tileAlias),
                               ZO_GamePlay::ForestId(stage), ZO_GamePlay::StageInForest(stage) + 1);
}
