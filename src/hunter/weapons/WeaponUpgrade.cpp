/*
 * Hands the selected weapon to the tabs and sets their red dots. OnSelectWeapon first decides
 * whether the forge condition covers the tabs, then refreshes the views, hidden ones too. The dots
 * repeat what the views have just worked out, so a view must be filled before its dot is set.
 */
#include "hunter/weapons/WeaponUpgrade.h"

#include "engine/text/Localisation.h"
#include "hunter/weapons/Zo_WeaponUpgradeManager.h"

namespace {

SpareCopies CopiesOfWeapon(int weaponId) {
    return {.weaponInfo = data_WeaponInfo::Find(weaponId),
            .parts = ZO_GamePlay::weaponUpgradeManager.GetParts(weaponId)};
}

}  // namespace

void WeaponUpgrade::Init(Category category) {
    // A category past the end falls back to the first tab, so there must be at least one toggle.
    _toggles[size_t(category) < _toggles.size() ? size_t(category) : 0]->Set(true);
}

void WeaponUpgrade::OnSelectWeapon(const data_WeaponInfo& weaponInfo, const ZO_WeaponData* weaponData) {
    // Only a weapon that is not owned and has a recipe is covered by the condition; otherwise the
    // tabs show.
    const data_WeaponProductionInfo* production = weaponData ? nullptr : data_WeaponProductionInfo::Find(weaponInfo.id);
    ShowCondition(production != nullptr);
    if (production) _weaponProductCondition->UpdateData(weaponInfo, *production);

    _weaponEnchant->UpdateData(weaponInfo, weaponData);
    // A weapon that is not owned is shown through a temporary record with just its id set, which
    // is gone after the call.
    _weaponEnchantGrade->UpdateData(weaponInfo, weaponData ? *weaponData : ZO_WeaponData{.id = weaponInfo.id});
    UpdateImprove(weaponInfo);
    UpdatePoten(weaponInfo, weaponData);
    _weaponProduction->UpdateData(weaponInfo);
    _noticeProduct->Show(_weaponProduction->CanProduction());
}

void WeaponUpgrade::UpdateImprove(const data_WeaponInfo& weaponInfo) {
    const SpareCopies copies = CopiesOfWeapon(weaponInfo.id);
    // The rarity notice needs at least one copy; with none, the text passed on is empty.
    const bool isTooCommon = copies.parts > 0 && !Zo_WeaponUpgradeManager::CanDecompose(weaponInfo);
    _weaponImprove->Show(copies, CopiesOfWeapon(weaponInfo.improve),
                         isTooCommon ? Localisation::Translate("Notice/str_NotEnoughRarity") : "");
    _noticeImprove->Show(_weaponImprove->CanImprove());
}

void WeaponUpgrade::UpdatePoten(const data_WeaponInfo& weaponInfo, const ZO_WeaponData* weaponData) {
    // levelsPerStep is found by asking a throwaway record with a poten of 1 for its poten level.
    PotenView::Potential potential{.item = CopiesOfWeapon(weaponInfo.id),
                                   .own = weaponData != nullptr,
                                   .level = weaponData ? weaponData->level : 0,
                                   .poten = weaponData ? weaponData->poten : 0,
                                   .levelsPerStep = ZO_WeaponData{.id = weaponInfo.id, .poten = 1}.GetPotenLevel()};
    // Looked up after the rest because it depends on the poten set above, which is 0 for a weapon
    // not owned.
    potential.cost = data_WeaponPotenInfo::FindCost(weaponInfo.rating, potential.poten);
    _weaponPoten->Show(potential);
    _noticePoten->Show(_weaponPoten->CanPoten());
}

void WeaponUpgrade::OnToggle() {
    // Toggle and group are paired by index, so there must be no fewer toggles than groups.
    for (size_t tab = 0; tab < _groups.size(); ++tab) _groups[tab]->SetActive(_toggles[tab]->IsOn());
}

void WeaponUpgrade::OnToggleProduction() {
    ShowCondition(false);
    _toggles.back()->Set(true);
}

void WeaponUpgrade::ShowCondition(bool isOn) {
    _weaponProductCondition->GetObject().SetActive(isOn);
    _goTabs->SetActive(!isOn);
    _goNotices->SetActive(!isOn);
}
