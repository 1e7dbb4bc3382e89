/*
 * Applies the player's weapon actions to a working copy of the inventory and notes them in jobInfo
 * as jobs and money changes. Init takes the copy and UpdateData picks the weapon that the actions
 * work on. Each Do method makes its checks first and returns false before it touches weapons, jobs
 * or money; past the checks it carries the action through to the end, so the next action already
 * starts from the new state.
 */
#include "hunter/weapons/Zo_WeaponUpgradeManager.h"

#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"

Zo_WeaponUpgradeManager ZO_GamePlay::weaponUpgradeManager;

namespace {

double WeaponLevelsPrice(data_PriceInfo::Type type, data_WeaponInfo::Rating rating, int curLevel, int amount) {
    // The price table is keyed by the monsters' rating, so the numbers of the two rating enums
    // must agree for this cast to find the right row.
    const data_PriceInfo* row = data_PriceInfo::Find(type, data_MonsterInfo::Rating(rating), false);
    // A missing row gives kNotForSale and not 0, so the levels do not become free.
    return row ? row->SumPrice(curLevel, amount) : data_PriceInfo::kNotForSale;
}

}  // namespace

void Zo_WeaponUpgradeManager::Init() {
    Reset();
    // This is a copy: the actions below leave the inventory in ZO_PlayerData as it is.
    _weaponInventory = ZO_PlayerData::weaponInventory;
}

// Null before a weapon is selected, and also when the selected one is not owned.
ZO_WeaponData* Zo_WeaponUpgradeManager::Selected() {
    return _weaponInfo ? _weaponInventory.Find(_weaponInfo->id) : nullptr;
}

int Zo_WeaponUpgradeManager::GetParts(int itemId) const {
    const ZO_WeaponData* weapon = GetWeaponData(itemId);
    return weapon ? weapon->parts : 0;
}

double Zo_WeaponUpgradeManager::GetEnchantPrice(Rating rating, int curLevel, int amount) {
    return WeaponLevelsPrice(data_PriceInfo::Type::Weapon, rating, curLevel, amount);
}

double Zo_WeaponUpgradeManager::GetWeaponEssencePrice(Rating rating, int curLevel, int amount) {
    // Ratings other than U need no essence and get 0 without a lookup.
    return rating == Rating::U ? WeaponLevelsPrice(data_PriceInfo::Type::Weapon_Essence, rating, curLevel, amount) : 0;
}

bool Zo_WeaponUpgradeManager::DoEnchant(int amount) {
    ZO_PlayerData::TellIfItWaits();
    ZO_WeaponData* weapon = Selected();
    if (!weapon || amount < 1) return false;
    // Both prices must be taken before the level rises, since they cover `amount` levels counted
    // from the current one.
    const double price = GetEnchantPrice(_weaponInfo->rating, weapon->level, amount);
    const double essence = GetWeaponEssencePrice(_weaponInfo->rating, weapon->level, amount);
    if (!CanPay(ItemType::EnchantStone, price) || !CanPay(ItemType::WeaponEssence, essence)) return false;

    JobFor(jobInfo.enchantJobList, weapon->id).count += amount;
    jobInfo.money[ItemType::EnchantStone] -= price;
    jobInfo.money[ItemType::WeaponEssence] -= essence;
    weapon->level += amount;
    TutorialHub::RaiseGameplayEvent(GameplayEventType::EnchantWeapon, amount);
    return true;
}

