/*
 * Lists the rows of type Land as cells and opens the stage selector for the one that is tapped.
 * OnShow gathers the rows afresh, and the list then asks this dialog for its cells.
 */
#include "battle/map/PopupWorldMap.h"

#include "backend/ZO_PlayerData.h"
#include "battle/map/PopupStageSelector.h"
#include "battle/map/WorldLandListItem.h"
#include "engine/view/CanvasGroup.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/tables/GameData.h"
#include "ui/Screens.h"

void PopupWorldMap::Open() { Screens::Open<PopupWorldMap>(); }

void PopupWorldMap::OnEnableFS() {
    CanvasGroup& all = GetObject().Get<CanvasGroup>();
    all.colour.a = 0;
    Tween::Fade(all, 1, 0.2f).Unscaled();
}

void PopupWorldMap::OnShow() {
    _landInfoList.clear();
    for (const data_LandInfo& row : Tables().landInfoList)
        if (row.mapType == data_LandInfo::type::Land) _landInfoList.push_back(&row);
    // The rows must be gathered and the source set before Reload, which relies on both.
    _worldLandList->SetSource(this);
    _worldLandList->Reload();
    _worldLandList->Jump(ZO_GamePlay::LandId(ZO_GamePlay::StagePlayed()), {.viewOffset = 0.2f, .seconds = 0.3f});
}

ListCell* PopupWorldMap::GetCellView(ListView& list, int dataIndex, int) {
    auto* cell = list.GetCell<WorldLandListItem>("WorldLandListItem");
    // The handler captures nothing and gets the id from the cell, so it suits whichever land the
    // cell shows.
    cell->onCellClicked = [](int landId) { Screens::Open<PopupStageSelector>({landId}); };
    cell->UpdateData(*_landInfoList[dataIndex], dataIndex, int(_landInfoList.size()));
    return cell;
}

void PopupWorldMap::OnClickCancel() { Close(); }
