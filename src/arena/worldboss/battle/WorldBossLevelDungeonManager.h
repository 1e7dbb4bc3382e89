#pragma once
#include "modes/frame/BattleCountdown.h"
#include "modes/frame/ModeEnemies.h"
#include "records/tables/SideModes.h"

class BotWorldBoss;
class CameraController;

// The world boss and its minions. Adds up what the boss takes; whenever that passes the health of its present level,
// its rage rises by one. Knows nothing of the ranking.
class WorldBossLevelDungeonManager : public ModeEnemies {
    COMPONENT(WorldBossLevelDungeonManager, ModeEnemies)

public:
    Part<Object> bossSpawnPoint;
    Part<BattleCountdown> _countdown;
    FIELDS(bossSpawnPoint, _countdown)

    std::function<void(double total, float towardsRage)> onDamage;  // 0 to 1 of the way to the next step
    std::function<void(int rageLevel)> onRageLevel;
    std::function<void()> onTimeOut;

    void Spwn(const data_WorldBossInfo& row, data_WorldBossInfo::Difficult difficult, CameraController& camera);
    void OnBattlePlayEnd() override;

    void OnTakeDamage(double damage);
    double TotalDamage() const { return _totalDamage; }
    int RageLevel() const { return _rageLevel; }
    int GetMonsterUpLevel() const;  // by so much the minions are above the boss

private:
    int BossLevel() const { return _baseRageLevel + _rageLevel; }
    ZO_MonsterLevelData BossLevelData() const;
    void SpawnBoss(CameraController& camera);
    void OnRageUp();
    Routine IESpawnMinions();
    std::vector<const data_MonsterInfo*> DrawWave() const;

    const data_WorldBossInfo* _row = nullptr;
    Ref<BotWorldBoss> _boss;
    double _totalDamage = 0;
    double _lastRageAt = 0, _nextRageAt = 0;  // totals; the next is 0 beyond the tables
    int _baseRageLevel = 0, _rageLevel = 1;
    int _minionUpLevel = 0;
};
