#include "records/saved/ZO_WeaponInventory.h"

void ZO_WeaponInventory::DeepCopy(const ZO_WeaponInventory& source) {
    for (const ZO_WeaponData& weapon : source.weapons)
        if (ZO_WeaponData* owned = Find(weapon.id)) *owned = weapon;
}
