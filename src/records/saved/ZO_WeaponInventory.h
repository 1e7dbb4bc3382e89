#pragma once
#include "engine/data/Record.h"
#include "records/saved/Find.h"

// One kind of weapon that the player owns. Once owned, it stays, even without spare copies.
struct ZO_WeaponData {
    int level = 1;
    int id = 0;
    int parts = 0;  // spare copies
    int poten = 0;
    FIELDS(level, id, parts, poten)

    static ZO_WeaponData NewWeaponData(int weaponId, int count = 1) { return {.id = weaponId, .parts = count}; }

    int GetPotenLevel() const;  // the levels that potential adds
    int GetBattleLevel() const { return level + GetPotenLevel(); }
};

// The section "WeaponInventory".
struct ZO_WeaponInventory {
    uint64_t ver = 0;
    std::vector<ZO_WeaponData> weapons;
    FIELDS(ver, weapons)

    ZO_WeaponData* Find(int id) { return FindFirst(weapons, &ZO_WeaponData::id, id); }
    const ZO_WeaponData* Find(int id) const { return FindFirst(weapons, &ZO_WeaponData::id, id); }

    // A weapon that is owned already only adds its spare copies. Unknown ids are ignored.
    void AddWeapon(const ZO_WeaponData& weapon);

    // Brings in what a newer copy knows, also the weapons that its spent copies were merged into. The version stays.
    void DeepCopy(const ZO_WeaponInventory& source);
};
