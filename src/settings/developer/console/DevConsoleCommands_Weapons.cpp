/*
 * Registers the console commands for the player's weapons, which change the weapon inventory in
 * memory and then save that section. Commands for one weapon take its row from the table first, so
 * an unknown id is refused, and then write through OwnedOrNewWeapon, which adds the weapon if it
 * isn't owned yet. Setting one weapon's potential or level also refreshes the weapon buffs, after
 * the new value is in place.
 */
#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "engine/platform/Platform.h"
#include "records/ZO_Constants.h"
#include "records/tables/GameData.h"
#include "settings/developer/console/DevConsoleCommands.h"

// The weapon is looked up again after adding, so the reference is to the one in the inventory and
// not to the value passed in. Callers write a field through it at once and don't keep it.
static ZO_WeaponData& OwnedOrNewWeapon(const data_WeaponInfo& row) {
    ZO_WeaponInventory& inventory = ZO_PlayerData::weaponInventory;
    if (!inventory.Find(row.id)) inventory.AddWeapon(ZO_WeaponData::NewWeaponData(row.id));
    return *inventory.Find(row.id);
}

void DevConsoleCommands::AddWeapons(CommandTable& table) {
    static ZO_WeaponInventory& inventory = ZO_PlayerData::weaponInventory;

    table.Add("AddWeapon", "id amount", "Gives spare copies of a weapon", [](int id, int amount) {
        const data_WeaponInfo& row = Found(data_WeaponInfo::Find(id), "weapon");
        const ZO_WeaponData* owned = inventory.Find(id);
        // Worked out before the weapon is created, so a refused amount leaves no new weapon
        // behind. One that isn't owned starts from 0, and the total then replaces the count it was
        // created with.
        const int parts = PartsAfter(owned ? owned->parts : 0, amount);
        OwnedOrNewWeapon(row).parts = parts;
        Save({.showBusy = true, .weaponInventory = true});
    });
    table.Add("WLevel", "grade level", "Sets the level of a grade (ss, s, a, b, c, all)",
              [](const std::string& grade, Level level) {
                  for (ZO_WeaponData& weapon : inventory.weapons) {
                      // An owned weapon without a row has no rating to compare and keeps its
                      // level, even for the grade all.
                      const data_WeaponInfo* row = data_WeaponInfo::Find(weapon.id);
                      if (row && IsOfGrade(int(row->rating), grade)) weapon.level = level;
                  }
                  Save({.weaponInventory = true});
              });
    table.Add("AllWeapon", "lv poten", "Gives every weapon anew, with 8 to 32 spare copies", [](Level lv, int poten) {
        poten = PotentialOf(poten);
        inventory.weapons.clear();
        // The upper bound of the draw is excluded, so 33 gives at most 32 copies, drawn separately
        // for each weapon.
        for (const data_WeaponInfo& row : Tables().weaponInfoList)
            inventory.AddWeapon(
                {.level = lv, .id = row.id, .parts = Platform::Get().random.Int(8, 33), .poten = poten});
        Save({.weaponInventory = true});
    });
    table.Add("SetWeaponPoten", "findId potenLevel", "Sets a weapon's potential", [](int findId, int potenLevel) {
        const data_WeaponInfo& row = Found(data_WeaponInfo::Find(findId), "weapon");
        // Both checks come before OwnedOrNewWeapon, or a refused command would still add the
        // weapon.
        Require(row.rating >= data_WeaponInfo::Rating::S, "weapons below S have no potential");
        RequireWithin(potenLevel, 0, ZO_Constants::MAX_POTEN_LEVEL_COUNT, "a potential");
        OwnedOrNewWeapon(row).poten = potenLevel;
        Save({.weaponInventory = true});
        ZO_BuffManager::UpdateBuffForWeapon(ZO_BuffManager::Specs::Refresh);
    });
    table.Add("SetWeaponLevel", "findId setlevel", "Sets a weapon's level", [](int findId, Level setlevel) {
        OwnedOrNewWeapon(Found(data_WeaponInfo::Find(findId), "weapon")).level = setlevel;
        Save({.weaponInventory = true});
        ZO_BuffManager::UpdateBuffForWeapon(ZO_BuffManager::Specs::Refresh);
    });
}
