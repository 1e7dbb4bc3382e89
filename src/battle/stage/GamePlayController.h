#pragma once
#include "engine/routines/Routine.h"
#include "foundation/app/GameplayEventHub.h"

class BattleReport;
class CameraController;
class FoldablePanel;
class GettingMoney;
class LevelHunterManager;
class LevelStageManager;
class MainBuffController;
class PanelGameTip;
class PanelGuideMission;
class PanelTimer;
class PanelTutorial;
class SafeModePanel;
class SkillBuffController;
class StageBackgroundController;
class StageInfo;
struct ZO_BattleReport;

// The story battle: enters a stage, ends it once, and goes on with the next in the same scene, or in a new one when it
// is time to tidy up. As an event hub it is how everybody tells the fight what has happened.
//
// It stands on the root of the scene scGame, beside LevelStageManager (the enemies) and LevelHunterManager (the
// player's team). Its sources are in battle/stage/, one a topic.
class GamePlayController : public Component, public GamePlayHub {
    COMPONENT(GamePlayController, Component)

public:
    INNER_ENUM(GameState, None, Loading, WaitingEnterGamePlay, EnterGamePlay, SpawnHunter, SpawnMonster,
               WaitingEndGamePlay, EndGamePlay, CleanUp, LeaveGamePlay)

    void OnGameplayEventReceived(GameplayEventType type, int arg1, int arg2);
    void InitGuidance();  // shows the tutorial's banner or the guide's strip, whichever is due
    std::shared_ptr<const ZO_BattleReport> GetBattleReport() const { return _battleReportData; }

    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override { OnGameplayEvent.Remove(this); }

private:
    // ---- entering and running (GamePlayController.cpp)
    void RouteToScenery(GameplayEventType type, int arg1);
    void HandleEnterGamePlay();
    Routine IELoadGamePlay();
    Routine IEEnterGamePlay();
    Routine IEDelayedLoadGamePlay();
    Routine IETimeUpdate();
    void SelectStage();
    void BeginStage();  // what every stage begins with, before anybody is there
    void BeginFight();  // once both sides are there
    void HandleUpdateWaveInfo();
    void HandleKillMonster();
    void OnReceiveDamageNotify(int index, int damagedSort, double damage);

    // ---- ending (GamePlayController_StageEnd.cpp)
    void HandleClearStage();
    void HandleLeaveGamePlay();
    int SettleWin();  // answers the stage that comes next
    void HandleDefeatStage();
    void HandleRestartStage();
    void HandleChallengeBoss();
    void OnEventTimeOver();
    void CleanUpStageContinue();
    Routine IEContinueGamePlay();
    void DoChangeScene();
    static bool CheckNeedReload();
    static void OnCheckNewRegion(int clearStageId);
    static void AutoSave();
    static bool CheckTime(const std::string& key);

    // ---- what hangs around the fight (GamePlayController_Hud.cpp)
    void RouteToHud(GameplayEventType type, int arg1);
    void HandleAlramBossStage();
    void HandleFoldToolbarPanel(bool isFold);
    void HandleShowGameTip();
    Routine IESpawnGameTip();
    void HunterTeamAllDead();
    void HandleShowBattleReport();
    void HandleCloseBattleReport();
    void HandleSafeMode(bool isOn, bool needUpdate);
    void HandleRrunEffect(bool isShow);
    void HandleCheckNewDayEvent();
    void HandleShowRateUs();
    void HandleChangeOption();

    // ---- the next goal (GamePlayController_Guidance.cpp)
    void RouteToGuidance(GameplayEventType type, int arg1);
    Routine IEActiveGuideMission();
    void InitTutorialPanel();
    void InitGuideMissionPanel();

    GameState _gameState = GameState::None;  // a stage runs, and can end, in WaitingEndGamePlay
    bool _needSceneChange = false;           // the next clear loads the scene anew
    bool _isWaitSceneReload = false;         // the next continuation does

    LevelStageManager* _levelStageManager = nullptr;      // on the same object
    LevelHunterManager* _levelHunterManager = nullptr;    // on the same object
    MainBuffController* _mainBuffController = nullptr;    // on the same object
    SkillBuffController* _skillBuffcontroller = nullptr;  // on the same object
    Ref<CameraController> _cameraController;
    Ref<StageBackgroundController> _stageBgController;
    Ref<StageInfo> _stageInfo;
    Ref<PanelTimer> _panelTimer;
    Ref<FoldablePanel> _foldablePanel;
    Ref<PanelGameTip> _panelGameTip;
    Ref<PanelTutorial> _panelTutorial;
    Ref<PanelGuideMission> _panelGuideMission;
    Ref<GettingMoney> _gettingMoney;
    Ref<SafeModePanel> _safeMode;
    Ref<Object> _runEffecct;
    Ref<Object> _alarms;  // where banners appear
    std::shared_ptr<ZO_BattleReport> _battleReportData;
    Ref<BattleReport> _battleReportUI;
    Routine _IESpawnGameTip;
};
