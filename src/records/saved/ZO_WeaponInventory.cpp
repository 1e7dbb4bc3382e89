/*
 * Turns a weapon's potential into extra levels by its rating, and merges gained weapons or a newer
 * copy into the list by id.
 */
#include "records/saved/ZO_WeaponInventory.h"

#include "records/tables/GameData.h"

int ZO_WeaponData::GetPotenLevel() const {
    const data_WeaponInfo* info = poten < 1 ? nullptr : data_WeaponInfo::Find(id);
    const data_ConstData& table = Tables().constData;
    // Potential 2 at rating S with a factor of 10 adds 20 levels.
    switch (info ? info->rating : data_WeaponInfo::Rating::None) {
        case data_WeaponInfo::Rating::S: return poten * table.potenLevelS_Weapon;
        case data_WeaponInfo::Rating::SS: return poten * table.potenLevelSS_Weapon;
        case data_WeaponInfo::Rating::U: return poten * table.potenLevelU_Weapon;
        default: return 0;
    }
}

void ZO_WeaponInventory::AddWeapon(const ZO_WeaponData& weapon) {
    if (ZO_WeaponData* owned = Find(weapon.id))
        owned->parts += weapon.parts;
    else if (data_WeaponInfo::Find(weapon.id))
        weapons.push_back(weapon);
}

void ZO_WeaponInventory::DeepCopy(const ZO_WeaponInventory& source) {
    for (const ZO_WeaponData& weapon : source.weapons) {
        // An owned weapon is overwritten, because AddWeapon would sum the spare copies: 3 here and
        // 3 in the source would become 6.
        if (ZO_WeaponData* owned = Find(weapon.id))
            *owned = weapon;
        else
            AddWeapon(weapon);
    }
}
