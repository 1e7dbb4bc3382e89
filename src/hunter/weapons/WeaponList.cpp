/*
 * Builds one card for each row of the weapon table, owned or not. The list holds just ids, and the
 * callback looks up the rest when it fills a card: the table row, the manager's record, which is
 * null for a weapon not owned, and the marks for selected and in use.
 */
#include "hunter/weapons/WeaponList.h"

#include "backend/ZO_PlayerData.h"
#include "gamedata/ZO_GamePlay.h"
#include "hunter/weapons/Zo_WeaponUpgradeManager.h"
#include "records/tables/GameData.h"
#include "ui/widgets/ItemCard.h"

void WeaponList::Build() {
    Entries ids;
    for (const data_WeaponInfo& weapon : Tables().weaponInfoList) ids.push_back(weapon.id);
    Show<ItemCard>(std::move(ids), [](ItemCard& card, int id) {
        card.GetObject().name = "Weapon" + std::to_string(id);  // for scripts
        card.Show(*data_WeaponInfo::Find(id), ZO_GamePlay::weaponUpgradeManager.GetWeaponData(id));
        card.SetSelected(id == ZO_GamePlay::gamePlayCache.selectWeaponId);
        card.SetInUse(id == ZO_PlayerData::hunterData.selectedWeaponID);
    });
    JumpTo(ZO_GamePlay::gamePlayCache.selectWeaponId);
}
