#include "battle/powersaving/SafeModePanel.h"

#include "backend/ZO_PlayerData.h"
#include "battle/stage/StageInfo.h"
#include "engine/scene/Pool.h"
#include "engine/view/Canvas.h"
#include "foundation/app/GameController.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/GlobalStrings.h"
#include "ui/ZO_DialogManager.h"

SafeModePanel* SafeModePanel::DoSpawn() {
    Object* panel = Pool::SpawnFrom(GlobalStrings::POOL_GAME_UI, "SafeMode");
    return panel ? &panel->Get<SafeModePanel>() : nullptr;
}

// Whoever slides sees the fight a moment later: until then its pictures arrive behind the dark.
void SafeModePanel::OnUpdate() { GetObject().Get<Canvas>().opaque = _slider->value == 0; }

void SafeModePanel::OnEnable() {
    ZO_DialogManager::changed.Add(this, &SafeModePanel::GiveWayToNotices);
    GiveWayToNotices();
}

void SafeModePanel::OnDisable() { ZO_DialogManager::changed.Remove(this); }

// A notice holds the game up until it is answered. All other dialogs pass by themselves, or wait in the dark.
void SafeModePanel::GiveWayToNotices() {
    constexpr int kBelowDialogs = 15, kAboveDialogs = 35;
    const bool isAsked = ZO_DialogManager::Instance()->GetDialog("PopupToast");
    GetObject().Get<Canvas>().order = isAsked ? kBelowDialogs : kAboveDialogs;
}

void SafeModePanel::DoShow() {
    _reservedToClose = false;
    _slider->SetSilently(0);
    _hunter->Dress(ZO_PlayerData::hunterData);
    _hunter->isDriven = true;  // by nobody: it sits still
    SystemOption::SetSoundVolume(0, false);
    SystemOption::SetMusicVolume(0, false);
    SystemOption::SetupSafeModeFPS();
    UpdateStageInfo();
}

// From the stored settings: after a reload this panel has never known other volumes than 0.
void SafeModePanel::DoHide() {
    SystemOption::RestoreVolumes();
    GameController::Instance().systemOption.SetupPFS();
}

void SafeModePanel::UpdateStageInfo() {
    _textStage->text = ZO_GamePlay::StageName(ZO_GamePlay::StagePlayed());
    _vc->UpdateVC();
}

void SafeModePanel::OnValueChange(float value) {
    if (value <= 0.99f || std::exchange(_reservedToClose, true)) return;
    GamePlayHub::RaiseGameplayEvent(GameplayEventType::TurnOffSafeMode);
}
