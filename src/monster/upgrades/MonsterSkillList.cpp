/*
 * Lists the skills that a monster has, in a fixed order, and reports clicks with the skill's type.
 * Build decides between a refresh and a full reload.
 */
#include "monster/upgrades/MonsterSkillList.h"

#include "monster/upgrades/MonsterSkillListItem.h"

void MonsterSkillList::Build(const data_MonsterInfo& monsterInfo) {
    // Stores the new row and compares it with the old by address, so the same row leads to a
    // refresh that keeps _rows.
    if (std::exchange(_monsterInfo, &monsterInfo) == &monsterInfo) {
        Refresh();
        return;
    }
    using enum MonsterSkillType;
    _rows = {Penetration, SkillFirst, CrowdControl, SkillSecond};
    std::erase_if(_rows,
                  [&](MonsterSkillType skill) { return !Zo_MonsterUpgradeManager::HasSkill(skill, monsterInfo); });
    SetSource(this);
    Reload();
}

float MonsterSkillList::GetCellViewSize(ListView&, int dataIndex) {
    return _rows[dataIndex] == MonsterSkillType::SkillSecond ? HEIGHT_SIZE_SECOND_SKILL : HEIGHT_SIZE_NORMAL;
}

ListCell* MonsterSkillList::GetCellView(ListView&, int dataIndex, int) {
    auto* cell = GetCell<MonsterSkillListItem>("MonsterSkillListItem");
    cell->onEnchntCallback = [this](MonsterSkillType type) { onCellClicked(type); };
    cell->UpdateData(_rows[dataIndex], *_monsterInfo);
    return cell;
}
