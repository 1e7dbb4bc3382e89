#include "battle/scenery/UIBotIcon.h"

#include "backend/ZO_PlayerData.h"
#include "records/tables/Hunter.h"

void UIBotIcon::UpdateData(const data_MonsterInfo& monsterInfo) {
    if (monsterInfo.tribe == data_MonsterInfo::TribeType::Hunter)
        return UpdateDataHunterProfile(ZO_PlayerData::hunterData.selectedCostumeID);
    sprite = monsterInfo.monsterRes;
    SetGrayscale(false);
}

void UIBotIcon::UpdateDataHunterProfile(int costumeId) {
    sprite = "hunter";  // a row of a list must not keep the last player's head for one without a profile
    if (const data_CostumeInfo* costume = data_CostumeInfo::Find(costumeId)) sprite = costume->profileIcon;
    if (const data_HunterSkinInfo* skin = data_HunterSkinInfo::Find(costumeId)) sprite = skin->profileIcon;
    SetGrayscale(false);
}
