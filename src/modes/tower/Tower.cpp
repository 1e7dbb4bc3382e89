#include "modes/tower/Tower.h"

#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/DayBook.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GamePlay.h"
#include "ui/widgets/RegionWindow.h"

namespace Tower {

using RewardData = data_TribeTowerRewardInfo::RewardData;
constexpr int kTopFloor = ZO_Constants::MAX_FLOOR_IN_TRIBE;

// ---- the season

ZO_TribeTowerData& Record() { return ZO_PlayerData::battleData.tribeTowerData; }
const data_TribeTowerInfo* OfThisWeek() { return data_TribeTowerInfo::Find(ServerClock::Today().isoWeek); }
bool IsSeasonOver() { return Record().week != ServerClock::Today().isoWeek; }

// The story's backgrounds are numbered like its regions, from 1.
std::string RegionOf(const data_TribeTowerInfo& tower) {
    const int number = std::atoi(tower.bgName.c_str() + tower.bgName.rfind('_') + 1);
    const data_LandInfo* region = data_LandInfo::Find(number - 1, data_LandInfo::type::Region);
    return region ? RegionWindow::PicturesOf(region->tileAlias) : "BossStage";
}

bool StartSeasonIfDue() {
    if (IsSeasonOver()) DayBook::TakeUpToday();  // a clock that was ahead may have begun it already
    if (!IsSeasonOver()) return false;
    Record().Reset(ServerClock::Today().isoWeek);
    return true;
}

bool IsNew() { return IsOpen() && (IsSeasonOver() || !Record().play); }

// ---- before the climb

bool IsOpen() { return ZO_PlayerData::gamePlayData.clearStageId >= kOpensAt; }
bool IsAtTop() { return Record().floor >= kTopFloor; }
int NextFloor() { return std::min(Record().floor + 1, kTopFloor); }

// Sixty waves without a rest wear down a team that wins five of the same ones in the story: docs/tables.md. Later on, a
// level asks for no more than what its enemies gain on those of the one before. Past a certain stage, the story's gain
// so little that a team is no stronger for it until it has won five times as many.
int RecommendedStage(int level) {
    constexpr int kEnemiesFallBehind = 10000;
    const int stage = std::min(2600 + 640 * level, 4000 + 340 * level);
    return stage + 4 * std::max(0, stage - kEnemiesFallBehind);
}

int RecommendedLevel() {
    const data_TribeTowerInfo* tower = OfThisWeek();
    const int stage = ZO_PlayerData::gamePlayData.clearStageId;
    int level = 1;
    while (tower && level < tower->maxLevel && RecommendedStage(level + 1) <= stage) ++level;
    return level;
}

bool IsTooHard() { return Record().level > RecommendedLevel(); }

bool SetLevel(int level) {
    const data_TribeTowerInfo* tower = OfThisWeek();
    if (Record().play || !tower || level < 1 || level > tower->maxLevel) return false;
    Record().level = level;
    return true;
}

bool ToggleMember(int monsterId) {
    ZO_TribeTowerData& record = Record();
    if (record.IsInDeck(monsterId))
        record.RemoveList(monsterId);
    else if (record.mList.size() < kPartySize)
        record.AddList(monsterId);
    else
        return false;
    return true;
}

bool Enter() {
    if (!IsOpen() || IsAtTop() || IsSeasonOver()) return false;
    Record().play = true;
    return true;
}

// ---- a floor

int BattlePower(int floor, int level) { return floor * 14 + level * 340; }

WavePlan BuildWaveData(int floor) {
    WavePlan plan{.maxWave = kWavesOfFloor, .battlePower = BattlePower(floor, Record().level), .nextWaveDelay = 0.3f};
    const data_TribeTowerInfo* tower = OfThisWeek();
    if (!tower) return plan;
    if (const data_StageData* stage = data_StageData::Find(floor - 1)) plan.AddWaves(*stage, tower->tribeType);
    if (const data_tribeBossInfo* bosses = data_tribeBossInfo::Find(floor))
        plan.SetBosses(tower->tribeType, bosses->boss1, bosses->boss2);
    return plan;
}

static RewardData Calculate(int floor, bool useClearTicket, int count) {
    return data_TribeTowerRewardInfo::CalculateReward(useClearTicket, Record().level, floor, count);
}

RewardList RewardsOf(int floor, bool useClearTicket) {
    const RewardData reward = Calculate(floor, useClearTicket, 1);
    return WithoutEmpty({{ItemType::Diamond, 0, reward.da},
                         {ItemType::PotenStone, 0, reward.psw},
                         {ItemType::PetDragonCandy, 0, reward.pc}});
}

Granted ClearFloor(int floor) {
    if (floor != Record().floor + 1 || !ZO_PlayerData::CanEarn()) return {};
    Record().floor = floor;
    GuideMissionHub::RaiseGameplayEvent(GameplayEventType::DoneTribeTower);  // the season may end before the story
    ZO_GamePlay::RequestTribeTowerReward(Calculate(floor, false, 1));
    return RewardsOf(floor, false);
}

int Tickets() { return int(Purse::Owned(ItemType::TribeTowerTicket)); }
bool CanSweep(int floor) { return IsOpen() && floor >= 1 && floor <= Record().floor; }

Granted Sweep(int floor, int count) {
    if (count < 1 || !CanSweep(floor) || !ZO_PlayerData::CheckLoginTracket()) return {};
    if (!Purse::Spend(ItemType::TribeTowerTicket, count)) return {};
    const RewardData reward = Calculate(floor, true, count);
    ZO_GamePlay::RequestTribeTowerReward(reward);
    return WithoutEmpty({{ItemType::PetDragonCandy, 0, reward.pc}, {ItemType::PotenStone, 0, reward.psw}});
}

}  // namespace Tower
