#include "battle/stage/GamePlayController.h"

#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "battle/combat/SkillBuffController.h"
#include "battle/scenery/CameraController.h"
#include "battle/scenery/background/StageBackgroundController.h"
#include "battle/stage/BattleReport.h"
#include "battle/stage/FoldablePanel.h"
#include "battle/stage/GettingMoney.h"
#include "battle/stage/LevelHunterManager.h"
#include "battle/stage/LevelStageManager.h"
#include "battle/stage/PanelTimer.h"
#include "battle/stage/StageInfo.h"
#include "foundation/app/GameController.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/app/LaterLoadPool.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/missions/ZO_MissionController.h"
#include "guidance/tips/PanelGameTip.h"
#include "monster/blessings/MainBuffController.h"
#include "records/ZO_Constants.h"
#include "settings/AudioManager.h"

using enum GameplayEventType;
using MusicName = AudioManager::MusicName;

void GamePlayController::OnWake() {
    Object& scene = GetObject();
    _levelStageManager = &scene.Get<LevelStageManager>();
    _levelHunterManager = &scene.Get<LevelHunterManager>();
    _mainBuffController = &scene.Get<MainBuffController>();
    _skillBuffcontroller = &scene.Get<SkillBuffController>();
    _cameraController = scene.FindInChildren<CameraController>();
    _stageBgController = scene.FindInChildren<StageBackgroundController>();
    _stageInfo = scene.FindInChildren<StageInfo>();
    _panelTimer = scene.FindInChildren<PanelTimer>();
    _foldablePanel = scene.FindInChildren<FoldablePanel>();
    _battleReportUI = scene.FindInChildren<BattleReport>();
    _panelGameTip = scene.FindInChildren<PanelGameTip>();
    _gettingMoney = scene.FindInChildren<GettingMoney>();
    _alarms = scene.Child("BattleHUD/alarms");
}

void GamePlayController::OnEnable() {
    OnGameplayEvent.Add(this, &GamePlayController::OnGameplayEventReceived);
    IETimeUpdate();
}

void GamePlayController::OnGameplayEventReceived(GameplayEventType type, int arg1, int arg2) {
    switch (type) {
        case EnterGamePlay: HandleEnterGamePlay(); break;
        case UpdateWaveInfo: HandleUpdateWaveInfo(); break;
        case GameplayEventType::KillMonster: HandleKillMonster(); break;
        case ClearStage: HandleClearStage(); break;
        case GameplayEventType::LeaveGamePlay: HandleLeaveGamePlay(); break;
        case DefeatStage: HandleDefeatStage(); break;
        case RestartStage: HandleRestartStage(); break;
        case ChallengeBoss: HandleChallengeBoss(); break;
        case ActiveSoulBuff: _mainBuffController->OnActiveSoulBuff(); break;
        case ActiveSkillBuff: _skillBuffcontroller->OnActiveSkillBuff(arg1, arg2); break;
        case ActivePetSkillBuff: _skillBuffcontroller->OnActivePetSkillBuff(arg1, arg2); break;
        default:
            RouteToScenery(type, arg1);
            RouteToHud(type, arg1);
            RouteToGuidance(type, arg1);
    }
}

void GamePlayController::RouteToScenery(GameplayEventType type, int arg1) {
    if (GameController::Instance().safeMode) return;  // nobody sees it
    switch (type) {
        case CastingCameraShake: _cameraController->OnShakeOnce(); break;
        case Darkening: _stageBgController->OnCastingSkill(); break;
        case RunEffect: HandleRrunEffect(arg1 == 1); break;
        default: break;
    }
}

// ---- entering the scene

void GamePlayController::HandleEnterGamePlay() {
    _gameState = GameState::Loading;
    _battleReportData = std::make_shared<ZO_BattleReport>();
    ZO_GamePlay::gameMode = ZO_GamePlay::GameMode::StoryStage;
    SelectStage();
    ZO_GamePlay::gamePlayCache.monsterKillCountForReload = 0;
    ZO_GamePlay::gamePlayCache.monsterKillCountForUnloadUnusedAssets = 0;
    if (!ZO_GamePlay::IsInBossStage()) AudioManager::PlayMusic(MusicName::BGM_Stage, AudioManager::Force::Yes);
    _needSceneChange = _isWaitSceneReload = false;
    IELoadGamePlay();
}

