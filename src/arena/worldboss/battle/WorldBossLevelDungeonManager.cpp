#include "arena/worldboss/battle/WorldBossLevelDungeonManager.h"

#include "arena/worldboss/battle/BotWorldBoss.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "battle/scenery/CameraController.h"
#include "engine/platform/Platform.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/WorldBossDamageCalculator.h"
#include "records/ZO_Constants.h"

void WorldBossLevelDungeonManager::Spwn(const data_WorldBossInfo& row, data_WorldBossInfo::Difficult difficult,
                                        CameraController& camera) {
    const bool isNormal = difficult == data_WorldBossInfo::Difficult::Normal;
    const ZO_GameContents& contents = ZO_GameData::GameContents;
    _row = &row;
    _baseRageLevel = (isNormal ? row.rageNormal : row.rageElite) - 1;
    _minionUpLevel = isNormal ? contents.wb_upLevelNormal : contents.wb_upLevelElite;
    _rageLevel = 1;
    _totalDamage = _lastRageAt = 0;
    _nextRageAt = BossLevelData().hpPoint;

    _countdown->Start(row.battleTime, onTimeOut);
    ZO_BuffManager::UpdateBuffForWorldBoss();
    SpawnBoss(camera);
    IESpawnMinions();
    onDamage(0, 0);
    onRageLevel(_rageLevel);
}

void WorldBossLevelDungeonManager::OnBattlePlayEnd() {
    _countdown->Stop();
    ModeEnemies::OnBattlePlayEnd();
}

// ---- the boss

ZO_MonsterLevelData WorldBossLevelDungeonManager::BossLevelData() const {
    return ZO_GamePlay::GetLevelDataWorldBossMonster(data_MonsterInfo::Rating::WorldBoss, BossLevel());
}

void WorldBossLevelDungeonManager::SpawnBoss(CameraController& camera) {
    constexpr float kLongArms = 1.4f;  // it is drawn larger than its row knows
    Bot* boss = AddEnemy({.data = {.botType = BotType::WorldBoss,
                                   .monsterInfo = data_MonsterInfo::Find(_row->monsterId),
                                   .addDetectDistance = kLongArms},
                          .place = bossSpawnPoint->Position(),
                          .level = BossLevelData(),
                          .pool = GlobalStrings::POOL_MONSTER_WORLDBOSS});
    if (!boss) return;
    boss->onTakeDamage = [this](double damage) { OnTakeDamage(damage); };
    _boss = boss->GetObject().Get<BotWorldBoss>();
    camera.KeepInSight = boss->GetObject();
}

void WorldBossLevelDungeonManager::OnTakeDamage(double damage) {
    _totalDamage = WorldBossDamageCalculator::GetWorldBossDamage(_totalDamage + damage);
    if (_nextRageAt > 0 && _totalDamage > _nextRageAt) OnRageUp();
    const double way = _nextRageAt - _lastRageAt;
    onDamage(_totalDamage, way > 0 ? float(std::min(1.0, (_totalDamage - _lastRageAt) / way)) : 1);
}

void WorldBossLevelDungeonManager::OnRageUp() {
    ++_rageLevel;
    _lastRageAt = std::exchange(_nextRageAt, BossLevelData().hpPoint);
    onRageLevel(_rageLevel);
    if (_boss) _boss->UpdateRageLevel(BossLevel());
}

// ---- its minions

int WorldBossLevelDungeonManager::GetMonsterUpLevel() const {
    return int(std::min(1.f, float(_rageLevel) / ZO_Constants::WORLD_BOSS_RAGE_GRADE) * float(_minionUpLevel));
}

Routine WorldBossLevelDungeonManager::IESpawnMinions() {
    constexpr float kFirst = 4, kEvery = 14;  // seconds
    co_await Seconds(kFirst);
    while (_boss) {
        if (CountPlaying() <= 1) {
            const int stage = (BossLevel() + GetMonsterUpLevel()) * 100;
            // From behind the boss, wherever it has walked.
            const float x = _boss->Position().x + 1;
            const std::vector<const data_MonsterInfo*> wave = DrawWave();
            for (size_t i = 0; i < wave.size(); ++i) {
                SpawnMonster(*wave[i], int(i), x, stage);
                co_await Frames(1);
            }
        }
        co_await Seconds(kEvery);
    }
}

std::vector<const data_MonsterInfo*> WorldBossLevelDungeonManager::DrawWave() const {
    const std::vector<int>& leaders = _row->bossList;
    const data_MonsterInfo* leader =
        leaders.empty() ? nullptr : data_MonsterInfo::Find(leaders[Platform::Get().random.Int(0, int(leaders.size()))]);
    std::vector<const data_MonsterInfo*> wave;
    for (const data_MonsterInfo::Role role : _row->monsters) {
        const data_MonsterInfo* monster = role == data_MonsterInfo::Role::LEGENDARY
                                              ? leader
                                              : data_MonsterInfo::FindByTribe(_row->monsterTribe, role);
        if (monster) wave.push_back(monster);
    }
    return wave;
}
