/*
 * Fits the tower into the shared wave mode by answering its hooks with the rules of the Tower
 * namespace. BeginWaves picks the floor and builds its waves, OnWaveNotify keeps the display up to
 * date, and ProcessClear books the floor and describes the result. floorLevel holds the floor
 * being fought, since the record moves on as soon as the floor is cleared.
 */
#include "modes/tower/TribePlayController.h"

#include "engine/text/Localisation.h"
#include "modes/frame/DungeonBackgroundController.h"
#include "modes/frame/Mode.h"
#include "modes/tower/Tower.h"
#include "modes/tower/TribeRemainWaveText.h"
#include "ui/dialogs/PopupToast.h"

const Mode& TribePlayController::GetMode() const {
    using enum GameplayEventType;
    // Static, because the function hands out a reference that must outlive the call.
    static const Mode kTower{.hub = OnGameplayEvent,
                             .gameMode = ZO_GamePlay::GameMode::Tribe,
                             .music = AudioManager::MusicName::BGM_Boss,
                             .enter = EnterTribePlay,
                             .again = EnterTribePlayAgain,
                             .leave = LeaveTribePlay,
                             .end = TribePlayEnd,
                             .reopen = OpenTribeTower,
                             .retreatQuestion = "Notice/str_RetreatTribeTower",
                             .darkens = true};
    return kTower;
}

void TribePlayController::OnLoad() {
    tribeRemainWaveText = GetObject().FindInChildren<TribeRemainWaveText>();
    // A week without a row in the table leaves background and icon as they are.
    if (const data_TribeTowerInfo* tower = Tower::OfThisWeek()) {
        Background().LoadResource(tower->bgName);
        tribeRemainWaveText->_imageTribe->sprite = tower->tribeIcon;
    }
}

WavePlan TribePlayController::BeginWaves() {
    // One above the record, but capped at the top: a record of 41 gives 42, while a record at the
    // top gives the top again.
    floorLevel = Tower::NextFloor();
    tribeRemainWaveText->UpdateDataForFloor(floorLevel);
    return Tower::BuildWaveData(floorLevel);
}

// The waves that are still to come; during the first one, all of the floor.
void TribePlayController::OnWaveNotify(int wave) {
    tribeRemainWaveText->UpdateDataForKillMonster(wave == 1 ? Tower::kWavesOfFloor : Tower::kWavesOfFloor - wave);
}

WaveController::Clear TribePlayController::ProcessClear() {
    // ClearFloor raises the record, so it must run before Tower::IsAtTop is asked below. It grants
    // nothing unless floorLevel is exactly one above the record.
    Granted rewards = Tower::ClearFloor(floorLevel);
    return {.rewards = std::move(rewards),
            .title = Localisation::Translate("Popup/str_TitleRewardTribe", floorLevel),
            .isTop = Tower::IsAtTop(),
            .nextButton = "Notice/str_PlayNextTribeFloor",
            .nextMessage = "Notice/str_WaitNextFloor",
            .leaveButton = "Common/str_Stage"};
}

std::string TribePlayController::TitleOfDefeat() const {
    return Localisation::Translate("Popup/str_TitleFailTribe", floorLevel);
}

void TribePlayController::DoPlayAgain() {
    // Tower::Enter refuses a record of a past week, so after a change of week the player gets a
    // notice instead of another attempt.
    if (!Tower::IsSeasonOver()) return PlayAgain();
    PopupToast::ShowAfterOthers({.titleAlias = "Notice/str_Notify", .contentsAlias = "Notice/str_NewSeasonNotice"},
                                [] { RaiseGameplayEvent(GameplayEventType::ClearStage); });
}
