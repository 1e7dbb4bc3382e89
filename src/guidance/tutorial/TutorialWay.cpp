/*
 * Leads the player to the screen where a tutorial step is done. Open takes the row from Leading
 * and raises its popup event with up to two numbers, such as a tab and the item to choose there.
 * GetMonsterID and GetWeaponID pick that item from what the player owns and, for some steps, can
 * pay to raise. Nothing is stored here, so the answer follows the player's data at each call.
 */
#include "guidance/tutorial/TutorialWay.h"

#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/goals/GoalPanel.h"
#include "hunter/training/PopupHunterManager.h"
#include "hunter/weapons/Zo_WeaponUpgradeManager.h"
#include "monster/album/DeckCollections.h"
#include "monster/upgrades/MonsterUpgrade.h"
#include "monster/upgrades/Zo_MonsterUpgradeManager.h"
#include "records/ZO_Constants.h"
#include "records/tables/GameData.h"

namespace {

constexpr int kStartingMonster = 3001;

// Who keeps the step's deck bonus from being claimed; 0 when nobody does.
int FindLaggard(const data_TutorialInfo& step) {
    // A 0 makes Leading keep the step's own row.
    if (step.type != TutorialType::RegisterCollectionDeck_1) return 0;
    if (const auto* collection = data_DeckCollectInfo::Find(data_DeckCollectInfo::Type(step.gameEventSubId)))
        for (const int id : collection->monsterList)
            if (!DeckCollections::Qualifies(id, *collection)) return id;
    return 0;
}

// What a step counts may be done with any of them. Whoever comes back on the next day may have spent all that the night
// has brought on the usual one, and would wait for hours to raise it further.
template <class Record, class CanRise>
int UsualUnlessStuck(int usual, const std::vector<Record>& owned, CanRise canRise) {
    // The usual one must be owned as well as affordable; a missing record counts as stuck.
    const auto canRiseNow = [&](int id) {
        const Record* record = FindFirst(owned, &Record::id, id);
        return record && canRise(*record);
    };
    if (canRiseNow(usual)) return usual;
    // The first fit in the order of the inventory is taken, not the best. If 3001 is stuck and
    // 3011 can rise, the answer is 3011; if nobody can, it stays 3001.
    const auto other = std::ranges::find_if(owned, canRise);
    return other != owned.end() ? other->id : usual;
}

bool CanTrain(const ZO_MonsterData& monster) {
    const data_MonsterInfo* row = data_MonsterInfo::Find(monster.id);
    const auto canPay = [](const auto& cost) { return Staging::CanPay(cost.item, cost.price); };
    // One level more is priced from the present level, and each of its costs must be payable, not
    // just one.
    return row && std::ranges::all_of(Zo_MonsterUpgradeManager::GetEnchantCosts(*row, monster.level, 1), canPay);
}

// A skill also waits for its monster's grade.
bool CanLearnPiercing(const ZO_MonsterData& monster) {
    const data_MonsterInfo* row = data_MonsterInfo::Find(monster.id);
    if (!row) return false;
    const auto step = Zo_MonsterUpgradeManager::NextSkillStep(MonsterSkillType::Penetration, *row, monster);
    return step.requiredGrade == 0 && Staging::CanPay(step.cost.item, step.cost.price);
}

bool CanEnchant(const ZO_WeaponData& weapon) {
    const data_WeaponInfo* row = data_WeaponInfo::Find(weapon.id);
    return row && Staging::CanPay(ItemType::EnchantStone,
                                  Zo_WeaponUpgradeManager::GetEnchantPrice(row->rating, weapon.level, 1));
}

// As the bag is told what to choose; -1 for nothing.
int EggOf(TutorialType step) {
    if (step == TutorialType::MonsterEgg_1) return int(ItemType::MonsterEggRare);
    return step == TutorialType::WeaponEgg_1 ? int(ItemType::WeaponEggRare) : -1;
}

template <class Fits>
int LowestThat(std::vector<int> ids, Fits fits, int otherwise) {
    // The list is a copy, so it can be thinned out in place. Of 3005, 3003 and 3009 with only the
    // last two fitting, 3003 is returned.
    std::erase_if(ids, std::not_fn(fits));
    // The test for an empty list must come first, as the minimum of an empty range is undefined.
    return ids.empty() ? otherwise : std::ranges::min(ids);
}

}  // namespace

