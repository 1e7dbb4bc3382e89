#include "battle/stage/StageInfo.h"

#include "engine/scene/Object.h"
#include "engine/text/Localisation.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/tables/Stages.h"

constexpr Colour kDone = Colour::Hex(0xffc03d), kNow = Colour::Hex(0xffffff), kAhead = Colour::Hex(0x514a70);

void StageInfo::UpdateStageInfo() {
    const int stage = ZO_GamePlay::curStageId();
    if (const int land = ZO_GamePlay::LandId(stage); land != _curLandId) {
        _curLandId = land;
        const data_LandInfo* row = data_LandInfo::Find(land, data_LandInfo::type::Land);
        _curLandName = row ? Localisation::Translate(row->tileAlias) : "";
    }
    if (const int region = ZO_GamePlay::RegionId(stage); region != _curRegionId) {
        _curRegionId = region;
        const data_LandInfo* row = data_LandInfo::Find(region, data_LandInfo::type::Region);
        _curRegionName = row ? Localisation::Translate(row->tileAlias) : "";
        if (row) _imageTribe->SetSpriteName(row->landRes);
    }
    _textStage->text = Format("{0} {1}", _curLandName, ZO_GamePlay::StageInLand(stage) + 1);
    // Blocks count from 0, their stages from 1.
    _textRegion->text = Format("{0} <color=#ffd75e>{1} - {2}</color>", _curRegionName, ZO_GamePlay::ForestId(stage), ZO_GamePlay::StageInForest(stage) + 1);

    const ZO_GamePlayCache& cache = ZO_GamePlay::gamePlayCache;
    for (int i = 0; i < int(_waves.size()); ++i) {
        _waves[i]->GetObject().Parent()->SetActive(i <= cache.lastWave);
        _waves[i]->colour = i < cache.curWave ? kDone : i == cache.curWave ? kNow : kAhead;
    }
}
