#pragma once
#include "battle/combat/Bot.h"
#include "battle/scenery/effects/FxMoneyDrop.h"
#include "battle/stage/GettingMoney.h"
#include "gamedata/ZO_StageReward.h"

class CameraController;

// The enemies of a main-story stage: they come wave after wave, ahead of the camera. Knows who lives, asks for the
// reward of each wave, and says when the stage is cleared.
class LevelStageManager : public Component {
    COMPONENT(LevelStageManager, Component)

public:
    std::vector<Part<Object>> spawnPoints;  // the lanes, in the order in which a wave fills them
    Part<GettingMoney> _gettingMoney;
    FIELDS(spawnPoints, _gettingMoney)

    std::function<void(int dealerIndex, int damagedSort, double damage)> onReceiveDamageNotify;

    void Spwn(int curTotalStage, CameraController& cameraController);
    bool IsCelebrated() const { return _IEStageComplete.IsRunning(); }  // won, but not settled yet
    void OnCleanUpWaveList();
    void OnTimeOutSpawnList();  // they stop where they are
    void OnCleanUpSpawnList();
    void UpdateSystemOption();
    static void UnloadUnusedAssets();  // backgrounds that nobody has seen since the last time

    void OnStart() override;

private:
    struct Enemy {
        const data_MonsterInfo* monsterInfo;
        bool isBoss = false;
    };
    struct Wave {  // a part of _enemies
        int first, count;
    };

    void BuildWaves();
    void SpawnNextWave();
    Routine IESpawnWave(int wave);
    void SpawnMonster(int spawnIndex, const Enemy& enemy);
    void OnDead(Bot& bot);
    void ShowDropEffect(FxMoneyDrop::DropType dropType, int order);
    void OnWaveDead();
    void OnWaveRewardOk(data_StageData::StageType stageType, const ZO_StageReward& stageReward);
    Routine IEStageComplete();
    void DoClearStage();
    void SetDropEvent();
    bool IsLastWave() const { return _curWave == int(_waveList.size()) - 1; }

    int _curTotalStage = 0;
    int _curWave = 0;
    std::vector<Wave> _waveList;
    std::vector<Enemy> _enemies;
    std::vector<Ref<Bot>> listMonsterSpawned;  // also the dead, for a moment
    int _latestMonstId = 0;
    Routine _IESpawnWave, _IEStageComplete;

    Ref<CameraController> _cameraController;
    float _cameraX = 0;        // when the wave began
    double _stageStarted = 0;  // in game time
    Vec3 _lastDropEffectPosition;
    bool _isVisibleEffect = true, _isDropEvent = false;
};
