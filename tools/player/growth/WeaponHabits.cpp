// The forge: merges, potential, essence, levels, and what the hunter holds.
#include "backend/ZO_PlayerData.h"
#include "hunter/copies/MergeAll.h"
#include "hunter/weapons/PopupWeaponList.h"
#include "hunter/weapons/Zo_WeaponUpgradeManager.h"
#include "records/tables/GameData.h"
#include "tools/player/Habit.h"
#include "tools/player/OpenScreen.h"
#include "tools/player/Player.h"
#include "tools/player/growth/Offer.h"

namespace {

Zo_WeaponUpgradeManager& Forge() { return ZO_GamePlay::weaponUpgradeManager; }

// As with the monsters, the Do calls name no weapon, so it has to be set before them.
Zo_WeaponUpgradeManager& ForgeWith(const data_WeaponInfo& weapon) {
    Forge().UpdateData(weapon);
    return Forge();
}

// Reads the forge's present list without beginning a fresh working copy, so it may be called while
// the weapon screen is open.
Offers WeaponLevelOffers() {
    Offers offers;
    for (const ZO_WeaponData& owned : Forge().weapons()) {
        const data_WeaponInfo& weapon = *data_WeaponInfo::Find(owned.id);
        const auto price = [&weapon] {
            const int level = Forge().GetWeaponData(weapon.id)->level;
            // Essence decides just whether the level is for sale; the other cost is the price by
            // which the weapons are ranked.
            const bool hasEssence =
                Staging::CanPay(ItemType::WeaponEssence, Forge().GetWeaponEssencePrice(weapon.rating, level, 1));
            return hasEssence ? Forge().GetEnchantPrice(weapon.rating, level, 1) : data_PriceInfo::kNotForSale;
        };
        offers.push_back({price, [&weapon] { return ForgeWith(weapon).DoEnchant(1); }});
    }
    return offers;
}

// Low copies are merged upwards. Those of rating S make their SS weapon or a little potential, and then essence.
bool UseWeaponCopies(const data_WeaponInfo& weapon) {
    constexpr int kMerge = ZO_Constants::MAX_PART_COUNT, kStepsOfS = 2;
    Zo_WeaponUpgradeManager& forge = ForgeWith(weapon);
    // Null for a weapon that the player doesn't own yet. DoProduct is tried all the same, so the
    // null has to be tested before `owned` is read.
    const ZO_WeaponData* owned = forge.GetWeaponData(weapon.id);
    if (weapon.rating < data_WeaponInfo::Rating::S)
        return owned && forge.DoImprove(CopiesToMerge<data_WeaponInfo>(*owned));
    if (forge.DoProduct()) return true;
    // One merge is tried while the next weapon is still missing. Once that is owned, copies go
    // into potential.
    if (!forge.GetWeaponData(weapon.improve) && forge.DoImprove(kMerge)) return true;
    // Copies become essence only for an owned weapon that has a next one and two steps of
    // potential; until then DoPoten gets them.
    if (!owned || weapon.improve == 0 || owned->poten < kStepsOfS) return forge.DoPoten();
    return forge.DoDecomposition(owned->parts);
}

const Habit kForges("weapons", Habit::Grow, 0, [](Player& player) {
    OpenScreen<PopupWeaponList> screen(player, GameplayEventType::OpenWeaponList);
    for (const data_WeaponInfo& weapon : Tables().weaponInfoList) UseWeaponCopies(weapon);
    // Listed after the copies are used, so that a weapon just made can be levelled in the same
    // visit.
    BuyCheapest(WeaponLevelOffers());

    // The highest id counts as the best weapon. The list may not be empty here.
    const int best = std::ranges::max(Forge().weapons(), {}, &ZO_WeaponData::id).id;
    if (best == ZO_PlayerData::hunterData.selectedWeaponID) return;
    screen.Call("OnSelectWeapon", best);
    screen.Call("DoUse");
});

}  // namespace