// A step a frame.
Routine GamePlayController::IELoadGamePlay() {
    _stageBgController->LoadResource(ZO_GamePlay::regionId());
    _cameraController->onCameraMoveEvent = [this](float xChange, float xPosition) {
        _stageBgController->OnCameraMove(xChange, xPosition);
    };
    co_await Frames(1);
    LaterLoadPool::Spawn();
    co_await Frames(1);
    HandleSafeMode(GameController::Instance().safeMode, false);
    co_await Frames(1);
    ZO_GamePlay::OnLoadGamePlay();
    for (const GameplayEventType type : {UpdateCoinGold, UpdateCoinDia, UpdateTopContents})
        CanvasHub::RaiseGameplayEvent(type);
    _gameState = GameState::WaitingEnterGamePlay;
    IEEnterGamePlay();
    IEDelayedLoadGamePlay();
}

Routine GamePlayController::IEEnterGamePlay() {
    if (_gameState != GameState::WaitingEnterGamePlay) co_return;
    _gameState = GameState::EnterGamePlay;
    _skillBuffcontroller->DoClear();  // the help of the last scene's monsters ended with it
    BeginStage();
    _cameraController->InIt(true);
    _levelHunterManager->onNeedSceneChange = [this] { _needSceneChange = true; };
    _levelHunterManager->onSpawnMonster = [this](int index, int monsterId) {
        _battleReportData->OnSpawnMonster(index, monsterId);
    };
    _levelStageManager->onReceiveDamageNotify = [this](int index, int damagedSort, double damage) {
        OnReceiveDamageNotify(index, damagedSort, damage);
    };
    _levelStageManager->Spwn(ZO_GamePlay::curStageId(), *_cameraController);
    _levelHunterManager->SpawnHunters(*_cameraController);
    BeginFight();

    co_await Seconds(0.5f);
    HandleShowBattleReport();
    co_await Seconds(0.5f);
    for (const GameplayEventType type : {CheckNoticeMission, CheckNoticeBattlePass, VisibleThreeMeal})
        CanvasHub::RaiseGameplayEvent(type);
}

Routine GamePlayController::IEDelayedLoadGamePlay() {
    co_await Seconds(0.9f);
    InitGuidance();
    co_await Seconds(1.5f);
    ZO_GamePlay::CheckMailData();
    ZO_GamePlay::CheckTitleDataDayCount();
    co_await Seconds(1);
    for (const GameplayEventType type : {CheckBigSale, CheckAdReward}) GamePlayHub::RaiseGameplayEvent(type);
    CanvasHub::RaiseGameplayEvent(VisibleThreeMeal);
}

// ---- what every stage begins with

void GamePlayController::SelectStage() {
    const int challenge = ZO_GamePlay::challengeStage;
    ZO_GamePlay::NextStage(challenge != 0 ? challenge : ZO_PlayerData::gamePlayData.curStageId);
}

void GamePlayController::BeginStage() {
    ZO_GamePlay::stageCompleted = false;
    SelectStage();
    _stageBgController->SetBG(ZO_GamePlay::regionId());
    AudioManager::PlayMusic(ZO_GamePlay::IsInBossStage() ? MusicName::BGM_Boss : MusicName::BGM_Stage);
    ZO_GamePlay::CheckEventBuff();
    _mainBuffController->OnUpdateDate();
    ZO_BuffManager::UpdateAll();
    _stageInfo->UpdateStageInfo();
    _foldablePanel->UpdateContentGamePlayer();
}

void GamePlayController::BeginFight() {
    _panelTimer->StartTimer(ZO_Constants::STAGE_TIME_LIMIT, [this] { OnEventTimeOver(); });
    _gameState = GameState::WaitingEndGamePlay;
}

// ---- while it runs

void GamePlayController::OnReceiveDamageNotify(int index, int damagedSort, double damage) {
    _battleReportData->OnDealDamage(index, damage);
    _levelHunterManager->OnReceiveDamageNotify(index, damagedSort, damage);
}

void GamePlayController::HandleUpdateWaveInfo() {
    _stageInfo->UpdateStageInfo();
    _levelHunterManager->OnStartWave();
    HandleRrunEffect(true);
}

void GamePlayController::HandleKillMonster() {
    ZO_GamePlayCache& cache = ZO_GamePlay::gamePlayCache;
    ++cache.monsterKillCount;
    ++cache.monsterKillCountForReload;
    ++cache.monsterKillCountForUnloadUnusedAssets;
    TutorialHub::RaiseGameplayEvent(GameplayEventType::KillMonster, 1);
    ZO_MissionController::AddMission(data_MissionInfo::Type::KillMonster);
}

Routine GamePlayController::IETimeUpdate() {
    for (;;) {
        co_await Seconds(3);
        ZO_PlayerData::gamePlayData.gameTime += 3;
    }
}
