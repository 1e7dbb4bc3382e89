#include "arena/worldboss/ZO_BattleDataManager.h"

#include "backend/BackendLine.h"
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "engine/platform/Platform.h"
#include "gamedata/DayBook.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "records/WorldBossDamageCalculator.h"
#include "records/ZO_Constants.h"
#include "records/tables/GameData.h"

ZO_BattleDataManager ZO_GamePlay::battleDataManager;

static ZO_WorldBossBattleData& SavedBossDay() { return ZO_PlayerData::battleData.worldBossData; }

static ZO_WorldBossSkillData& HoldBossSkill(ZO_BattleData& record, int id) {
    if (!record.FindSkill(id)) record.AddWorldBossSkill({.id = id});
    return *record.FindSkill(id);
}

static void ForgetBossRanking(const std::string& key) {
    ZO_GameData::leaderboardController.ResetUpdateInfo(key);
    ZO_GameData::ResetRecord(key, false);
}

// ---- the day

// The tables don't pack unless every weekday has one.
const data_WorldBossInfo& ZO_BattleDataManager::TodaysBoss() {
    return *data_WorldBossInfo::Find(ServerClock::Today().weekday);
}

ZO_BattleDataManager::Difficult ZO_BattleDataManager::GetDifficult() {
    const int stage = ZO_PlayerData::gamePlayData.clearStageId;
    if (stage < ZO_Constants::WORLD_BOSS_ENABLE_STAGE) return Difficult::NotAllowed;
    return stage < ZO_Constants::WORLD_BOSS_HARD_MODE_STAGE ? Difficult::Normal : Difficult::Elite;
}

ZO_BattleDataManager::Difficult ZO_BattleDataManager::TodaysDifficult() { return Difficult(SavedBossDay().difficult); }

std::string ZO_BattleDataManager::GetRecordKey() {
    return GetRecordKey(TodaysDifficult() == Difficult::None ? GetDifficult() : TodaysDifficult());
}

std::string ZO_BattleDataManager::GetRecordKey(Difficult difficult) {
    return difficult == Difficult::Elite ? ZO_PlayerData::GetStatisticsKey_WorldBoss_Elite()
                                         : ZO_PlayerData::GetStatisticsKey_WorldBoss_Normal();
}

bool ZO_BattleDataManager::CheckForEmptyData() {
    ZO_WorldBossBattleData& record = SavedBossDay();
    const bool hadNoSlots = record.wb_SelectedSkills.empty();
    if (hadNoSlots) {
        record.dayOffset = ServerClock::Today().dayOfYear;
        record.battleCount = 0;
        record.wb_SelectedSkills = {ZO_Constants::DEFAULT_WORLD_BOSS_SKILL_01,
                                    ZO_Constants::DEFAULT_WORLD_BOSS_SKILL_02,
                                    ZO_Constants::DEFAULT_WORLD_BOSS_SKILL_03};
    }
    // A book from before the first visit has brought one skill already.
    const size_t held = record.wb_SkillData.size();
    for (const data_WorldBossSkillInfo& row : Tables().worldBossSkillInfoList)
        HoldBossSkill(ZO_PlayerData::battleData, row.id);
    if (!hadNoSlots && record.wb_SkillData.size() == held) return false;
    ZO_PlayerData::gamePlayData.SetPlayRecord(ZO_PlayRecord::ActivePlayWorldBoss);
    ZO_PlayerData::reservePacket.battleData = true;  // the fight behind may upload at any time: both go, or neither
    return true;
}

bool ZO_BattleDataManager::CheckEntrance() {
    if (TodaysDifficult() > Difficult::NotAllowed) return false;
    SavedBossDay().difficult = int(GetDifficult());
    return TodaysDifficult() != Difficult::NotAllowed;
}