bool Zo_WeaponUpgradeManager::DoImprove(int count) {
    ZO_PlayerData::TellIfItWaits();
    ZO_WeaponData* weapon = Selected();
    // With a MAX_PART_COUNT of 10, 30 copies make 3 weapons; 25 leave a remainder and are refused,
    // and so are 0 or fewer, which make none.
    const int made = count / ZO_Constants::MAX_PART_COUNT;
    if (!weapon || _weaponInfo->improve == 0 || weapon->parts < count) return false;
    if (made < 1 || count % ZO_Constants::MAX_PART_COUNT != 0) return false;

    weapon->parts -= count;
    JobItem& job = JobFor(jobInfo.improveJobList, weapon->id);
    // The job counts the copies spent, not the weapons made.
    job.count += count;
    job.improvedItem = _weaponInfo->improve;
    // This comes last because adding a weapon can make the vector move its records, and `weapon`
    // would then point to old memory.
    _weaponInventory.AddWeapon(ZO_WeaponData::NewWeaponData(_weaponInfo->improve, made));
    return true;
}

bool Zo_WeaponUpgradeManager::DoDecomposition(int count) {
    ZO_PlayerData::TellIfItWaits();
    ZO_WeaponData* weapon = Selected();
    // Unlike DoPoten, this may use up the last copy.
    if (!weapon || !CanDecompose(*_weaponInfo) || count < 1 || weapon->parts < count) return false;

    weapon->parts -= count;
    JobFor(jobInfo.decompositionJobList, weapon->id).count += count;
    jobInfo.money[ItemType::WeaponEssence] += double(count) * _weaponInfo->essence;
    return true;
}

bool Zo_WeaponUpgradeManager::DoPoten() {
    ZO_PlayerData::TellIfItWaits();
    ZO_WeaponData* weapon = Selected();
    const auto cost = weapon ? data_WeaponPotenInfo::FindCost(_weaponInfo->rating, weapon->poten) : std::nullopt;
    // The `<=` keeps at least one copy back: at a cost of 5 parts, 5 are refused and 6 leave 1. An
    // empty cost, for want of a weapon or of a further step, refuses too.
    if (!cost || weapon->parts <= cost->parts || !CanPay(ItemType::PotenStone, cost->stones)) return false;

    ++JobFor(jobInfo.potenJobList, weapon->id).count;
    jobInfo.money[ItemType::PotenStone] -= cost->stones;
    ++weapon->poten;
    weapon->parts -= cost->parts;
    return true;
}

bool Zo_WeaponUpgradeManager::DoProduct() {
    ZO_PlayerData::TellIfItWaits();
    const data_WeaponProductionInfo* production =
        _weaponInfo ? data_WeaponProductionInfo::Find(_weaponInfo->id) : nullptr;
    if (!production || !CanProduct(*production)) return false;

    // The job goes under the id of the forged weapon, while the copies below come off the source
    // weapon.
    ++JobFor(jobInfo.productJobList, production->id).count;
    jobInfo.money[ItemType::WeaponEssence] -= production->essenceAmount;
    jobInfo.money[ItemType::GemCoin] -= production->gemCoinAmount;
    // The result of Find needs no check, because CanProduct has just made sure that the source
    // weapon is owned.
    _weaponInventory.Find(production->ConditionWeaponId)->parts -= production->weaponAmount;
    _weaponInventory.AddWeapon(ZO_WeaponData::NewWeaponData(production->id));
    return true;
}

bool Zo_WeaponUpgradeManager::MeetsProductCondition(const data_WeaponProductionInfo& production) const {
    const ZO_WeaponData* from = GetWeaponData(production.ConditionWeaponId);
    if (!from) return false;
    // Owning the product already waives the level and poten, but the source weapon must be owned
    // in either case.
    return GetWeaponData(production.id) ||
           (from->level >= production.conditionWeaponLevel && from->poten >= production.conditionWeaponPotenLevel);
}

// Even a repeated forging needs the copies, the essence and the gem coins. Exactly weaponAmount
// copies will do, which leaves the source weapon with 0 parts.
bool Zo_WeaponUpgradeManager::CanProduct(const data_WeaponProductionInfo& production) const {
    return MeetsProductCondition(production) && GetParts(production.ConditionWeaponId) >= production.weaponAmount &&
           CanPay(ItemType::WeaponEssence, production.essenceAmount) &&
           CanPay(ItemType::GemCoin, production.gemCoinAmount);
}
