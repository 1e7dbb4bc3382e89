#include "modes/dungeon/Dungeon.h"

#include "backend/BackendLine.h"
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "engine/text/Format.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/missions/ZO_MissionController.h"
#include "guidance/telemetry/ZO_Analytics.h"
#include "records/tables/GameData.h"

ZO_DungeonPlayData ZO_GamePlay::dungeonPlayData;

namespace Dungeon {

namespace {

using Mission = data_MissionInfo::Type;

struct Kind {
    int ZO_MainStoryPlayData::*cleared;
    Mission mission;
};

const Kind& KindOf(const data_DungeonInfo& dungeon) {
    static constexpr Kind kKinds[] = {{&ZO_MainStoryPlayData::dungeonFireClearId, Mission::DungeonFire},
                                      {&ZO_MainStoryPlayData::dungeonIceClearId, Mission::DungeonIce},
                                      {&ZO_MainStoryPlayData::dungeonPoisonClearId, Mission::DungeonPoison},
                                      {&ZO_MainStoryPlayData::dungeonGoldClearId, Mission::DungeonGold}};
    assert(dungeon.type != data_DungeonInfo::Type::None);
    return kKinds[int(dungeon.type) - 1];
}

void AddDungeonMission(const data_DungeonInfo& dungeon, int playCount) {
    for (const Mission mission : {Mission::Daliy_DungeonPlay, KindOf(dungeon).mission, Mission::DungeonPlayAll})
        ZO_MissionController::AddMission(mission, playCount);
    const int count = ZO_PlayerData::missionData.GetMissionCount(int(KindOf(dungeon).mission));
    if (data_analyticsInfo::FindByType(data_analyticsInfo::Type::PlayDungeon, count))
        ZO_Analytics::LogEvent(
            Format("{0}{1}{2}", NameOf(dungeon.type), ZO_Analytics::event_play_dungeon_enter, count));
}

void UpdateDungeonLevel(const data_DungeonInfo& dungeon, int level) {
    int& cleared = ZO_PlayerData::gamePlayData.*KindOf(dungeon).cleared;
    cleared = std::max(cleared, level);
}

bool SpendTickets(const data_DungeonInfo& dungeon, int count) {
    if (count < 1 || !ZO_PlayerData::CheckLoginTracket() || !Purse::Spend(ItemType::DungeonTicket, count)) return false;
    ZO_CloudScript::UpdateWT();
    AddDungeonMission(dungeon, count);
    return true;
}

double PayOf(const data_DungeonInfo& dungeon, int level, int clearCount, int runs) {
    return std::trunc(ZO_GamePlay::CalculateDungeonReward(dungeon, level, clearCount) * runs);
}

RewardList Grant(const data_DungeonInfo& dungeon, double reward, const std::vector<int>& monsters) {
    ZO_GamePlay::RequestDungeonReward(dungeon.vcKey, reward, monsters);

    RewardList rewards = {{dungeon.rewardType, 0, reward}};
    for (const int id : monsters) AddReward(rewards, {ItemType::Monster, id, 1});
    return WithoutEmpty(std::move(rewards));
}

}  // namespace

int Tickets() { return int(Purse::Owned(ItemType::DungeonTicket)); }
int ClearedLevel(const data_DungeonInfo& dungeon) { return ZO_PlayerData::gamePlayData.*KindOf(dungeon).cleared; }
int RecommendedStage(int level) { return level * 100; }

// Far players win fewer levels than stages: their guardians have grown more than the story's enemies.
int OutgrownLevel(const data_DungeonInfo& dungeon) {
    const int stage = ZO_PlayerData::gamePlayData.clearStageId, next = ClearedLevel(dungeon) + 1;
    const int wonForSure = stage - 300 - std::max(0, stage - 5000) / 5;
    return RecommendedStage(next) <= wonForSure && next <= int(dungeon.maxDungeon) ? next : 0;
}

bool CanEnter(const data_DungeonInfo& dungeon, int level) {
    return level >= 1 && level <= std::min(ClearedLevel(dungeon) + 1, int(dungeon.maxDungeon));
}

bool CanSweep(const data_DungeonInfo& dungeon, int level) { return level >= 1 && level <= ClearedLevel(dungeon); }

bool PayEntry(const data_DungeonInfo& dungeon, int level) {
    if (!CanEnter(dungeon, level) || !SpendTickets(dungeon, 1)) return false;
    ZO_GamePlay::dungeonPlayData = {dungeon.type, level, ZO_GamePlay::GetDungeonBattleTime(dungeon), true,
                                    data_DungeonInfo::CalculateMonsterReward(dungeon.type, level, 1)};
    BackendLine::ForeseeGain([] { Purse::Add(ItemType::DungeonTicket, 1); });
    return true;
}

void KeepRun(const data_DungeonInfo& dungeon, int level, int clearCount) {
    BackendLine::ForeseeGain([item = dungeon.rewardType, amount = PayOf(dungeon, level, clearCount, 1),
                              monsters = ZO_GamePlay::dungeonPlayData.monsters] {
        Purse::Add(item, amount);
        for (const int id : monsters) ZO_PlayerData::monsterInventory.AddMonster(ZO_MonsterData::NewMonsterData(id));
    });
}

Granted FinishRun(const data_DungeonInfo& dungeon, int level, int clearCount) {
    BackendLine::Foresee({});
    if (!ZO_PlayerData::CanEarn()) return {};
    if (clearCount >= Tables().constData.dungeonBossLife) UpdateDungeonLevel(dungeon, level);
    return Grant(dungeon, PayOf(dungeon, level, clearCount, 1), ZO_GamePlay::dungeonPlayData.monsters);
}

Granted Sweep(const data_DungeonInfo& dungeon, int level, int count) {
    if (!CanSweep(dungeon, level) || !SpendTickets(dungeon, count)) return {};
    return Grant(dungeon, PayOf(dungeon, level, Tables().constData.dungeonBossLife, count),
                 data_DungeonInfo::CalculateMonsterReward(dungeon.type, level, count));
}

// ---- what the lobby promises

float ShownBonus(const data_DungeonInfo& dungeon) {
    const ZO_Spec_Money& money = ZO_BuffManager::specMoney;
    const auto percent = [](float bonus, float factor) { return std::floor(bonus * factor * 10000 / 100); };
    switch (dungeon.rewardType) {
        case ItemType::Gold: return percent(money.gold_Dungeon, money.total_mul_Gold);
        case ItemType::HunterCoin: return percent(money.hunterCoin_Dungeon, money.total_mul_HunterCoin);
        case ItemType::MonsterStone: return percent(money.monsterStone_Dungeon, money.total_mul_MonsterStone);
        case ItemType::EnchantStone: return percent(money.enchantStone_Dungeon, money.total_mul_EnchantStone);
        default: return 0;
    }
}

}  // namespace Dungeon
