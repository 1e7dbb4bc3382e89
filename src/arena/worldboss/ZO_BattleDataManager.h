#pragma once
#include <vector>

// The player's days at the world boss.
class ZO_BattleDataManager {
public:
    enum class Difficult { None, NotAllowed, Normal, Elite };
    static Difficult GetDifficult();  // by how far the story has come

    static void ResetBattleCount();  // a new day; whoever calls it uploads

    // ---- the skill books of the shop

    static bool CanPurchaseWorldBossSkill() { return !AvailableWorldBossSkills().empty(); }
    static int GetNewWorldBossSkill();                  // at random; 0 without the coins, or when no book would count
    static void DoPurchaseWorldBossSkill(int skillId);  // gives the book and saves; the caller has paid

private:
    static std::vector<int> AvailableWorldBossSkills();  // whose level and books don't reach the highest level yet
};
