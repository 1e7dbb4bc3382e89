/*
 * Decides whether a dot is due, for one menu entry or for a whole group. SetEntry binds the dot to
 * one row of the table; an unbound dot goes through the rows of its group and is content with the
 * first that has news. Both ways end in IsSomethingBehind, which asks the manager in charge of the
 * entry's screen.
 */
#include "ui/menu/MenuDot.h"

#include "arena/advent/ZO_MonsterAdventManager.h"
#include "arena/search/ZO_SearchManager.h"
#include "arena/worldboss/ZO_BattleDataManager.h"
#include "backend/ZO_PlayerData.h"
#include "hunter/copies/MergeAll.h"
#include "hunter/costumes/Zo_CostumeAbilityManager.h"
#include "hunter/runes/Zo_RuneUpgradeManager.h"
#include "hunter/training/Zo_HunterUpgradeManager.h"
#include "modes/tower/Tower.h"
#include "monster/laboratory/ZO_LaboratoryManager.h"
#include "monster/pets/ZO_PetDragonSkillUpgradeManager.h"
#include "records/tables/GameData.h"

static bool IsSomethingBehind(const data_BottomHudItemInfo& entry) {
    // A locked entry has no news, and so can't light its group's button either. With a condition
    // of 30, a clearStageId of 29 ends here and 30 goes on to the switch.
    if (ZO_PlayerData::gamePlayData.clearStageId < entry.condition) return false;
    switch (entry.eventType) {
        case GameplayEventType::OpenHunterManager:
            return Zo_HunterUpgradeManager::AreSkillsWaiting(ZO_PlayerData::hunterData);
        case GameplayEventType::OpenWeaponList:
            return CanMergeAny<data_WeaponInfo>(ZO_PlayerData::weaponInventory.weapons);
        case GameplayEventType::OpenCostume:
            return Zo_CostumeAbilityManager::IsLevelWaiting(ZO_PlayerData::hunterData.costumeAbility);
        case GameplayEventType::OpenRune: return ZO_GamePlay::runeUpgradeManager.CanEnchantAny();
        case GameplayEventType::OpenMonsterList:
            return CanMergeAny<data_MonsterInfo>(ZO_PlayerData::monsterInventory.monsters);
        case GameplayEventType::OpenLaboratory: return ZO_LaboratoryManager::CanResearchAny();
        case GameplayEventType::OpenMonsterAdvent:
            return std::ranges::any_of(Tables().monsterAdventInfoList, [](const data_MonsterAdventInfo& legend) {
                return ZO_GamePlay::monsterAdventManager.CanCallFirst(legend);
            });
        case GameplayEventType::OpenPetDragon: return ZO_PetDragonSkillUpgradeManager::IsPlaceWaiting();
        case GameplayEventType::OpenTribeTower: return Tower::IsNew();
        case GameplayEventType::OpenWorldBoss: return ZO_BattleDataManager::IsFreeBattleWaiting();
        case GameplayEventType::OpenAdventure: return ZO_SearchManager::IsAnybodyWaiting();
        // An entry whose event has no case above never gets a dot, so a new screen with news needs
        // its own case.
        default: return false;
    }
}

void MenuDot::SetEntry(const data_BottomHudItemInfo& entry) {
    // Only the address is kept, so the row must outlive this dot or be replaced by another
    // SetEntry. It is set before CheckDot so that the check is about the new entry.
    _entry = &entry;
    CheckDot();
}

bool MenuDot::HasNews() const {
    if (_entry) return IsSomethingBehind(*_entry);
    return std::ranges::any_of(Tables().bottomHudItemInfoList, [this](const data_BottomHudItemInfo& entry) {
        return entry.type == group && IsSomethingBehind(entry);
    });
}