void ZO_BattleDataManager::ResetBattleCount() {
    ZO_WorldBossBattleData& today = SavedBossDay();
    today.dayOffset = ServerClock::Today().dayOfYear;
    today.battleCount = 0;
    today.difficult = int(GetDifficult());
    ZO_PlayerData::gamePlayData.ClearPlayRecord(ZO_PlayRecord::GotBossBattleBack);
    for (const Difficult difficult : {Difficult::Normal, Difficult::Elite}) {
        ZO_PlayerData::ResetStatistics(GetRecordKey(difficult));
        ForgetBossRanking(GetRecordKey(difficult));
        ZO_GameData::leaderboardController.ForgetMyEntry(GetRecordKey(difficult));
    }
    ZO_PlayerData::reservePacket.battleData = true;
}

// ---- a battle

struct BegunBattle {
    Ticks time = 0;
    std::string ranking;
    double price = 0;

    void GiveBack() const {
        int& count = SavedBossDay().battleCount;
        count = std::max(0, count - 1);
        Purse::Add(ItemType::Diamond, price);
    }
};
static BegunBattle lastBattle;  // until its score is known

Ticks ZO_BattleDataManager::LastEntrance() {
    return (ServerClock::Now() / kTicksPerDay + 1) * kTicksPerDay - 5 * kTicksPerMinute;
}

ZO_BattleDataManager::Refusal ZO_BattleDataManager::CheckBattle(Difficult chosen) {
    const Calendar now = ServerClock::Today();
    if (SavedBossDay().dayOffset != now.dayOfYear) return Refusal::NewDay;
    if (ServerClock::Now() >= LastEntrance() || (now.hour == 0 && now.minute < 30)) return Refusal::RanksAreCounted;
    if (GetDifficult() == Difficult::NotAllowed) return Refusal::StageTooLow;
    if (SavedBossDay().battleCount >= Tables().constData.maxWorldBossBattleCount) return Refusal::NoBattleLeft;
    return chosen == TodaysDifficult() ? Refusal::None : Refusal::OtherDifficulty;
}

bool ZO_BattleDataManager::HasFought() {
    return SavedBossDay().battleCount > 0 ||
           ZO_PlayerData::gamePlayData.CheckPlayRecord(ZO_PlayRecord::GotBossBattleBack);
}

bool ZO_BattleDataManager::IsPayment() {
    return SavedBossDay().battleCount >= Tables().constData.defaultWorldBossBattleCount;
}

bool ZO_BattleDataManager::IsFreeBattleWaiting() {
    return !IsPayment() && CheckBattle(TodaysDifficult()) == Refusal::None;
}

bool ZO_BattleDataManager::GoBattle() {
    if (CheckBattle(TodaysDifficult()) != Refusal::None) return false;
    const double price = IsPayment() ? Tables().constData.WORLD_BOSS_PRICE : 0;
    if (price > 0) {
        if (BackendLine::FreeToSpend(ItemType::Diamond) < price) return false;
        Purse::Spend(ItemType::Diamond, price);
        ZO_CloudScript::UpdateWT();
    }
    // A sign-in just after midnight has read yesterday's score, which the day's first battle need not beat.
    if (!HasFought()) ZO_PlayerData::ResetStatistics(GetRecordKey());
    ++SavedBossDay().battleCount;
    ZO_PlayerData::reservePacket.battleData = true;  // the battle goes with its price
    lastBattle = {ServerClock::Now(), GetRecordKey(), price};
    BackendLine::ForeseeGain([battle = lastBattle] { battle.GiveBack(); });
    return true;
}

void ZO_BattleDataManager::KeepScore(double damage) {
    if (lastBattle.time == 0 || ZO_PlayerData::isGM) return;
    ZO_CloudScript::ForeseeScore(
        lastBattle.ranking, WorldBossDamageCalculator::GetStaticsValue(damage), lastBattle.time, [battle = lastBattle] {
            // One a day: else whoever ends the game would undo each battle that goes badly.
            constexpr auto kIsBack = ZO_PlayRecord::GotBossBattleBack;
            ZO_MainStoryPlayData& progress = ZO_PlayerData::gamePlayData;
            if (progress.CheckPlayRecord(kIsBack)) return;
            const bool isTodays = battle.time / kTicksPerDay == ServerClock::Now() / kTicksPerDay;
            if (isTodays) progress.SetPlayRecord(kIsBack);
            battle.GiveBack();
        });
}

