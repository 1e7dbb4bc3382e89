#include "monster/pets/PetDragonSkillSlotList.h"

#include "monster/pets/ZO_PetDragonSkillUpgradeManager.h"
#include "records/ZO_Constants.h"

void PetDragonSkillSlotList::Build(const std::function<void(int)>& onClickSlot) {
    for (size_t i = 0; i < _listItem.size(); ++i) _listItem[i]->onClick = [onClickSlot, i] { onClickSlot(int(i)); };
    Refresh();
}

void PetDragonSkillSlotList::Refresh() {
    const std::vector<int>& places = ZO_PetDragonSkillUpgradeManager::GetPetDragonDeck().botList;
    for (size_t i = 0; i < _listItem.size(); ++i) {
        if (i < places.size())
            _listItem[i]->UpdateData(data_MonsterInfo::Find(places[i]));
        else
            _listItem[i]->SetLock(ZO_Constants::petSlotRegionCondition[i]);
    }
}

void PetDragonSkillSlotList::ActiveFormationMode(int id) {
    for (PetDragonSkillSlotListItem* slot : _listItem) slot->SetActiveButton(id);
}

void PetDragonSkillSlotList::InActiveFormationMode() {
    for (PetDragonSkillSlotListItem* slot : _listItem) slot->SetInActiveButton();
}
