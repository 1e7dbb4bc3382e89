/*
 * Builds the list of skills and hands upgrades on to the upgrade manager. Init names the skill at
 * which the next DoShow opens. The cards ask for levels through DoEnchantSkill, and its answer
 * tells them whether they got them.
 */
#include "hunter/training/HunterSkill.h"

#include "foundation/app/GameplayEventHub.h"
#include "hunter/training/HunterSkillListItem.h"
#include "hunter/training/Zo_HunterUpgradeManager.h"
#include "records/tables/GameData.h"

void HunterSkill::Init(int skillId) {
    _firstSkillId = skillId;
    _isFirstBuild = true;
}

void HunterSkill::DoShow(std::function<void()> onNeedUpdate) {
    _onNeedUpdate = std::move(onNeedUpdate);
    Entries skills;
    for (const data_SkillInfo& skill : Tables().skillInfoList) skills.push_back(skill.id);
    // Stable, so both groups keep the order of the table: of 1, 2, 3, 4 with 4 an unlocked super
    // skill, the list becomes 4, 1, 2, 3.
    std::ranges::stable_partition(skills, [](int id) {
        const data_SkillInfo& skill = *data_SkillInfo::FindById(id);
        return skill.isSuper && ZO_GamePlay::hunterUpgradeManager.IsUnlocked(skill);
    });
    // An id without a record gives way to the first skill of the sorted list, so this has to
    // follow the partition.
    if (!data_SkillInfo::FindById(_firstSkillId) && !skills.empty()) _firstSkillId = skills.front();

    Show<HunterSkillListItem>(skills, [this](HunterSkillListItem& cell, int id) {
        cell.onCellClicked = [this](int skillId, int amount) { return DoEnchantSkill(skillId, amount); };
        cell.UpdateData(id);
        // The tutorial points at the first object of this name.
        cell._button->GetObject().name = id == _firstSkillId ? "ButtonSkill" : "Skill" + std::to_string(id);
    });
    // Reads and clears the flag in one step, so the list jumps once for each Init and not at every
    // show.
    if (!std::exchange(_isFirstBuild, false)) return;
    Jump(int(std::ranges::find(skills, _firstSkillId) - skills.begin()), {.viewOffset = 0.35f});
}

bool HunterSkill::DoEnchantSkill(int skillId, int amount) {
    // When the manager refuses, nothing is raised or refreshed, and the card learns of it by the
    // false.
    if (!ZO_GamePlay::hunterUpgradeManager.DoEnchantSkill(skillId, amount)) return false;
    _onNeedUpdate();
    CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinHunterCoin);
    CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinWeaponEssence);
    Refresh();
    return true;
}
