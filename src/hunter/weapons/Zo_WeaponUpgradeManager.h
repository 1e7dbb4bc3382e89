#pragma once
#include "backend/Staging.h"
#include "records/saved/ZO_WeaponInventory.h"
#include "records/tables/Equipment.h"
#include "records/tables/Prices.h"

// Stages what the player does on the weapon screen. The actions work on the weapon that UpdateData has selected; one
// that answers false has changed nothing. Records that it hands out are good until the next action.
class Zo_WeaponUpgradeManager : public StagingOf<WeaponJobs> {
public:
    using Rating = data_WeaponInfo::Rating;

    void Init();
    void UpdateData(const data_WeaponInfo& weaponInfo) { _weaponInfo = &weaponInfo; }
    const ZO_WeaponData* GetWeaponData(int itemId) const { return _weaponInventory.Find(itemId); }
    int GetParts(int itemId) const;
    const std::vector<ZO_WeaponData>& weapons() const { return _weaponInventory.weapons; }

    bool DoEnchant(int amount);
    bool DoImprove(int count);  // copies to spend: whole tens
    bool DoDecomposition(int count);
    bool DoPoten();
    bool DoProduct();

    static bool CanDecompose(const data_WeaponInfo& weaponInfo) { return weaponInfo.rating >= Rating::S; }
    // A first copy is only for those who have raised the weapon that it is forged from.
    bool MeetsProductCondition(const data_WeaponProductionInfo& production) const;
    bool CanProduct(const data_WeaponProductionInfo& production) const;

    static double GetEnchantPrice(Rating rating, int curLevel, int amount);
    static double GetWeaponEssencePrice(Rating rating, int curLevel, int amount);

private:
    ZO_WeaponData* Selected();

    const data_WeaponInfo* _weaponInfo = nullptr;
    ZO_WeaponInventory _weaponInventory;
};

namespace ZO_GamePlay {
extern Zo_WeaponUpgradeManager weaponUpgradeManager;
}
