#include "hunter/training/HunterStrength.h"

#include "battle/buffs/ZO_BuffManager.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GamePlay.h"
#include "hunter/training/Zo_HunterUpgradeManager.h"

namespace {

// Where everything about one row is found.
struct TrainedStat {
    PassiveType passive;
    const char* description;
    GameplayEventType event;
    bool (Zo_HunterUpgradeManager::*enchant)(int);
    int ZO_HunterData::*level;
    double ZO_MonsterLevelData::*points;
    float ZO_Buff_HunterSkill::*fromSkills;
    float ZO_Spec_Battle::*bonus;
    float ZO_Spec_Battle::*blessing;
    float ZO_Spec_Battle::*eventFactor = nullptr;
};

constexpr TrainedStat kTrainedStats[] = {
    {PassiveType::Hunter_AttackPower, "Skill/str_DescHunterAtackPower", GameplayEventType::EnchantHunterStatAtk,
     &Zo_HunterUpgradeManager::DoEnchantHunterAttack, &ZO_HunterData::lvAttack, &ZO_MonsterLevelData::attackPoint,
     &ZO_Buff_HunterSkill::attackPower, &ZO_Spec_Battle::attackPower, &ZO_Spec_Battle::soul_AttackPower,
     &ZO_Spec_Battle::event_AttackPower},
    {PassiveType::Hunter_Defense, "Skill/str_DescHunterDefense", GameplayEventType::EnchantHunterStatDef,
     &Zo_HunterUpgradeManager::DoEnchantHunterDefense, &ZO_HunterData::lvDefense, &ZO_MonsterLevelData::defensePoint,
     &ZO_Buff_HunterSkill::defense, &ZO_Spec_Battle::defense, &ZO_Spec_Battle::soul_Defense},
    {PassiveType::Hunter_Hp, "Skill/str_DescHunterHp", GameplayEventType::EnchantHunterStatHp,
     &Zo_HunterUpgradeManager::DoEnchantHunterHp, &ZO_HunterData::lvHp, &ZO_MonsterLevelData::hpPoint,
     &ZO_Buff_HunterSkill::hp, &ZO_Spec_Battle::hp, &ZO_Spec_Battle::soul_Hp},
};

// What the hunter will fight with once the visit is paid: the battle's spec, but with the staged skills.
HunterStrengthListItem::Preview PreviewOfStat(const TrainedStat& stat) {
    const ZO_Spec_Battle& spec = ZO_BuffManager::specHunterBattle;
    ZO_HunterData hunter = ZO_GamePlay::hunterUpgradeManager.localHunterData;
    const float staged =
        ZO_BuffManager::SkillBuffOf(hunter).*stat.fromSkills - ZO_BuffManager::bufHunterSkill.*stat.fromSkills;

    HunterStrengthListItem::Preview preview{stat.passive, stat.description, hunter.*stat.level};
    preview.bonus = spec.*stat.bonus + staged;
    preview.factor = spec.*stat.blessing * (stat.eventFactor ? spec.*stat.eventFactor : 1);
    const double times = (1 + double(preview.bonus)) * preview.factor;
    preview.value = ZO_GamePlay::GetHunterLevelData(hunter).*stat.points * times;
    ++(hunter.*stat.level);
    preview.next = ZO_GamePlay::GetHunterLevelData(hunter).*stat.points * times;
    return preview;
}

}  // namespace

void HunterStrength::DoShow(std::function<void()> onNeedUpdate) {
    _onNeedUpdate = std::move(onNeedUpdate);
    for (size_t row = 0; row < StrengthListItems.size(); ++row)
        StrengthListItems[row]->onUpgrade = [this, row](int amount) { return DoEnchant(row, amount); };
    UpdateData();
}

void HunterStrength::UpdateData() {
    for (size_t row = 0; row < StrengthListItems.size(); ++row)
        StrengthListItems[row]->UpdateData(PreviewOfStat(kTrainedStats[row]));
}

bool HunterStrength::DoEnchant(size_t row, int amount) {
    const TrainedStat& stat = kTrainedStats[row];
    if (!(ZO_GamePlay::hunterUpgradeManager.*stat.enchant)(amount)) return false;
    _onNeedUpdate();
    CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinGold);
    UpdateData();
    TutorialHub::RaiseGameplayEvent(stat.event);
    return true;
}
