#pragma once
#include "engine/routines/Routine.h"
#include "hunter/weapons/WeaponForge.h"
#include "hunter/weapons/WeaponList.h"
#include "hunter/weapons/WeaponSpec.h"
#include "hunter/weapons/WeaponUpgrade.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/RedDot.h"

// The weapon screen. Its actions are staged in Zo_WeaponUpgradeManager, and committed when it closes.
class PopupWeaponList : public ZO_Dialog {
    COMPONENT(PopupWeaponList, ZO_Dialog)

public:
    using Category = WeaponUpgrade::Category;
    struct PopupData {
        int weaponId = 0;  // to select first; 0: the one in the hunter's hand
        Category category = Category::Enchant;
    };
    static void Open(PopupData data);

    Part<PageTitle> _pageTitle;
    Part<Text> _textOwned;
    Part<WeaponForge> _forge;
    Part<WeaponSpec> _weaponSpec;
    Part<WeaponUpgrade> _weaponUpgrade;
    Part<WeaponList> _weaponList;
    Part<Button> _buttonImproveAll;
    Part<RedDot> _noticeImproveAll;
    Part<Object> _cover;  // keeps fingers off while "Merge all" walks through the weapons
    FIELDS(_pageTitle, _textOwned, _forge, _weaponSpec, _weaponUpgrade, _weaponList, _buttonImproveAll,
           _noticeImproveAll, _cover)
    HANDLERS(OnSelectWeapon, DoUse, DoEnchant, DoImprove, DoDecomposition, DoPoten, DoProduct, OnClickImproveAll)

    void OnEnableFS() override {
        _needUpdateHunterData = false;
        _cover->SetActive(false);
    }
    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;
    void OnHide() override;

private:
    void OnClosed() const;
    void OnSelectWeapon(int weaponId);
    void Refresh();
    bool Staged(bool accepted);

    void DoUse();
    void DoEnchant(int amount);
    void DoImprove(int count);
    void DoDecomposition(int count);
    void DoPoten();
    void DoProduct();

    void OnClickImproveAll();
    Routine IEImproveAll();

    PopupData _popupData;
    bool _needUpdateHunterData = false;          // the hunter holds another weapon
    const data_WeaponInfo* _selected = nullptr;  // none before it is shown and once it closes: nothing is staged then
    Routine _IEImproveAll;
};
