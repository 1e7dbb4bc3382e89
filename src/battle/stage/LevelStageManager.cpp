#include "battle/stage/LevelStageManager.h"

#include "backend/ZO_PlayerData.h"
#include "battle/attacks/Effects.h"
#include "battle/combat/Formation.h"
#include "battle/scenery/CameraController.h"
#include "battle/stage/Fighter.h"
#include "engine/platform/Platform.h"
#include "foundation/app/GameController.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/missions/ZO_MissionController.h"
#include "guidance/tips/PanelGameTip.h"
#include "records/ZO_Constants.h"

using enum GameplayEventType;
using Rating = data_MonsterInfo::Rating;
using Role = data_MonsterInfo::Role;
using DropType = FxMoneyDrop::DropType;
using Mission = data_MissionInfo::Type;

namespace {

constexpr float kAhead = 21.275f;  // of the camera
constexpr float ENEMY_RANGE_POSITION_OFFSET = 4.1f;
constexpr float BOSS_STAGE_DISTANCE = 10;  // more, for the last wave
constexpr float kBossSize = 1.35f;         // a boss stands out; those of rating U are giants anyway
constexpr int kRewardOrder = 720;          // in front of all fighters

// A stage is saved when it ends. Whoever is killed before that fights it again, but a rare find doesn't come again.
void KeepFind() { ZO_PlayerData::KeepOnDevice(); }

void RaiseLater(LevelStageManager& from, GameplayEventType type, float seconds) {
    from.Delay("RaiseLater", seconds, [type] { GamePlayHub::RaiseGameplayEvent(type); });
}

}  // namespace

void LevelStageManager::OnStart() { UpdateSystemOption(); }

void LevelStageManager::UpdateSystemOption() {
    _isVisibleEffect = GameController::Instance().systemOption.showsEffects;
    for (Bot* bot : listMonsterSpawned)
        if (bot) bot->UpdateSystemOption();
}

void LevelStageManager::SetDropEvent() {
    _isDropEvent = false;
    const ZO_ClientEventData* event = ZO_GameData::FindEventByType(data_EventInfo::Type::DropEvent);
    if (!event) return;
    const auto start = FromIsoText(event->eventData.sDate), end = FromIsoText(event->eventData.eDate);
    _isDropEvent = start && end && *start < ServerClock::Now() && ServerClock::Now() < *end;
}

// ---- a stage and its waves

void LevelStageManager::Spwn(int curTotalStage, CameraController& cameraController) {
    CancelDelayed("RaiseLater");
    _IESpawnWave.Stop();
    _curTotalStage = curTotalStage;
    _cameraController = &cameraController;
    _stageStarted = Time::now;
    _latestMonstId = _curWave = 0;
    ZO_GamePlay::gamePlayCache.clearTime = 0;
    SetDropEvent();
    BuildWaves();
    ZO_GamePlay::gamePlayCache.lastWave = int(_waveList.size()) - 1;
    SpawnNextWave();
    if (ZO_GamePlay::IsInBossStage()) RaiseLater(*this, AlramBossStage, 0.35f);
}

// The table names roles, which are taken from the region's tribe.
void LevelStageManager::BuildWaves() {
    _waveList.clear();
    _enemies.clear();
    const data_StageData* stage = data_StageData::Find(ZO_GamePlay::StageInRegion(_curTotalStage));
    const data_bossStageInfo* bosses = data_bossStageInfo::FindBossStageInfo(ZO_GamePlay::StageInLand(_curTotalStage));
    if (!stage || !bosses) return;
    const data_MonsterInfo* legendary = data_MonsterInfo::Find(bosses->legendary);
    const auto tribe = ZO_GamePlay::TribeOfEnemies(_curTotalStage);
    for (const std::vector<Role>& roles : stage->waveList) {
        Wave& wave = _waveList.emplace_back(Wave{int(_enemies.size()), 0});
        const auto add = [&](const data_MonsterInfo* row, bool isBoss) {
            if (!row) return;
            _enemies.push_back({row, isBoss});
            ++wave.count;
        };
        for (const Role role : roles) {
            if (role == Role::BOSS) {
                add(data_MonsterInfo::Find(bosses->boss2), true);
                add(data_MonsterInfo::Find(bosses->boss1), true);
            } else if (role == Role::LEGENDARY)
                add(legendary, true);
            else
                add(data_MonsterInfo::FindByTribe(tribe, role), false);
        }
    }
    listMonsterSpawned.reserve(_enemies.size());  // how many stand at once depends on the team
}

void LevelStageManager::SpawnNextWave() {
    if (_curWave == 1 && ZO_GamePlay::gametipType != data_GameTipInfo::Type::No)
        GamePlayHub::RaiseGameplayEvent(HandleGameTip);
    if (_curWave < int(_waveList.size())) {
        ZO_GamePlay::gamePlayCache.curWave = _curWave;
        RaiseLater(*this, UpdateWaveInfo, 0.2f);
        _cameraX = _cameraController->GetObject().Position().x;
        _IESpawnWave = IESpawnWave(_curWave);
    } else if (!std::exchange(ZO_GamePlay::stageCompleted, true)) {
        PanelGameTip::SetGameTipMessage(PanelGameTip::Outcome::Victory);
        ZO_GamePlay::gamePlayCache.clearTime = float(Time::now - _stageStarted);
        _IEStageComplete = IEStageComplete();
    }
}

Routine LevelStageManager::IESpawnWave(int wave) {
    for (int i = 0; i < _waveList[wave].count; ++i) {
        SpawnMonster(i, _enemies[_waveList[wave].first + i]);
        co_await Frames(1);
    }
}

