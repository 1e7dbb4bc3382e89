/*
 * Decides which items the inventory lists and in what order, says how many there are, and opens
 * eggs. The item table drives the list, while amounts come from Staging or, for DropItem, from the
 * running event. OpenEggs draws first, then pays, then asks for the rewards to be given, so a draw
 * that yields nothing costs nothing.
 */
#include "hunter/inventory/Inventory.h"

#include "backend/Staging.h"
#include "backend/ZO_PlayerData.h"
#include "events/schedule/ZO_EventManager.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/tables/GameData.h"
#include "shop/summon/ZO_Spin.h"

namespace {

const ZO_ClientEventData* FindDropEvent() { return ZO_GameData::FindEventByType(data_EventInfo::Type::DropEvent); }

// Any filter other than All and Money selects the consumables.
bool PassesFilter(const data_ItemType& item, Inventory::Filter filter) {
    using enum data_ItemType::Classification;
    if (filter == Inventory::Filter::All) return true;
    return item.classification == (filter == Inventory::Filter::Money ? Money : Consumables);
}

// An item of category No stays out whatever its amount. Those marked isAlways or isCompound are
// listed even at zero, and DropItem is listed while its event runs, also at a count of zero.
bool IsHeld(const data_ItemType& item) {
    if (item.category == data_ItemType::Category::No) return false;
    if (item.isAlways || item.isCompound) return true;
    return item.type == ItemType::DropItem ? FindDropEvent() != nullptr : Inventory::AmountOf(item.type) > 0;
}

int InventoryGroup(ItemType type) {
    const data_ItemType& item = *data_ItemType::Find(type);
    // Tested before the category, so a compound item goes to the last group even if its category
    // is Wallet.
    if (item.isCompound || type == ItemType::DropItem) return 2;
    return item.category == data_ItemType::Category::Wallet ? 0 : 1;
}

// Picks the ids and takes no eggs. A type that is not an egg gives an empty list, which OpenEggs
// treats as nothing to do.
ZO_Spin::Ids DrawFromEggs(ItemType egg, int count) {
    using enum ZO_Spin::EggType;
    switch (egg) {
        case ItemType::MonsterEggMystery: return ZO_Spin::DoSpinCommonMonsterEgg(count);
        case ItemType::MonsterEggRare: return ZO_Spin::DoSpinEpicMonsterEgg(Rare, count);
        case ItemType::MonsterEggLegend: return ZO_Spin::DoSpinEpicMonsterEgg(Legendary, count);
        case ItemType::MonsterEggWonder: return ZO_Spin::DoSpinWonderMonsterEgg(Wonder, count);
        case ItemType::MonsterEggGod: return ZO_Spin::DoSpinEpicMonsterEgg(God, count);
        case ItemType::WeaponEggMystery: return ZO_Spin::DoSpinCommonWeaponEgg(count);
        case ItemType::WeaponEggRare: return ZO_Spin::DoSpinEpicWeaponEgg(Rare, count);
        case ItemType::WeaponEggLegend: return ZO_Spin::DoSpinEpicWeaponEgg(Legendary, count);
        case ItemType::WeaponEggWonder: return ZO_Spin::DoSpinWonderWeaponEgg(Wonder, count);
        default: return {};
    }
}

}  // namespace

std::vector<ItemType> Inventory::List(Filter filter) {
    std::vector<ItemType> items;
    for (const data_ItemType& item : Tables().itemTypeList)
        if (PassesFilter(item, filter) && IsHeld(item)) items.push_back(item.type);
    // The stable sort keeps the table's order within a group; a plain sort could shuffle items of
    // equal rank.
    std::ranges::stable_sort(items, {}, InventoryGroup);
    return items;
}

// DropItem has no balance of its own: its amount is the event's main count, or 0 when no such
// event is found.
double Inventory::AmountOf(ItemType item) {
    if (item != ItemType::DropItem) return Staging::Balance(item);
    const ZO_ClientEventData* event = FindDropEvent();
    return event ? ZO_EventManager::GetEventDataMainCount(event->eventData.eventId) : 0;
}

std::vector<int> Inventory::OpenEggs(const data_ItemType& egg, int count, std::function<void(bool)> onSaved) {
    if (count < 1 || AmountOf(egg.type) < count) return {};
    const ZO_Spin::Ids drawn = DrawFromEggs(egg.type, count);
    if (drawn.empty()) return {};
    // A failed payment discards the ids already drawn, and the caller gets the same empty answer
    // as for too few eggs. In these early returns onSaved is not called.
    if (!Purse::Spend(egg.type, count)) return {};

    // The other branch can assume a weapon egg, because DrawFromEggs gives ids for the two egg
    // families alone.
    if (IsMonsterEgg(egg.type))
        ZO_GamePlay::RequestConsumeMonsterEggReward(drawn, egg, std::move(onSaved));
    else
        ZO_GamePlay::RequestConsumeWeaponEggReward(drawn, egg, std::move(onSaved));
    return drawn;
}
