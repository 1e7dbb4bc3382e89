/*
 * Reads the account and the summed bonuses without changing them: one function puts them into a
 * line for the diary, the other compares prices with what is owned. Player asks the latter at wave
 * events in the first hours, in the middle of whatever a habit does, so it takes levels from the
 * account and doesn't call Init on a manager whose screen may be open.
 */
#include "tools/player/growth/Growth.h"

#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "engine/text/Format.h"
#include "hunter/training/Zo_HunterUpgradeManager.h"
#include "hunter/weapons/Zo_WeaponUpgradeManager.h"
#include "monster/upgrades/Zo_MonsterUpgradeManager.h"
#include "tools/player/growth/Team.h"

std::string DescribeGrowth() {
    using Account = ZO_PlayerData;
    std::string text = Format("hunter {0}, team", Account::hunterData.lvAttack);
    for (const int id : Team::InStory()) {
        // Dereferenced at once, so each id of the team must be in the inventory.
        const ZO_MonsterData& monster = *Account::monsterInventory.GetMonster(id);
        text += Format(" {0}:{1}+{2}", id, monster.level, monster.poten);
    }
    int digs = 0;
    // The sum of all levels: two artifacts at 3 and 4 show as 7.
    for (const ZO_ArtifactData& artifact : Account::artifactInventory.artifacts) digs += artifact.level;
    return text + Format(
                      ", weapon {0}, attack x{1:F1} and x{2:F1}, gold x{3:F1}, stones x{4:F1}, summons {5} and {6}, "
                      "artifacts {7}, medal {8}, team level {9}",
                      Account::weaponInventory.Find(Account::hunterData.selectedWeaponID)->level,
                      1 + ZO_BuffManager::specHunterBattle.attackPower,
                      1 + ZO_BuffManager::specMonsterBattleMelee.attackPower, 1 + ZO_BuffManager::specMoney.gold_Stage,
                      1 + ZO_BuffManager::specMoney.monsterStone_Stage, Account::GetGachaCount(GachaCategory::Monster),
                      Account::GetGachaCount(GachaCategory::Weapon), digs, Account::gamePlayData.medal,
                      Account::gamePlayData.GetTeamLevel());
}

bool IsAnyLevelAffordable() {
    const auto ofMonster = [](const ZO_MonsterData& monster) {
        const auto costs =
            Zo_MonsterUpgradeManager::GetEnchantCosts(*data_MonsterInfo::Find(monster.id), monster.level, 1);
        // A level may cost several kinds of item. Each is tested by itself, and one that is
        // lacking is enough for a no.
        return std::ranges::all_of(costs, [](const auto& cost) { return Staging::CanPay(cost.item, cost.price); });
    };
    const auto ofWeapon = [](const ZO_WeaponData& weapon) {
        const auto rating = data_WeaponInfo::Find(weapon.id)->rating;
        return Staging::CanPay(ItemType::EnchantStone,
                               Zo_WeaponUpgradeManager::GetEnchantPrice(rating, weapon.level, 1));
    };
    const ZO_HunterData& hunter = ZO_PlayerData::hunterData;
    // The lowest level stands for all three, taken as the cheapest to raise: at 12, 9 and 10 only
    // the price from 9 is asked.
    const int lowest = std::min({hunter.lvAttack, hunter.lvDefense, hunter.lvHp});
    return Staging::CanPay(ItemType::Gold, Zo_HunterUpgradeManager::GetHunterSpecEnchantPrice(lowest, 1)) ||
           std::ranges::any_of(ZO_PlayerData::monsterInventory.monsters, ofMonster) ||
           std::ranges::any_of(ZO_PlayerData::weaponInventory.weapons, ofWeapon);
}
