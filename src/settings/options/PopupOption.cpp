/*
 * Opens the options page, readies its three tabs and passes changes on to the fight.
 * OptionGameSetting reports a touch through a callback that sets needUpdate, and TellTheFight
 * reads it when the page closes. The settings are saved on hiding, whether or not the flag is set.
 */
#include "settings/options/PopupOption.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameController.h"
#include "foundation/app/GameplayEventHub.h"
#include "ui/Screens.h"

void PopupOption::Open() {
    Screens::Open<PopupOption>({}, [](PopupOption& closed) { closed.TellTheFight(); });
}

void PopupOption::OnSet(const std::any&) {
    pageTitle->AddCloseEvent([this] { OnClickCancel(); });
    // Cleared on each opening, so that only touches made this time count.
    needUpdate = false;
    toggleGameSetting->Set(true);
    optionGameSetting->Setting([this] { OnNeedUpdate(); });
    optionEtc->Init();
    optionAccount->Init();
    hunter->Dress(ZO_PlayerData::hunterData);
}

void PopupOption::OnToggleTab() {
    optionGameSetting->GetObject().SetActive(toggleGameSetting->IsOn());
    optionEtc->GetObject().SetActive(toggleEtc->IsOn());
    optionAccount->GetObject().SetActive(toggleAccount->IsOn());
}

void PopupOption::OnClickCancel() { Close(); }

void PopupOption::OnHide() { GameController::Instance().systemOption.Save(); }

void PopupOption::TellTheFight() const {
    // Outside scGame, or without a touch, there is no fight to tell.
    if (!needUpdate || SceneController::NowScene() != GameScenes::scGame) return;
    const SystemOption& options = GameController::Instance().systemOption;
    GamePlayHub::RaiseGameplayEvent(GameplayEventType::ChangeOption);
    CanvasHub::RaiseGameplayEvent(GameplayEventType::TouchEffect, options.showsTouchEffect);
    options.SetupPFS();
}
