/*
 * Fills one cell of the world map. UpdateData compares the land with the story's progress, keeps
 * what a tap will need, and hands the rest to Show as an Island, which Show draws without looking
 * at the land's row. A tap passes the land's id to onCellClicked, or explains which stage must be
 * won first.
 */
#include "battle/map/WorldLandListItem.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "gamedata/ZO_GamePlay.h"
#include "ui/dialogs/PopupInstanceToast.h"

void WorldLandListItem::UpdateData(const data_LandInfo& land, int index, int count) {
    const ZO_MainStoryPlayData& story = ZO_PlayerData::gamePlayData;
    _landId = land.id;
    _lastStageBefore = land.startStage - 1;
    // clearStageId is the stage reached, not the last one won: a land that starts at 21 opens once
    // it is 21, that is, when stage 20 is won.
    _canMove = story.clearStageId >= land.startStage;
    // Chapters count from 1, so index + 1 is this one and index the one before, which the
    // condition names. Progress would be negative for a locked land, but Show then puts the
    // condition in its place.
    Show({.picture = land.landRes,
          .title = Localisation::Translate(land.tileAlias),
          .note = Localisation::Translate("Label/str_Chapter", index + 1),
          .progress = Format("{0} / {1}", story.clearStageId - land.startStage, ZO_Constants::MAX_STAGE_IN_LAND),
          .condition = Localisation::Translate("Label/str_ClearChapter", index),
          .isOpen = _canMove,
          .isHere = ZO_GamePlay::LandId(ZO_GamePlay::StagePlayed()) == land.id,
          .isFinished = land.endStage < story.clearStageId},
         index, count);
}

void WorldLandListItem::Show(const Island& island, int index, int count) {
    const bool isHigh = index % 2 == 0;
    _rtIsland->GetObject().name = Format("Land{0}", index + 1);
    _rtIsland->SetAnchoredPosition({0, isHigh ? 51.f : -51.f});
    _imageLand->sprite = island.picture;
    _imageLand->grey = !island.isOpen;
    _imageLand->shade.a = island.isOpen ? 0 : 0.4f;
    _goLock->SetActive(!island.isOpen);
    _goPin->SetActive(island.isHere);
    _iconHunter->UpdateDataHunterProfile(ZO_PlayerData::hunterData.selectedCostumeID);
    // On the third island and every fourth after it: indices 2, 6, 10.
    _goSeaDragon->SetActive(index % 4 == 2);

    _goRoute->SetActive(index + 1 < count);
    // Mirrored by turns, because the way leads from a high island to a low one and then from low
    // to high.
    _goRoute->SetScale({isHigh ? 1.f : -1.f, 1});
    Graphic::Switch(*_goRoute, island.isFinished);

    Graphic::Switch(_imageTitleBG->GetObject(), island.isHere);
    _textTitle->text = island.title;
    _textChapter->text = island.note;
    _textDesc->colour = Colour::Hex(island.isFinished ? 0x9df06a : 0xcfc7f2);
    if (island.isFinished)
        _textDesc->text = Localisation::Translate("Common/str_Completed");
    else
        _textDesc->text = island.isOpen ? island.progress : island.condition;
}

void WorldLandListItem::OnItemClick() {
    // onCellClicked must be set before an open land is tapped, as calling an empty std::function
    // throws.
    if (_canMove)
        onCellClicked(_landId);
    else
        PopupInstanceToast::Show(
            {.msg = Localisation::Translate("Popup/str_StageCodition", ZO_GamePlay::StageName(_lastStageBefore))});
}

void WorldLandListItem::OnUpdate() {
    // Moves the icon's parent up and down by 5 units, one full swing in about 2.1 seconds.
    _iconHunter->GetObject().Parent()->FindRect()->SetAnchoredPosition({0, 5 * float(std::sin(Time::real * 3))});
}
