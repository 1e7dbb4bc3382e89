#include "battle/map/WorldLandListItem.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "gamedata/ZO_GamePlay.h"
#include "ui/dialogs/PopupInstanceToast.h"

void WorldLandListItem::UpdateData(const data_LandInfo& land, int index, int count) {
    const ZO_MainStoryPlayData& story = ZO_PlayerData::gamePlayData;
    const bool isFinished = land.endStage < story.clearStageId;
    const bool isHere = ZO_GamePlay::LandId(story.curStageId) == land.id;
    const bool isHigh = index % 2 == 0;
    _landId = land.id;
    _canMove = story.clearStageId >= land.startStage;

    _rtIsland->GetObject().name = Format("Land{0}", index + 1);
    _rtIsland->SetAnchoredPosition({0, isHigh ? 51.f : -51.f});
    _imageLand->sprite = land.landRes;
    _imageLand->grey = !_canMove;
    _imageLand->shade.a = _canMove ? 0 : 0.4f;
    _goLock->SetActive(!_canMove);
    _goPin->SetActive(isHere);
    _iconHunter->UpdateDataHunterProfile(ZO_PlayerData::hunterData.selectedCostumeID);
    _goSeaDragon->SetActive(index % 4 == 2);

    _goRoute->SetActive(index + 1 < count);
    _goRoute->SetScale({isHigh ? 1.f : -1.f, 1});
    Graphic::Switch(*_goRoute, isFinished);

    Graphic::Switch(_imageTitleBG->GetObject(), isHere);
    _textTitle->text = Localisation::Translate(land.tileAlias);
    _textChapter->text = Format("Ch. {0}", index + 1);
    _textDesc->colour = Colour::Hex(isFinished ? 0x9df06a : 0xcfc7f2);
    if (isFinished)
        _textDesc->text = Localisation::Translate("Common/str_Completed");
    else if (_canMove)
        _textDesc->text = Format("{0} / {1}", story.clearStageId - land.startStage, ZO_Constants::MAX_STAGE_IN_LAND);
    else
        _textDesc->text = Localisation::Translate("Label/str_Locked");
}

void WorldLandListItem::OnItemClick() {
    if (_canMove)
        onCellClicked(_landId);
    else
        PopupInstanceToast::Show("Notice/str_NonPlayTribeTower");
}

void WorldLandListItem::OnUpdate() {
    _iconHunter->GetObject().Parent()->FindRect()->SetAnchoredPosition({0, 5 * float(std::sin(Time::real * 3))});
}