void LevelStageManager::SpawnMonster(int spawnIndex, const Enemy& enemy) {
    const data_MonsterInfo& monsterInfo = *enemy.monsterInfo;
    Vec3 place = spawnPoints[std::min(int(spawnPoints.size()) - 1, spawnIndex)]->Position();
    place.x = _cameraX + kAhead + Platform::Get().random.Float(0, 3) + (IsLastWave() ? BOSS_STAGE_DISTANCE : 0) +
              (IsRange(monsterInfo) ? ENEMY_RANGE_POSITION_OFFSET : 0);
    Bot* bot = Fighter::Wild(monsterInfo, ++_latestMonstId, place, _curTotalStage, IsLastWave()).Spawn();
    if (!bot) return;
    bot->onDeadNotify = [this](Bot& dead) { OnDead(dead); };
    bot->onReceiveDamageNotify = [this](int dealerIndex, int damagedSort, double damage) {
        if (onReceiveDamageNotify) onReceiveDamageNotify(dealerIndex, damagedSort, damage);
    };
    if (enemy.isBoss && monsterInfo.rating != Rating::U) bot->SetDrawnSize(kBossSize);
    listMonsterSpawned.push_back(bot);
}

// ---- a death, in the middle of the blow that caused it: the next wave may begin here

void LevelStageManager::OnDead(Bot& bot) {
    GamePlayHub::RaiseGameplayEvent(KillMonster);
    _lastDropEffectPosition = bot.Position();
    ShowDropEffect(DropType::Money, bot.OrderInLayer());
    if (ZO_GamePlay::RequestRewardMonsterEggMystery()) {
        ShowDropEffect(DropType::MonsterEggMystery, kRewardOrder);
        Purse::Add(ItemType::MonsterEggMystery, 1);
        CanvasHub::RaiseGameplayEvent(NoticeForce, 5);
        ZO_MissionController::AddMission(Mission::Daliy_CollectMonsterEgg);
        ZO_MissionController::AddMission(Mission::CollectMonsterEgg);
        KeepFind();
    }

    Fighter::Retire(bot);
    std::erase_if(listMonsterSpawned, [](Bot* other) { return !other; });
    if (std::ranges::none_of(listMonsterSpawned, [](Bot* other) { return other->isPlaying(); })) OnWaveDead();
}

void LevelStageManager::OnWaveDead() {
    ZO_GamePlay::RequestWaveReward(
        ZO_GamePlay::curStageId(), IsLastWave() && ZO_GamePlay::IsInBossStage(), _isDropEvent,
        [this](data_StageData::StageType type, const ZO_StageReward& reward) { OnWaveRewardOk(type, reward); });
    CanvasHub::RaiseGameplayEvent(UpdateTeamExp, ZO_GamePlay::GetExp());
    ++_curWave;
    if (IsLastWave()) RaiseLater(*this, AlramBossWave, 0.25f);
    SpawnNextWave();
}

void LevelStageManager::OnWaveRewardOk(data_StageData::StageType stageType, const ZO_StageReward& stageReward) {
    if (_gettingMoney)
        _gettingMoney->AddVc(stageType, stageReward.gold, stageReward.monsterStone, stageReward.enchantStone,
                             stageReward.hunterCoin);
    for (const GameplayEventType type : {UpdateCoinGold, UpdateCoinEnchant, UpdateCoinMonster, UpdateCoinHunterCoin})
        CanvasHub::RaiseGameplayEvent(type);
    if (stageReward.potenStone > 0) ShowDropEffect(DropType::PotenStone, kRewardOrder);
    if (stageReward.rouletteTicket > 0) ShowDropEffect(DropType::RouletteTicket, kRewardOrder);
    if (stageReward.eventDrop > 0) ShowDropEffect(DropType::EventMoney, kRewardOrder);
    if (stageReward.potenStone > 0 || stageReward.rouletteTicket > 0 || stageReward.eventDrop > 0) KeepFind();
}

void LevelStageManager::ShowDropEffect(DropType dropType, int order) {
    if (_isVisibleEffect) FxMoneyDrop::DoSpawn(dropType, _lastDropEffectPosition, order);
}

Routine LevelStageManager::IEStageComplete() {
    GamePlayHub::RaiseGameplayEvent(TimeOff);
    ShowOutcome("Fx_ClearStage", _cameraController->GetObject());
    co_await Seconds(0.1f);
    if (ZO_GamePlay::gamePlayCache.monsterKillCountForUnloadUnusedAssets >=
        ZO_Constants::MONSTER_KILL_FOR_UNLOADUNUSEDASSETS)
        UnloadUnusedAssets();
    co_await Seconds(0.9f);
    DoClearStage();
}

void LevelStageManager::DoClearStage() { GamePlayHub::RaiseGameplayEvent(ClearStage); }

// ---- the end

void LevelStageManager::UnloadUnusedAssets() {
    Sprites::All().ReleaseUnseen();
    ZO_GamePlay::gamePlayCache.monsterKillCountForUnloadUnusedAssets = 0;
}

void LevelStageManager::OnCleanUpWaveList() {
    _IESpawnWave.Stop();
    _waveList.clear();
    ZO_GamePlay::gamePlayCache.curWave = 0;
}

void LevelStageManager::OnTimeOutSpawnList() {
    _IESpawnWave.Stop();
    for (Bot* bot : listMonsterSpawned)
        if (bot) bot->Clear();
}

void LevelStageManager::OnCleanUpSpawnList() {
    OnTimeOutSpawnList();
    for (Bot* bot : listMonsterSpawned)
        if (bot) Pool::Despawn(bot->GetObject());
    listMonsterSpawned.clear();
}
