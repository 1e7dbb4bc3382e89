#include "backend/ZO_PlayerData.h"
#include "battle/combat/SkillBuffController.h"
#include "battle/powersaving/SafeModePanel.h"
#include "battle/scenery/CameraController.h"
#include "battle/scenery/background/StageBackgroundController.h"
#include "battle/stage/GamePlayController.h"
#include "battle/stage/LevelHunterManager.h"
#include "battle/stage/LevelStageManager.h"
#include "battle/stage/PanelTimer.h"
#include "engine/scene/Pool.h"
#include "foundation/app/GameController.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/missions/ZO_MissionController.h"
#include "guidance/telemetry/ZO_Events.h"
#include "monster/blessings/MainBuffController.h"
#include "records/ZO_Constants.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupInstanceToast.h"

using enum GameplayEventType;

namespace {

constexpr Ticks kAutoSave = 30 * kTicksPerMinute;

void SaveOnDevice() { ZO_PlayerData::KeepOnDevice(); }
void Reload(float delay) { GameController::Instance().sceneController->RequestSceneChange(GameScenes::scGame, delay); }

}  // namespace

int GamePlayController::SettleWin() {
    _gameState = GameState::EndGamePlay;
    ZO_MainStoryPlayData& story = ZO_PlayerData::gamePlayData;
    const int finished = ZO_GamePlay::curStageId(), next = ZO_GamePlay::repeatPlay ? finished : finished + 1;
    _levelHunterManager->OnClearStage(finished);
    ZO_GamePlay::gamePlayCache.defeats = 0;
    ZO_PlayerData::StampSaveTime();
    // Another one may have been chosen on the map while the win was celebrated.
    if (ZO_GamePlay::challengeStage != 0 || ZO_GamePlay::StagePlayed() == finished) story.curStageId = next;
    // Not every stage is reported: whoever then plays on below the best one still has it told.
    ZO_GameData::UpdateStageClearRecord(std::max(next, story.clearStageId));
    if (story.clearStageId < next) {
        story.clearStageId = next;
        OnCheckNewRegion(next);
        ZO_GamePlay::ClearNewStage(next);
        GuideMissionHub::RaiseGameplayEvent(ClearStage);
    }
    ZO_MissionController::AddMission(data_MissionInfo::Type::Daliy_StageClear);
    CanvasHub::RaiseGameplayEvent(CheckNoticeMission);
    if (_safeMode) _safeMode->ClearStage();

    ZO_PlayerData::reservePacket.gamePlayData = true;
    AutoSave();
    SaveOnDevice();
    ZO_GamePlay::challengeStage = 0;
    return next;
}

// Whoever goes elsewhere while a win is celebrated has won all the same.
void GamePlayController::HandleLeaveGamePlay() {
    const bool isDue = _gameState == GameState::WaitingEndGamePlay && _levelStageManager->IsCelebrated();
    if (isDue && ZO_PlayerData::CanEarn()) SettleWin();
}

void GamePlayController::HandleClearStage() {
    if (_gameState != GameState::WaitingEndGamePlay) return;
    const int next = SettleWin();
    const bool isMoving = !ZO_GamePlay::repeatPlay && next < ZO_Constants::MAX_STAGE_IN_WORLD;
    const bool isNewRegion = isMoving && next % 100 == 0;
    const int kills = ZO_GamePlay::gamePlayCache.monsterKillCountForReload;
    if (kills >= ZO_Constants::MONSTER_KILL_FOR_FORCE_SCENE_CHANGE || _needSceneChange || isNewRegion)
        DoChangeScene();
    else
        CleanUpStageContinue();
}

void GamePlayController::HandleDefeatStage() {
    if (_gameState != GameState::WaitingEndGamePlay) return;
    _gameState = GameState::EndGamePlay;
    ZO_GamePlay::challengeStage = 0;
    LevelStageManager::UnloadUnusedAssets();
    if (_safeMode) _safeMode->UpdateStageInfo();  // its waves have paid, and it may go back now
    AutoSave();  // most teams stand before a stage that they can't win, and have earned a lot there
    SaveOnDevice();
    _levelStageManager->OnCleanUpSpawnList();  // under an open page the scene stays, and they would, too
    if (ZO_GamePlay::gamePlayCache.monsterKillCountForReload >= ZO_Constants::MONSTER_KILL_FOR_SCENE_CHANGE)
        return DoChangeScene();
    CleanUpStageContinue();
}

void GamePlayController::HandleRestartStage() {
    if (_gameState != GameState::WaitingEndGamePlay || ZO_GamePlay::stageCompleted) {
        _isWaitSceneReload = true;
        return;
    }
    _gameState = GameState::EndGamePlay;
    Reload(0.2f);
}

void GamePlayController::HandleChallengeBoss() {
    if (_gameState != GameState::WaitingEndGamePlay || ZO_GamePlay::stageCompleted)
        return PopupInstanceToast::Show("Notice/str_WaitForNextStage");
    _gameState = GameState::EndGamePlay;
    ZO_GamePlay::repeatPlay = false;
    Reload(0.2f);
}

void GamePlayController::OnEventTimeOver() {
    _levelHunterManager->DefeatTimeOver();
    _levelStageManager->OnTimeOutSpawnList();
}

// ---- going on

void GamePlayController::CleanUpStageContinue() {
    ZO_PlayerData::StampSaveTime();
    _stageBgController->OnLeaveBossStage();
    _levelStageManager->OnCleanUpWaveList();
    _skillBuffcontroller->DoClear();
    _mainBuffController->OnClearStage();
    if (_runEffecct) Pool::Despawn(*_runEffecct);
    CanvasHub::RaiseGameplayEvent(CleanUpStage);
    IEContinueGamePlay();
}

Routine GamePlayController::IEContinueGamePlay() {
    if (_isWaitSceneReload && CheckNeedReload()) {
        Reload(0.2f);
        co_return;
    }
    _levelHunterManager->ReturnToOrigin();
    BeginStage();
    co_await Frames(1);
    _levelStageManager->Spwn(ZO_GamePlay::curStageId(), *_cameraController);
    _levelHunterManager->ReformHunters();
    HandleShowBattleReport();
    BeginFight();
}

// The next clear tries again.
void GamePlayController::DoChangeScene() {
    _needSceneChange = true;
    if (CheckNeedReload())
        Reload(0.1f);
    else
        CleanUpStageContinue();
}

// A new scene would close whatever the player is reading.
bool GamePlayController::CheckNeedReload() { return ZO_DialogManager::Instance()->IsEmpty(); }

void GamePlayController::OnCheckNewRegion(int clearStageId) {
    if (clearStageId <= 99 || clearStageId % 100 != 0) return;
    ZO_PlayerData::reservePacket.gamePlayData = true;
    ZO_PlayerData::UpdatePlayerData();
}

// Whoever leaves the game running may go on at another device.
void GamePlayController::AutoSave() {
    if (!CheckTime("AutoSave")) return;
    ZO_PlayerData::reservePacket.gamePlayData = true;
    ZO_PlayerData::UpdatePlayerData();
    ZO_Events::GamePlayDataChange("AutoSave");
}

bool GamePlayController::CheckTime(const std::string& key) {
    if (ServerClock::Since(SystemOption::GetSaveTime(key)) <= kAutoSave) return false;
    SystemOption::SaveTime(key, ServerClock::Now());
    return true;
}
