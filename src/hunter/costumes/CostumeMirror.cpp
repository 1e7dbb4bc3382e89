/*
 * Dresses the pictured hunter in a costume or a skin, with the weapon now selected, and switches
 * the effects around them.
 */
#include "hunter/costumes/CostumeMirror.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "hunter/costumes/CostumeListItem.h"
#include "records/tables/Hunter.h"

void CostumeMirror::Show(int costumeId) {
    _uITovik->OnPlayerSelectCostume(costumeId);
    _uITovik->OnSelectWeapon(ZO_PlayerData::hunterData.selectedWeaponID);
    // The id is looked up in both tables. A skin's title replaces that of a costume with the same
    // id, and the former name stays if neither has it.
    if (const data_CostumeInfo* costume = data_CostumeInfo::Find(costumeId))
        _textName->text = CostumeListItem::TitleOf(*costume);
    if (const data_HunterSkinInfo* skin = data_HunterSkinInfo::Find(costumeId))
        _textName->text = Localisation::Translate(skin->titleAlias);
}

void CostumeMirror::Play(Effect effect) {
    // An effect begins when its object becomes active.
    for (const Part<Object>& shown : {_effectWorking, _effectDone, _effectLevelUp}) shown->SetActive(false);
    _effectWorking->SetActive(effect == Effect::Working);
    // LevelUp shows this object as well as its own, while None leaves all three off.
    _effectDone->SetActive(effect == Effect::Done || effect == Effect::LevelUp);
    _effectLevelUp->SetActive(effect == Effect::LevelUp);
    if (effect == Effect::LevelUp) _uITovik->OnPlayAttackAnimation(false);
}
