#include "monster/upgrades/MonsterSkillList.h"

#include "monster/upgrades/MonsterSkillListItem.h"

void MonsterSkillList::Build(const data_MonsterInfo& monsterInfo) {
    if (std::exchange(_monsterInfo, &monsterInfo) == &monsterInfo) {
        Refresh();
        return;
    }
    _rows = {MonsterSkillType::Penetration};
    if (monsterInfo.skillEffect != data_MonsterInfo::SkillEffect::No) _rows.push_back(MonsterSkillType::SkillFirst);
    if (monsterInfo.attackAttribe != data_MonsterInfo::AttackAttribue::Normal)
        _rows.push_back(MonsterSkillType::CrowdControl);
    if (monsterInfo.skillEffectSecond != data_MonsterInfo::SkillEffect::No)
        _rows.push_back(MonsterSkillType::SkillSecond);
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
