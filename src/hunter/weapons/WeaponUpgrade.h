/*
 * Holds the enchant, improve, poten and forge tabs with their red dots, and the condition view
 * that can take their place. One call to OnSelectWeapon refreshes the whole panel for a weapon;
 * after that the toggles merely switch which group is seen, without new data.
 */
#pragma once
#include "engine/widgets/Toggle.h"
#include "hunter/copies/ImproveView.h"
#include "hunter/copies/PotenView.h"
#include "hunter/weapons/WeaponEnchant.h"
#include "hunter/weapons/WeaponEnchantGrade.h"
#include "hunter/weapons/WeaponProductCondition.h"
#include "hunter/weapons/WeaponProduction.h"
#include "ui/widgets/RedDot.h"

// The four tabs of the weapon screen. It only fills them; what they ask for goes straight to the screen.
class WeaponUpgrade : public Component {
    COMPONENT(WeaponUpgrade, Component)

public:
    // The values index _toggles. Product must stay last, because OnToggleProduction picks the last
    // toggle.
    INNER_ENUM(Category, Enchant, Improve, Poten, Product)

    Part<Object> _goTabs, _goNotices;
    std::vector<Part<Toggle>> _toggles;  // by category
    std::vector<Part<Object>> _groups;
    Part<RedDot> _noticeImprove, _noticePoten, _noticeProduct;
    Part<WeaponEnchantGrade> _weaponEnchantGrade;
    Part<WeaponEnchant> _weaponEnchant;
    Part<ImproveView> _weaponImprove;
    Part<PotenView> _weaponPoten;
    Part<WeaponProduction> _weaponProduction;
    Part<WeaponProductCondition> _weaponProductCondition;
    FIELDS(_goTabs, _goNotices, _toggles, _groups, _noticeImprove, _noticePoten, _noticeProduct, _weaponEnchantGrade,
           _weaponEnchant, _weaponImprove, _weaponPoten, _weaponProduction, _weaponProductCondition)
    HANDLERS(OnToggle, OnToggleProduction)

    void Init(Category category);
    // weaponData is null for a weapon that the player does not own.
    void OnSelectWeapon(const data_WeaponInfo& weaponInfo, const ZO_WeaponData* weaponData);

private:
    void OnToggle();
    // Leaves the condition view for the forge tab.
    void OnToggleProduction();
    // The condition and the tabs with their dots exclude each other: showing one hides the other.
    void ShowCondition(bool isOn);
    void UpdateImprove(const data_WeaponInfo& weaponInfo);
    void UpdatePoten(const data_WeaponInfo& weaponInfo, const ZO_WeaponData* weaponData);
};
