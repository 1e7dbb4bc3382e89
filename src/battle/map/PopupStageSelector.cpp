/*
 * Lets the player pick a stage of one land with a slider. OnSet keeps the land's id, OnShow builds
 * the range from it and sets up the slider, and OnClickGoStage turns the slider's number back into
 * a stage id and requests the battle scene.
 */
#include "battle/map/PopupStageSelector.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameController.h"
#include "gamedata/ZO_GamePlay.h"
#include "ui/widgets/RegionWindow.h"

void PopupStageSelector::OnSet(const std::any& data) {
    Keep(data, _popupData);
    // Drops the range of an earlier land, so that Go does nothing until OnShow has found the new
    // one.
    _range.reset();
}

void PopupStageSelector::OnShow() {
    // Comes before the land is looked up, so that the dialog can be closed even if there is no
    // such land.
    _popupTitle->AddCloseEvent([this] { OnClickClose(); });
    const data_LandInfo* land = data_LandInfo::Find(_popupData.landId, data_LandInfo::type::Land);
    if (!land) return;
    _range.emplace(*land, ZO_PlayerData::gamePlayData.clearStageId);

    _popupTitle->SetTitleText(Localisation::Translate(land->tileAlias));
    _textMax->text = Localisation::Translate("Popup/str_MaxStage", _range->Won());
    _tovik->Dress(ZO_PlayerData::hunterData);
    _tovik->OnPlayRunAnimation();
    _slider->SetLimits(1, float(_range->Highest()));
    _slider->Set(float(_range->FirstOffer(ZO_GamePlay::curStageId())));
}

void PopupStageSelector::OnValueChange(float value) {
    _textStage->text = Number(int(value));
    ShowRegion(ZO_GamePlay::RegionId(int(value) - 1));
}

void PopupStageSelector::ShowRegion(int regionId) {
    const data_LandInfo* region = data_LandInfo::Find(regionId, data_LandInfo::type::Region);
    if (!region) return;
    _textRegion->text = Localisation::Translate(region->tileAlias);
    _imageTribe->sprite = region->landRes;

    RegionWindow::Show(*_window, *region);
}

void PopupStageSelector::OnClickGoStage() {
    if (!_range) return;
    // StageId clamps the number to what the player may enter. In a land that starts at stage 21,
    // number 3 is stage 23.
    ZO_PlayerData::gamePlayData.curStageId = _range->StageId(int(_slider->value));
    ZO_GamePlay::challengeStage = 0;
    ZO_GamePlay::repeatPlay = false;
    GameController::Instance().sceneController->RequestSceneChange(GameScenes::scGame, 0.1f);
    OnClickClose();
}

void PopupStageSelector::OnClickClose() { Close(); }