void ZO_BattleDataManager::EndBattle() {
    lastBattle = {};
    ZO_CloudScript::ForgetForeseenScore();
}

bool ZO_BattleDataManager::PostScore(double damage, std::function<void()> onPosted) {
    const BegunBattle battle = lastBattle;
    EndBattle();
    const int64_t day = battle.time / kTicksPerDay;
    DayBook::TakeBattleFrom(day);
    const std::string key = GetRecordKey();
    const int packed = WorldBossDamageCalculator::GetStaticsValue(damage);
    if (ZO_PlayerData::isGM) return false;
    // A laptop has slept in the midst of it: the score belongs to the day whose battle it was.
    if (day != 0 && day < ServerClock::Now() / kTicksPerDay) {
        ZO_CloudScript::UpdateUserStatistics(
            battle.ranking, packed, [](CallEnd) {}, battle.time);
        return false;
    }
    if (packed <= ZO_PlayerData::GetStatistics(key)) return false;
    ForgetBossRanking(key);
    ZO_PlayerData::UpdateWorldBossRecord(packed, key, std::move(onPosted));
    return true;
}

// ---- the lobby's working copy

void ZO_BattleDataManager::Init() {
    jobInfo = {};
    _localBattleData = ZO_PlayerData::battleData;
}

bool ZO_BattleDataManager::DoEnchantSkill(int skillId) {
    if (!ZO_PlayerData::CheckLoginTracket()) return false;
    ZO_WorldBossSkillData* skill = _localBattleData.FindSkill(skillId);
    const data_WorldBossSkillInfo* row = data_WorldBossSkillInfo::FindById(skillId);
    if (!skill || !row || skill->parts < row->price || skill->lv >= row->maxLevel) return false;
    skill->parts -= row->price;
    ++skill->lv;
    ++JobFor(jobInfo.enchantSkillJobList, skillId).count;
    return true;
}

bool ZO_BattleDataManager::DoChangeSkillSet(const std::vector<int>& ids) {
    const auto fits = [&](int id) { return data_WorldBossSkillInfo::FindById(id) && std::ranges::count(ids, id) == 1; };
    if (ids.size() != kSlots || !std::ranges::all_of(ids, fits)) return false;
    _localBattleData.worldBossData.wb_SelectedSkills = ids;
    return true;
}

// ---- the skill books of the shop

std::vector<int> ZO_BattleDataManager::AvailableWorldBossSkills() {
    std::vector<int> ids;
    for (const data_WorldBossSkillInfo& row : Tables().worldBossSkillInfoList) {
        const ZO_WorldBossSkillData* held = ZO_PlayerData::battleData.FindSkill(row.id);
        if (!held || held->lv + held->parts < row.maxLevel) ids.push_back(row.id);
    }
    return ids;
}

int ZO_BattleDataManager::GetNewWorldBossSkill() {
    const data_PriceInfo* price = data_PriceInfo::Find(data_PriceInfo::Type::WorldBossSkill);
    const std::vector<int> ids = AvailableWorldBossSkills();
    if (!price || Purse::Owned(ItemType::WorldBossCoin) < price->basePrice || ids.empty()) return 0;
    return ids[Platform::Get().random.Int(0, int(ids.size()))];
}

void ZO_BattleDataManager::DoPurchaseWorldBossSkill(int skillId) {
    ++HoldBossSkill(ZO_PlayerData::battleData, skillId).parts;
}

void ZO_BattleDataManager::ShowInLobby(int skillId) { ++HoldBossSkill(_localBattleData, skillId).parts; }
