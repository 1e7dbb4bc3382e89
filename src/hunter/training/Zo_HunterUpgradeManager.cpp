/*
 * Prices and stages purchases without touching the saved record. An accepted purchase is booked in
 * three places: the cost in jobInfo.money, the count in jobInfo and the new level in
 * localHunterData. They must move together, because the next price starts from the raised level
 * while the commit is given jobInfo. A refused purchase leaves all three as they were, and Reset
 * starts them afresh from the saved hunter.
 */
#include "hunter/training/Zo_HunterUpgradeManager.h"

#include <cmath>

#include "backend/ZO_PlayerData.h"
#include "records/tables/GameData.h"
#include "records/tables/Prices.h"

Zo_HunterUpgradeManager ZO_GamePlay::hunterUpgradeManager;

namespace {

// A passive that is not listed gets the attack speed curve without any warning, so a new skill
// with a curve of its own needs a case here.
data_PriceInfo::Type HunterSkillCurve(PassiveType passive) {
    using enum data_PriceInfo::Type;
    switch (passive) {
        case PassiveType::Skill_Penetration: return SkillPenetration;
        case PassiveType::Skill_Arousal: return SkillArousal;
        case PassiveType::Skill_Skill01Damage: return SkillSkill01Damage;
        case PassiveType::Skill_DragonBreath: return SkillDragonBreath;
        case PassiveType::Skill_CriticalDamage: return SkillCriticalDamage;
        case PassiveType::Skill_Meditation: return SkillMeditation;
        case PassiveType::Skill_Strength: return SkillStrength;
        case PassiveType::Skill_Immortal: return SkillImmortal;
        case PassiveType::Skill_Faith: return SkillFaith;
        case PassiveType::Skill_Radiance: return SkillRadiance;
        default: return SkillAttackSpeed;
    }
}

}  // namespace

void Zo_HunterUpgradeManager::Init() {
    Reset();
    // Read after Reset, which has just copied the saved hunter. Reset itself leaves this id alone,
    // so it keeps the costume from the start of the visit.
    _prevCostumeID = localHunterData.selectedCostumeID;
}

void Zo_HunterUpgradeManager::Reset() {
    jobInfo = {};
    localHunterData = ZO_PlayerData::hunterData;
}

// Both references are changed in place: level lies in the working copy, count in jobInfo. Buying
// 10 at level 40 leaves level 50, a count higher by 10, and the gold entry lower by the price of
// those ten levels.
bool Zo_HunterUpgradeManager::EnchantStat(int& level, int& count, int amount) {
    ZO_PlayerData::TellIfItWaits();
    const double price = GetHunterSpecEnchantPrice(level, amount);
    if (amount < 1 || !CanPay(ItemType::Gold, price)) return false;
    jobInfo.money[ItemType::Gold] -= price;
    count += amount;
    level += amount;
    return true;
}

bool Zo_HunterUpgradeManager::DoEnchantSkill(int skillId, int amount) {
    ZO_PlayerData::TellIfItWaits();
    const data_SkillInfo* skill = data_SkillInfo::FindById(skillId);
    if (amount < 1 || !skill || !IsUnlocked(*skill)) return false;
    // The price starts from the staged level, so a second purchase on the same visit costs what
    // the higher levels cost.
    const double price = GetHunterSkillEnchantPrice(skillId, localHunterData.GetSkillLevel(skillId), amount);
    if (!CanPay(CurrencyOf(*skill), price)) return false;

    jobInfo.money[CurrencyOf(*skill)] -= price;
    JobFor(jobInfo.enchantSkillJobList, skillId).count += amount;
    // A skill that was never trained has no record yet. It must be added first, or the next line
    // would follow a null pointer.
    if (!localHunterData.GetSkillData(skillId)) localHunterData.skillDataList.push_back({skillId});
    localHunterData.GetSkillData(skillId)->level += amount;
    return true;
}

bool Zo_HunterUpgradeManager::IsUnlocked(const data_SkillInfo& skill) const {
    const ZO_SkillData* before = localHunterData.GetSkillData(skill.conditionId);
    // A skill without a record counts as level 1, so a condition of 1 is met from the start. The
    // level comes from the working copy, so levels staged on this visit can unlock the next skill
    // at once.
    return (before ? before->level : 1) >= skill.condition;
}

bool Zo_HunterUpgradeManager::AreSkillsWaiting(const ZO_HunterData& hunter) {
    constexpr int kFirst = 10;
    constexpr int kMany = 30;  // waves bring the coins for ten within minutes
    // One skill is enough. At level 9 it is passed over however many coins there are; at level 10
    // it counts once 30 more levels can be paid. Super skills are left out.
    return std::ranges::any_of(Tables().skillInfoList, [&](const data_SkillInfo& skill) {
        const int level = hunter.GetSkillLevel(skill.id);
        return level >= kFirst && !skill.isSuper &&
               CanPay(CurrencyOf(skill), GetHunterSkillEnchantPrice(skill.id, level, kMany));
    });
}

double Zo_HunterUpgradeManager::GetHunterSpecEnchantPrice(int curLevel, int amount) {
    const data_PriceInfo* curve = data_PriceInfo::Find(data_PriceInfo::Type::Hunter);
    return curve ? curve->SumPrice(curLevel, amount) : data_PriceInfo::kNotForSale;
}

double Zo_HunterUpgradeManager::GetHunterSkillEnchantPrice(int skillId, int curLevel, int amount) {
    const data_SkillInfo* skill = data_SkillInfo::FindById(skillId);
    const data_PriceInfo* curve = skill ? data_PriceInfo::Find(HunterSkillCurve(skill->passive)) : nullptr;
    // A curve is looked up only for a known skill, so skill is not null once the first test has
    // passed. With a maxLevel of 100, ten levels from 90 are sold, but ten from 95 would end at
    // 105 and are not.
    if (!curve || skill->maxLevel < curLevel + amount) return data_PriceInfo::kNotForSale;
    const double price = curve->SumPrice(curLevel, amount);
    // Essence may be spent to the last one, and a fraction on top of that would make the commit refuse the visit.
    return skill->isSuper ? std::floor(price) : price;
}
