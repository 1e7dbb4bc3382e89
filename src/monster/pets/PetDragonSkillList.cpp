#include "monster/pets/PetDragonSkillList.h"

#include "monster/pets/PetDragonSkillListItem.h"
#include "records/tables/GameData.h"

void PetDragonSkillList::Build() {
    Entries ids;
    for (const data_MonsterInfo& row : Tables().monsterInfoList)
        if (row.tribe == data_MonsterInfo::TribeType::Pet) ids.push_back(row.monsterId);
    std::ranges::sort(ids);
    selectID = ids.empty() ? 0 : ids.front();
    Show<PetDragonSkillListItem>(ids, [this](PetDragonSkillListItem& cell, int id) {
        cell.UpdateData(*data_MonsterInfo::Find(id));
        cell.SetSelected(id == selectID);
    });
}