const data_TutorialInfo& TutorialWay::Leading(const data_TutorialInfo& step) {
    // The table must hold the row of MonsterEnchant_1, because the reference is taken straight
    // from it.
    return FindLaggard(step) ? *data_TutorialInfo::Find(TutorialType::MonsterEnchant_1) : step;
}

void TutorialWay::Open(const data_TutorialInfo& step) {
    using enum GameplayEventType;
    const data_TutorialInfo& row = Leading(step);
    const std::string& page = row.popupSubString;
    const auto open = [&](std::optional<int> first, int second = 0) {
        // Without a first number no event is raised, and the player stays where he is.
        if (first) CanvasHub::RaiseGameplayEvent(row.popupGameEvent, *first, second);
    };
    switch (row.popupGameEvent) {
        case No: return;
        case OpenWeaponList: return open(GetWeaponID(step.type));
        case OpenInventory: return open(EggOf(step.type));
        // The monster is chosen by step and not by row. While a laggard holds up the deck bonus,
        // row is the one for training, but GetMonsterID still sees the deck step and returns the
        // laggard.
        case OpenMonsterList:
            // Not at the last choice, which may be a monster that the player only looked at.
            return open(page.empty() ? 0 : ValueNamed<MonsterUpgrade::Category>(page), GetMonsterID(step));
        case OpenHunterManager: return open(ValueNamed<PopupHunterManager::Category>(page), row.gameEventSubId);
        case OpenDeckSetting: return open(ValueNamed<ZO_Deck::Type>(page));
        case OpenPopupGachaShop: return open(ValueNamed<GachaCategory>(page));
        default: return open(0);
    }
}

// Each rating raises another bonus.
int TutorialWay::GetMonsterID(const data_TutorialInfo& step) {
    const auto ofRating = [](data_MonsterInfo::Rating rating) {
        const int selected = ZO_GamePlay::gamePlayCache.selectMonsterId;
        const auto isOwned = [](int id) { return ZO_PlayerData::monsterInventory.GetMonster(id) != nullptr; };
        // The lowest owned id of the rating wins; with none owned it is the selected monster, and
        // without a selection the starting one.
        return LowestThat(data_MonsterInfo::FindAllByRating(rating), isOwned, selected ? selected : kStartingMonster);
    };
    const auto& owned = ZO_PlayerData::monsterInventory.monsters;
    switch (step.type) {
        using enum TutorialType;
        case MonsterBuffDefense_1: return ofRating(data_MonsterInfo::Rating::A);
        case MonsterBuffLife_1:
        case MonsterBuffLife_2: return ofRating(data_MonsterInfo::Rating::C);
        case MonsterBuffAttack_1: return ofRating(data_MonsterInfo::Rating::B);
        case MonsterEnchant_1: return UsualUnlessStuck(kStartingMonster, owned, CanTrain);
        case MonsterSkillEnchant_1: return UsualUnlessStuck(kStartingMonster, owned, CanLearnPiercing);
        // This is 0 once the whole collection qualifies.
        case RegisterCollectionDeck_1: return FindLaggard(step);
        default: return kStartingMonster;
    }
}

int TutorialWay::GetWeaponID(TutorialType step) {
    const int selected = ZO_PlayerData::hunterData.selectedWeaponID;
    // A selected id of 0 stands for no choice, and the default weapon takes its place.
    const int held = selected ? selected : ZO_Constants::WEAPON_DEAFAULT_HUNTER;
    // The first weapon other than the held one will do. With no other in the bag, the code runs on
    // to the return of the held one.
    if (step == TutorialType::HunterChangeWeapon_1)
        for (const ZO_WeaponData& weapon : ZO_PlayerData::weaponInventory.weapons)
            if (weapon.id != held) return weapon.id;
    if (step == TutorialType::WeaponEnchant_1 || step == TutorialType::WeaponEnchant_2)
        return UsualUnlessStuck(held, ZO_PlayerData::weaponInventory.weapons, CanEnchant);
    if (step != TutorialType::HunterBuffHp_1) return held;
    // The weapon in the hand gives no health bonus.
    const auto isSpare = [held](int id) { return id != held && ZO_PlayerData::weaponInventory.Find(id); };
    // With no spare weapon of this rating, the held one is returned after all.
    return LowestThat(data_WeaponInfo::FindAllByRating(data_WeaponInfo::Rating::C), isSpare, held);
}
