/*
 * Shows the cost of forging the selected weapon and asks for it through onProduction; nothing is
 * spent here. UpdateData picks the panel to show and stores _canProduction and _copied.
 * OnClickProduct goes by these: a toast when forging is not possible, the event at once for a
 * first copy, and a question before a further one.
 */
#include "hunter/weapons/WeaponProduction.h"

#include "engine/text/Localisation.h"
#include "hunter/weapons/Zo_WeaponUpgradeManager.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupToast.h"
#include "ui/widgets/Amounts.h"

namespace {

void ShowForgeAmount(Text& text, ItemType item, double have, int need) {
    text.text = Format("{0}/{1}", Amounts::Owned(item, have), Amounts::Price(item, need));
    // Having exactly the needed amount is enough.
    text.other = have < need;
}

}  // namespace

void WeaponProduction::UpdateData(const data_WeaponInfo& weaponInfo) {
    const Zo_WeaponUpgradeManager& manager = ZO_GamePlay::weaponUpgradeManager;
    const data_WeaponProductionInfo* production = data_WeaponProductionInfo::Find(weaponInfo.id);
    // Stays null without a recipe, and also when the recipe's source weapon is not in the table.
    const data_WeaponInfo* from = production ? data_WeaponInfo::Find(production->ConditionWeaponId) : nullptr;
    _canProduction = from && manager.CanProduct(*production);
    // This keeps the address of the caller's row, so the row must still exist when the button is
    // clicked.
    _copied = manager.GetWeaponData(weaponInfo.id) ? &weaponInfo : nullptr;
    _goProduction->SetActive(from != nullptr);
    _goNonProduction->SetActive(!from);
    // _canProduction is already false here, so a click is refused even though the button's grey is
    // not updated.
    if (!from) return;

    _cardFrom->Show(*from, manager.GetWeaponData(from->id));
    _cardMade->Show(weaponInfo);
    _iconWeapon->sprite = from->weaponRes;
    ShowForgeAmount(*_textWeapon, ItemType::Weapon, manager.GetParts(from->id), production->weaponAmount);
    ShowForgeAmount(*_textEssence, ItemType::WeaponEssence, Staging::Balance(ItemType::WeaponEssence),
                    production->essenceAmount);
    ShowForgeAmount(*_textGemCoin, ItemType::GemCoin, Staging::Balance(ItemType::GemCoin), production->gemCoinAmount);
    _buttonProduct->SetGrey(!_canProduction);
}

// The screen opens at the weapon in the hand, and a dot leads here, while the next weapon needs the same essence.
void WeaponProduction::OnClickProduct() {
    if (!_canProduction) return PopupInstanceToast::Show("Notice/str_NotProduction");
    if (!_copied) return onProduction.Raise();
    // The dialog may outlast this component, so the callback tests its Ref before raising the
    // event.
    const auto accept = [self = Ref(this)] {
        if (self) self->onProduction.Raise();
    };
    PopupToast::Show(
        {.titleAlias = "Notice/str_Notify",
         .contentsMsg = Localisation::Translate("Notice/str_ForgeCopy", Localisation::Translate(_copied->nameAlias)),
         .onAcceptCallback = accept,
         .onDenyCallback = [] {}});
}
