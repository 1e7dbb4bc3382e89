#pragma once
#include "backend/Staging.h"
#include "records/saved/ZO_HunterData.h"
#include "records/tables/Hunter.h"

// Stages what the hunter screen sells: stat levels for gold, skills for hunter coins, super skills for weapon essence.
// Battles never see the working copy, so a level fights only once it is paid. Every Do… answers whether it was staged.
class Zo_HunterUpgradeManager : public StagingOf<HunterJobs> {
public:
    ZO_HunterData localHunterData;  // the working copy

    void Init();  // when the screen is shown
    void Reset() override;
    int PrevCostumeID() const { return _prevCostumeID; }  // the look that was worn then

    bool DoEnchantHunterAttack(int amount) {
        return EnchantStat(localHunterData.lvAttack, jobInfo.attackCount, amount);
    }
    bool DoEnchantHunterDefense(int amount) {
        return EnchantStat(localHunterData.lvDefense, jobInfo.defenseCount, amount);
    }
    bool DoEnchantHunterHp(int amount) { return EnchantStat(localHunterData.lvHp, jobInfo.hpCount, amount); }
    bool DoEnchantSkill(int skillId, int amount);

    // Whether the skill that this one builds on is high enough.
    bool IsUnlocked(const data_SkillInfo& skill) const;
    // Hunter coins for many levels of a skill lie idle. The first levels are the tutorial's and the guide's to ask for.
    static bool AreSkillsWaiting(const ZO_HunterData& hunter);

    // data_PriceInfo::kNotForSale for a purchase that would end above the highest level.
    static double GetHunterSpecEnchantPrice(int curLevel, int amount);
    static double GetHunterSkillEnchantPrice(int skillId, int curLevel, int amount);
    static ItemType CurrencyOf(const data_SkillInfo& skill) {
        return skill.isSuper ? ItemType::WeaponEssence : ItemType::HunterCoin;
    }

private:
    bool EnchantStat(int& level, int& count, int amount);

    int _prevCostumeID = 0;
};

namespace ZO_GamePlay {
extern Zo_HunterUpgradeManager hunterUpgradeManager;
}
