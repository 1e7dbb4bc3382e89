#include "monster/pets/PetDragonSkillSlotListItem.h"

#include "engine/text/Localisation.h"
#include "engine/widgets/Button.h"
#include "records/tables/Stages.h"

void PetDragonSkillSlotListItem::UpdateData(const data_MonsterInfo* monsterInfo) {
    _isLock = false;
    Show(monsterInfo);
}

void PetDragonSkillSlotListItem::SetLock(int conditionLand) {
    _isLock = true;
    Show(nullptr);
    if (const data_LandInfo* land = data_LandInfo::Find(conditionLand, data_LandInfo::type::Land))
        _textCondition->text =
            Localisation::Translate("Popup/str_PetDragonLandClear", Localisation::Translate(land->tileAlias));
}

void PetDragonSkillSlotListItem::Show(const data_MonsterInfo* monsterInfo) {
    _petId = monsterInfo ? monsterInfo->monsterId : 0;
    GetObject().Get<Button>().interactable = !_isLock;
    _lock->SetActive(_isLock);
    _cloud->other = _isLock;
    _empty->SetActive(!_isLock && !monsterInfo);
    _pet->GetObject().SetActive(monsterInfo);
    if (monsterInfo) _pet->UpdateData(true, monsterInfo->monsterRes);
}
