#pragma once
#include "backend/Staging.h"
#include "records/saved/ZO_MonsterInventory.h"
#include "records/tables/Prices.h"

// The four things that a monster can learn to do better.
ENUM(MonsterSkillType, Penetration, CrowdControl, SkillFirst, SkillSecond)

// Stages what the monster screen does to monsters; see Staging. Every action is for the monster that UpdateData has
// selected, and answers whether it was staged. Init and Reset drop what has not been committed.
class Zo_MonsterUpgradeManager : public StagingOf<MonsterJobs> {
public:
    using Rating = data_MonsterInfo::Rating;

    void Init();  // a fresh working copy
    void Reset() override;

    void UpdateData(const data_MonsterInfo& monsterInfo) { _monsterInfo = &monsterInfo; }
    const data_MonsterInfo* Selected() const { return _monsterInfo; }

    // The working copy. A merge may move its records: keep ids.
    const std::vector<ZO_MonsterData>& monsters() const { return _monsterInventory.monsters; }
    const ZO_MonsterData* GetMonsterData(int monsterId) const { return _monsterInventory.GetMonster(monsterId); }
    int GetCurrentLevel(const data_MonsterInfo& monsterInfo) const;  // both 0 when it is not owned
    int GetCurrentPoten(const data_MonsterInfo& monsterInfo) const;

    bool DoEnchant(int amount);
    bool DoSkill(MonsterSkillType skill, int amount);
    bool DoPenetration(int amount) { return DoSkill(MonsterSkillType::Penetration, amount); }
    bool DoSkillEnchant(int amount) { return DoSkill(MonsterSkillType::SkillFirst, amount); }
    bool DoSecondSkillEnchant(int amount) { return DoSkill(MonsterSkillType::SkillSecond, amount); }
    bool DoCCEnchant(int amount) { return DoSkill(MonsterSkillType::CrowdControl, amount); }
    bool DoImprove(int count);        // spare copies, whole tens; every ten make one of the next monster
    bool DoPoten();                   // one step
    bool DoDecomposition(int count);  // spare copies into essence

    static bool HasSkill(MonsterSkillType skill, const data_MonsterInfo& monsterInfo);
    static int GetSkillLevel(MonsterSkillType skill, const ZO_MonsterData& monster);
    static bool CanDecompose(const data_MonsterInfo& monsterInfo) { return monsterInfo.rating == Rating::SS; }

    // ---- prices; data_PriceInfo::kNotForSale for what can't be had

    struct Cost {
        ItemType item = ItemType::None;
        double price = data_PriceInfo::kNotForSale;
    };
    // Monster stones; for a U monster then powder, and the crystals of its tribe.
    static std::vector<Cost> GetEnchantCosts(const data_MonsterInfo& monsterInfo, int curLevel, int amount);
    static double GetMonsterEnchantPrice(Rating monsterRating, int curLevel, int amount, bool isExpended);
    static double GetMonsterUgradePrice(data_PriceInfo::Type type, int curLevel, int amount, bool isExpended);
    // The level at which training stops for now: the laboratory's levels come after the usual ones.
    static int GetLevelCap(int curLevel);

    static Cost GetMonsterPenetrationPrice(Rating monsterRating, int curLevel);
    static Cost GetSkillEnchantPrice(Rating monsterRating, int curLevel);
    static Cost GetSecondSkillEnchantPrice(Rating monsterRating, int curLevel);
    static Cost GetMonsterCCEnchantPrice(Rating monsterRating, int curLevel);

    // A skill stops at the top of its band until the monster's own level, without potential, has reached the next
    // grade.
    struct SkillStep {
        Cost cost;
        int requiredGrade = 0;  // 0: nothing holds it back
    };
    static SkillStep NextSkillStep(MonsterSkillType skill, const data_MonsterInfo& monsterInfo,
                                   const ZO_MonsterData& monster);

private:
    ZO_MonsterData* BeginAction();  // the selected monster's record; none when there is nothing to act on
    void Spend(const Cost& cost);

    ZO_MonsterInventory _monsterInventory;
    const data_MonsterInfo* _monsterInfo = nullptr;
};

namespace ZO_GamePlay {
extern Zo_MonsterUpgradeManager monsterUpgradeManager;
}
