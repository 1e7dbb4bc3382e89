#include "battle/scenery/UIBotIcon.h"

#include "backend/ZO_PlayerData.h"
#include "records/ZO_Constants.h"
#include "records/tables/Hunter.h"

void UIBotIcon::UpdateData(const data_MonsterInfo& monsterInfo) {
    if (monsterInfo.tribe == data_MonsterInfo::TribeType::Hunter)
        return UpdateDataHunterProfile(ZO_PlayerData::hunterData.selectedCostumeID);
    sprite = monsterInfo.monsterRes;
    SetGrayscale(false);
}

void UIBotIcon::UpdateDataHunterProfile(int costumeId) {
    const int kind = costumeId / ZO_Constants::COSTUME_DIV_CODE;
    const data_CostumeInfo* costume = kind == ZO_Constants::ID_COSTUME ? data_CostumeInfo::Find(costumeId) : nullptr;
    const data_HunterSkinInfo* skin = kind == ZO_Constants::ID_HUNTERSKIN ? data_HunterSkinInfo::Find(costumeId) : nullptr;
    if (costume) sprite = costume->profileIcon;
    if (skin) sprite = skin->profileIcon;
    SetGrayscale(false);
}
