/*
 * Checks stored weapons, costume abilities and artifacts, and what the gear screens' managers
 * still hold. Each constant enters itself in the common list while it is constructed, so nothing
 * here is called by name. A check hands back an empty string when it is content, otherwise the
 * offending item as JSON or a short phrase. The checks marked AtRest compare the managers with the
 * stored data, which makes sense only once no screen is open.
 */
#include "backend/ZO_PlayerData.h"
#include "engine/text/Format.h"
#include "hunter/costumes/Zo_CostumeAbilityManager.h"
#include "hunter/weapons/Zo_WeaponUpgradeManager.h"
#include "program/monkey/Invariant.h"
#include "records/tables/Equipment.h"

namespace {

// Duplicates are found by address: Find can return just one of two entries with the same id, so
// the other one fails the comparison with its own address. The loop must therefore go by
// reference, as a copy would never match.
const Invariant kWeaponsAreSound("every weapon stands once, with sound numbers", Invariant::Always, [] {
    const ZO_WeaponInventory& inventory = ZO_PlayerData::weaponInventory;
    for (const ZO_WeaponData& weapon : inventory.weapons)
        if (inventory.Find(weapon.id) != &weapon || weapon.level < 1 || weapon.parts < 0 || weapon.poten < 0)
            return ToJson(weapon);
    return std::string();
});

// Draws add copies, but nothing takes a level or a step back.
const Invariant kWeaponVisitStands("what the weapon screen last showed stands", Invariant::AtRest, [] {
    const Zo_WeaponUpgradeManager& manager = ZO_GamePlay::weaponUpgradeManager;
    for (const ZO_WeaponData& shown : manager.weapons()) {
        // A stored level 5 passes where 4 was shown, a stored 3 does not. Parts are left out,
        // since their number moves with draws.
        const ZO_WeaponData* kept = ZO_PlayerData::weaponInventory.Find(shown.id);
        if (!kept || kept->level < shown.level || kept->poten < shown.poten) return ToJson(shown);
    }
    const int held = ZO_PlayerData::hunterData.selectedWeaponID;
    return Invariant::Unless(ZO_PlayerData::weaponInventory.Find(held), Format("the hunter holds {0}", held));
});

const Invariant kNoGearJobIsLeft("no job of weapons or costumes is left", Invariant::AtRest, [] {
    const WeaponJobs& jobs = ZO_GamePlay::weaponUpgradeManager.jobInfo;
    for (const JobList* list : {&jobs.enchantJobList, &jobs.improveJobList, &jobs.decompositionJobList,
                                &jobs.potenJobList, &jobs.productJobList})
        if (!list->empty()) return ToJson(*list);
    return Invariant::Unless(ZO_GamePlay::costumeabilityManager.jobInfo.money.empty(), "changes are held");
});

const Invariant kCostumeLinesDiffer("a costume set has no ability twice, and no more than its level gives",
                                    Invariant::Always, [] {
                                        for (const ZO_CostumeSlot& slot :
                                             ZO_PlayerData::hunterData.costumeAbility.slots) {
                                            const data_CostumeInfo* costume = data_CostumeInfo::FindByLevel(slot.lv);
                                            // A missing row has to be ruled out before
                                            // specQuantity is read. With a quantity of 3, a set
                                            // may have from none to three abilities.
                                            if (!costume || int(slot.abilities.size()) > costume->specQuantity)
                                                return ToJson(slot);
                                            // The count includes the line itself, so 1 is the
                                            // normal answer and 2 means a repeated id.
                                            for (const ZO_Ability& line : slot.abilities)
                                                if (std::ranges::count(slot.abilities, line.id, &ZO_Ability::id) > 1)
                                                    return ToJson(slot);
                                        }
                                        return std::string();
                                    });

const Invariant kArtifactsAreSound("every artifact is within its levels", Invariant::Always, [] {
    for (const ZO_ArtifactData& artifact : ZO_PlayerData::artifactInventory.artifacts) {
        const data_ArtifactInfo* row = data_ArtifactInfo::Find(artifact.id);
        // Both ends are allowed: with a maxLevel of 10, levels 1 to 10 pass, while 0 and 11 do
        // not.
        if (!row || artifact.level < 1 || artifact.level > row->maxLevel) return ToJson(artifact);
    }
    return std::string();
});

}  // namespace
