/*
 * Sets the level and poten of the weapon that a recipe starts from against what the recipe
 * demands, and opens the way to the forge tab. UpdateData keeps the manager's verdict in
 * _isProduct, and OnClickProduct goes by it to raise goProduction or show a toast.
 */
#include "hunter/weapons/WeaponProductCondition.h"

#include "engine/text/Localisation.h"
#include "hunter/weapons/Zo_WeaponUpgradeManager.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/widgets/ItemLooks.h"

namespace {

std::string ForgeCondition(int have, int need) { return ItemLooks::LevelCondition(have, need, have >= need); }

}  // namespace

void WeaponProductCondition::UpdateData(const data_WeaponInfo& weaponInfo,
                                        const data_WeaponProductionInfo& production) {
    const Zo_WeaponUpgradeManager& manager = ZO_GamePlay::weaponUpgradeManager;
    const ZO_WeaponData* from = manager.GetWeaponData(production.ConditionWeaponId);
    _textTitle->text =
        Localisation::Translate("Popup/str_WeaponProductCondition", Localisation::Translate(weaponInfo.nameAlias));
    // A source weapon that is not owned counts as level 0 and poten 0.
    _textLevel->text = ForgeCondition(from ? from->level : 0, production.conditionWeaponLevel);
    _textPoten->text = ForgeCondition(from ? from->poten : 0, production.conditionWeaponPotenLevel);
    if (const data_WeaponInfo* fromInfo = data_WeaponInfo::Find(production.ConditionWeaponId)) _card->Show(*fromInfo);
    // This asks for the condition alone, not CanProduct, so the button can be lit while copies,
    // essence or gem coins are still short.
    _isProduct = manager.MeetsProductCondition(production);
    _buttonProduct->SetGrey(!_isProduct);
}

void WeaponProductCondition::OnClickProduct() {
    if (_isProduct)
        goProduction.Raise();
    else
        PopupInstanceToast::Show("Notice/str_NotProduction");
}
