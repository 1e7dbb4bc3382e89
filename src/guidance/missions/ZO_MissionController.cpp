#include "guidance/missions/ZO_MissionController.h"

#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/telemetry/ZO_Events.h"
#include "records/tables/GameData.h"

ZO_MissionController ZO_GamePlay::missionController;

namespace {

using MissionKind = data_MissionInfo::IsDaily;

constexpr data_MissionInfo::Type kMissionsOfMissions[] = {data_MissionInfo::Type::Daliy_Complete1,
                                                          data_MissionInfo::Type::Daliy_Complete2};

ZO_DailyMission& DailyEntry(ZO_MissionData& data, int id) {
    ZO_DailyMission* entry = data.FindDaliyMission(id);
    return entry ? *entry : data.dailyMissions.emplace_back(ZO_DailyMission{.id = id});
}

// A day's mission leaves the rarest out: they take what is rare, too, and nobody has thirty levels of them a day.
template <class Row>
bool AreAllAt(int highest, const auto& owned, MissionKind kind) {
    return !owned.empty() && std::ranges::all_of(owned, [=](const auto& each) {
        const Row* row = kind == MissionKind::Daily ? Row::Find(each.id) : nullptr;
        return each.level >= highest || (row && row->rating == Row::Rating::U);
    });
}

// Whether a mission asks for levels of something that has none left. It would soon be out of reach for ever, and the
// day's nine with it.
bool IsAllTrained(const data_MissionInfo& mission) {
    const auto highest = [](data_PriceInfo::Type type) {
        const data_PriceInfo* row = data_PriceInfo::Find(type);
        return row ? int(row->maxLevel) : std::numeric_limits<int>::max();
    };
    const ZO_HunterData& hunter = ZO_PlayerData::hunterData;
    switch (mission.missionType) {
        case data_MissionInfo::Type::Daliy_HunterEnchant:
        case data_MissionInfo::Type::HunterEnchant:
            return std::min({hunter.lvAttack, hunter.lvDefense, hunter.lvHp}) >= highest(data_PriceInfo::Type::Hunter);
        case data_MissionInfo::Type::Daliy_WeaponEnchant:
        case data_MissionInfo::Type::WeaponEnchant:
            return AreAllAt<data_WeaponInfo>(highest(data_PriceInfo::Type::Weapon),
                                             ZO_PlayerData::weaponInventory.weapons, mission.isDaily);
        case data_MissionInfo::Type::Daliy_MonsterEnchant:
        case data_MissionInfo::Type::MonsterEnchant:
            return AreAllAt<data_MonsterInfo>(ZO_GamePlay::GetMonsterExpendLevel(),
                                              ZO_PlayerData::monsterInventory.monsters, mission.isDaily);
        default: return false;
    }
}

}  // namespace

void ZO_MissionController::AddMission(Type mission, int count) {
    if (count == 0) return;
    ZO_PlayerData::AddMissionData(int(mission), count);
    ZO_PlayerData::missionData.AddMission(int(mission), count);
}

void ZO_MissionController::SetMission(Type mission, int value) {
    if (mission != Type::StageClear && mission != Type::TeamLevel) return;
    ZO_MissionData& data = ZO_PlayerData::missionData;
    if (ZO_SeasonMission* reached = data.FindSeasonMission(int(mission)))
        reached->count = value;
    else
        data.AddMission(int(mission), value);
}

void ZO_MissionController::ResetDailyMission() {
    ZO_MissionData& data = ZO_PlayerData::missionData;
    data.dailyMissions.clear();
    for (const data_MissionInfo& mission : Tables().missionInfoList)
        if (mission.isDaily == data_MissionInfo::IsDaily::Daily)
            data.dailyMissions.push_back({.id = int(mission.missionType)});
    data.dayOffset = ServerClock::Today().dayOfYear;
    ZO_PlayerData::reservePacket.mission = ZO_PlayerData::reservePacket.showBusy = true;
    CanvasHub::RaiseGameplayEvent(GameplayEventType::CheckNoticeMission);  // yesterday's are gone
}

int ZO_MissionController::GetMissionCount(Type mission) {
    return ZO_PlayerData::missionData.GetMissionCount(int(mission));
}

ZO_MissionController::Standing ZO_MissionController::StandingOf(const ZO_MissionData& data,
                                                                const data_MissionInfo& mission) {
    const int id = int(mission.missionType);
    if (const ZO_DailyMission* daily = data.FindDaliyMission(id)) {
        const int least = IsAllTrained(mission) ? mission.condition : 0;
        return {std::max(daily->count, least), mission.condition, daily->reward};
    }
    if (const ZO_SeasonMission* season = data.FindSeasonMission(id)) {
        const int target = season->rewardCount + mission.condition;
        if (IsAllTrained(mission)) {  // the last levels count as a whole step, and none follows
            if (season->count > season->rewardCount) return {std::max(season->count, target), target};
            return {season->rewardCount, season->rewardCount, true};
        }
        // Past the world's last stage there is nothing more to clear, and nothing more to have.
        const bool isOver =
            mission.missionType == data_MissionInfo::Type::StageClear && target > ZO_Constants::MAX_STAGE_IN_WORLD;
        return {season->count, target, isOver};
    }
    return {0, mission.condition};
}

