#include "battle/stage/PopupStageDefeat.h"

#include "backend/ZO_PlayerData.h"
#include "battle/stage/GamePlayController.h"
#include "engine/text/Localisation.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/tips/PanelGameTip.h"
#include "records/tables/Stages.h"
#include "ui/ZO_DialogManager.h"

static std::string NameOf(int stage) {
    const data_LandInfo* land = data_LandInfo::Find(ZO_GamePlay::LandId(stage), data_LandInfo::type::Land);
    return Format("{0} {1}", land ? Localisation::Translate(land->tileAlias) : "", ZO_GamePlay::StageInLand(stage) + 1);
}

void PopupStageDefeat::OnShow() {
    _popupTile->AddCloseEvent([this] { OnClickGoPreStage(); });
    GamePlayController::RaiseGameplayEvent(GameplayEventType::HunterTeamAllDead);
    _waitTime = 5;
    _targetStage = std::max(0, ZO_GamePlay::curStageId() - 1);
    _textStage->text = Localisation::Translate("Popup/str_TeamFell", NameOf(ZO_GamePlay::curStageId()));
    _textTip->text = PanelGameTip::BuildMessage();
    if (_textTip->text.empty()) _textTip->text = Localisation::Translate("Notice/str_TryAgainTip");
    IEUpdate();

    _hunter->ShowDefeated();
}

Routine PopupStageDefeat::IEUpdate() {
    const std::string place = NameOf(_targetStage);
    for (; _waitTime > 0; --_waitTime) {
        _textTime->text = Localisation::Translate("Notice/str_GoToStage", _waitTime, place);
        co_await Seconds(1);
    }
    OnClickGoPreStage();
}

void PopupStageDefeat::OnClickTryAgain() { ZO_DialogManager::Instance()->DoHideMe("PopupStageDefeat"); }

void PopupStageDefeat::OnClickGoPreStage() {
    ZO_GamePlay::repeatPlay = true;
    ZO_PlayerData::gamePlayData.curStageId = _targetStage;
    ZO_DialogManager::Instance()->DoHideMe("PopupStageDefeat");
}
