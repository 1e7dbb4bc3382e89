#pragma once
#include "backend/Jobs.h"
#include "records/saved/ZO_BattleData.h"
#include "records/tables/SideModes.h"

// The player's days at the world boss, and the skills against it.
//
// What is static works on the saved record. The lobby changes skills and slots on a working copy, from Init until its
// close callback hands them to ZO_PlayerData::UpgradeWorldBoss.
class ZO_BattleDataManager {
public:
    using Difficult = data_WorldBossInfo::Difficult;
    static constexpr size_t kSlots = 3;

    // ---- the day

    static const data_WorldBossInfo& TodaysBoss();
    static Difficult GetDifficult();  // by how far the story has come
    static Difficult TodaysDifficult();
    static std::string GetRecordKey();  // today's ranking
    static std::string GetRecordKey(Difficult difficult);

    // Both answer whether they have changed the record.
    static bool CheckForEmptyData();  // a first visit: the slots, and every skill at level 1
    static bool CheckEntrance();      // fixes the difficulty for the rest of the day
    static void ResetBattleCount();   // a new day; whoever calls it uploads

    // ---- a battle

    enum class Refusal { None, NewDay, RanksAreCounted, StageTooLow, NoBattleLeft, OtherDifficulty };
    static Refusal CheckBattle(Difficult chosen);
    static Ticks LastEntrance();  // today's: the ranks are counted around midnight
    static bool HasFought();      // today, so that the known score is today's
    static bool IsPayment();      // the next battle costs diamonds
    static bool IsFreeBattleWaiting();
    // Pays and counts it, or does neither. The lobby's commit saves the count. Both are undone should the game end in
    // the midst of the battle: once a day, or before any damage is kept.
    static bool GoBattle();
    // The damage so far: from then on, it counts should the game end then.
    static void KeepScore(double damage);
    static void EndBattle();  // what was kept so is forgotten
    // Sends the damage when it is today's best, and answers whether it does. Only then `onPosted` follows, also after a
    // failure. What belongs to an earlier day is sent, too.
    static bool PostScore(double damage, std::function<void()> onPosted);

    // ---- the lobby's working copy

    struct JobInfo {
        JobList enchantSkillJobList;
    };
    JobInfo jobInfo;

    void Init();
    const ZO_BattleData& battleData() const { return _localBattleData; }
    const ZO_WorldBossSkillData* GetSkillData(int id) const { return _localBattleData.FindSkill(id); }
    bool DoEnchantSkill(int skillId);                    // one level for its books
    bool DoChangeSkillSet(const std::vector<int>& ids);  // three different skills

    // ---- the skill books of the shop

    static bool CanPurchaseWorldBossSkill() { return !AvailableWorldBossSkills().empty(); }
    static int GetNewWorldBossSkill();                  // at random; 0 without the coins, or when no book would count
    static void DoPurchaseWorldBossSkill(int skillId);  // gives the book, in the record alone
    void ShowInLobby(int skillId);                      // that book: the shop may lie on the open lobby

private:
    static std::vector<int> AvailableWorldBossSkills();  // whose level and books don't reach the highest level yet

    ZO_BattleData _localBattleData;
};

namespace ZO_GamePlay {
extern ZO_BattleDataManager battleDataManager;
}
