#include "monster/pets/PetDragonSkillListItem.h"

#include "engine/text/Localisation.h"
#include "gamedata/ZO_GamePlay.h"
#include "monster/pets/ZO_PetDragonSkillUpgradeManager.h"
#include "ui/widgets/ItemLooks.h"

void PetDragonSkillListItem::UpdateData(const data_MonsterInfo& monsterInfo) {
    const ZO_PetDragonSkillData* pet =
        ZO_GamePlay::petDragonSkillUpgradeManager.GetPetDragonSkillData(monsterInfo.monsterId);
    const data_PetSkillInfo* skill = data_PetSkillInfo::Find(monsterInfo.skillId);
    const int level = pet ? pet->lv : 0;

    GetObject().name = monsterInfo.monsterRes;
    _plate->sprite = ItemLooks::GetBGName(monsterInfo.rating);
    _rating->sprite = ItemLooks::GetRatingImageName(monsterInfo.rating);
    _head->sprite = monsterInfo.monsterRes;
    _head->grey = level < 1;
    _plate->grey = !pet;
    _inDeck->SetActive(ZO_GamePlay::petDeckContainer.IsInDeck(monsterInfo.monsterId));
    _textName->text = Localisation::Translate(monsterInfo.nameAlias);
    _textLevel->text = ItemLooks::LevelText(level);
    _textSkill->text =
        skill ? Localisation::Translate("Popup/str_PetSkillSkillName", Localisation::Translate(skill->nameAlias)) : "";
    _copies->UpdateData(pet);
}