static bool IsListed(const data_MissionInfo& mission, MissionKind kind) {
    return mission.isDaily == kind && mission.missionType < data_MissionInfo::Type::Max;
}

std::vector<const data_MissionInfo*> ZO_MissionController::Listed(MissionKind kind) {
    std::vector<const data_MissionInfo*> listed;
    for (const data_MissionInfo& mission : Tables().missionInfoList)
        if (IsListed(mission, kind)) listed.push_back(&mission);
    return listed;
}

bool ZO_MissionController::CanReceiveAnything(const ZO_MissionData& data) {
    return CanReceiveAnything(data, MissionKind::Daily) || CanReceiveAnything(data, MissionKind::Season);
}

bool ZO_MissionController::CanReceiveAnything(const ZO_MissionData& data, MissionKind kind) {
    // Asked after each stage, so it takes no memory.
    return std::ranges::any_of(Tables().missionInfoList, [&](const data_MissionInfo& mission) {
        return IsListed(mission, kind) && StandingOf(data, mission).CanReceive();
    });
}

float ZO_MissionController::Multiple(const data_MissionInfo& mission) {
    const ZO_ClientEventData* event = ZO_GameData::FindEventByType(data_EventInfo::Type::MissionEvent);
    return event && mission.isDaily == MissionKind::Daily ? event->eventData.val : 1;
}

void ZO_MissionController::Init() {
    Reset();
    missionData = ZO_PlayerData::missionData;
}

void ZO_MissionController::Reset() {
    StagingOf::Reset();
    missionData = {};
}

void ZO_MissionController::DoUpdateCompetedMission() {
    const int claimed = int(std::ranges::count(missionData.dailyMissions, true, &ZO_DailyMission::reward));
    for (const Type mission : kMissionsOfMissions) DailyEntry(missionData, int(mission)).count = claimed;
}

bool ZO_MissionController::DoReceive(const data_MissionInfo& mission) {
    const Standing standing = StandingOf(missionData, mission);
    if (!standing.CanReceive()) return false;
    const int id = int(mission.missionType);
    if (ZO_SeasonMission* season = missionData.FindSeasonMission(id))
        *season = {id, standing.count, season->rewardCount + mission.condition};
    else
        DailyEntry(missionData, id) = {id, standing.count, true};
    ++JobFor(jobInfo.completedMissionList, id).count;
    jobInfo.money[mission.rewardType] += double(mission.amount) * Multiple(mission);
    return true;
}

RewardList ZO_MissionController::ReceiveAll() {
    RewardList rewards;
    const auto receive = [&](MissionKind kind) {
        for (const data_MissionInfo* mission : Listed(kind))
            while (DoReceive(*mission))
                AddReward(rewards, {mission->rewardType, 0, std::trunc(mission->amount * Multiple(*mission))});
    };
    // Claims may finish the missions that count them.
    while (CanReceiveAnything(missionData, MissionKind::Daily)) {
        receive(MissionKind::Daily);
        DoUpdateCompetedMission();
    }
    receive(MissionKind::Season);
    return rewards;
}

// Only the claims: the fight has gone on counting behind the screen, and a new day may have begun.
void ZO_MissionController::CarryClaimsInto(ZO_MissionData& section) const {
    for (const ZO_SeasonMission& claimed : missionData.seasonMissions)
        if (ZO_SeasonMission* season = section.FindSeasonMission(claimed.id))
            *season = {claimed.id, std::max(season->count, claimed.rewardCount), claimed.rewardCount};
    if (section.dayOffset != missionData.dayOffset) return;
    for (const ZO_DailyMission& claimed : missionData.dailyMissions) {
        ZO_DailyMission& daily = DailyEntry(section, claimed.id);
        daily.reward = claimed.reward;
        daily.count = std::max(daily.count, claimed.count);
    }
}

void ZO_MissionController::UpdateData() {
    const Money money = jobInfo.money;
    const bool pays = !jobInfo.completedMissionList.empty() && ZO_PlayerData::CanEarn();
    if (pays) CarryClaimsInto(ZO_PlayerData::missionData);
    Reset();
    if (pays) {
        Purse::Pay(money);
        ZO_CloudScript::UpdateWT([](bool success) {
            if (success) ZO_Events::WalletChange("mission");
        });
        ZO_PlayerData::Commit({.mission = true}, ZO_PlayerData::WalletChange::Stays);
    }
    CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinDia);
    CanvasHub::RaiseGameplayEvent(GameplayEventType::CheckNoticeMission);
}
