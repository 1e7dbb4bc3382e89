#include "battle/powersaving/SafeModePanel.h"

#include "backend/ZO_PlayerData.h"
#include "battle/stage/GamePlayController.h"
#include "battle/stage/StageInfo.h"
#include "engine/scene/Pool.h"
#include "foundation/app/GameController.h"
#include "records/GlobalStrings.h"

SafeModePanel* SafeModePanel::DoSpawn() {
    Object* panel = Pool::SpawnFrom(GlobalStrings::POOL_GAME_UI, "SafeMode");
    return panel ? &panel->Get<SafeModePanel>() : nullptr;
}

void SafeModePanel::DoShow() {
    _reservedToClose = false;
    _slider->SetSilently(0);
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
    _textStage->text = StageInfo::NameOf(ZO_PlayerData::gamePlayData.curStageId);
    _vc->UpdateVC();
}

void SafeModePanel::OnValueChange(float value) {
    if (value <= 0.99f || std::exchange(_reservedToClose, true)) return;
    GamePlayController::RaiseGameplayEvent(GameplayEventType::TurnOffSafeMode);
}
