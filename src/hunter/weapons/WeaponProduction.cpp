#include "hunter/weapons/WeaponProduction.h"

#include "engine/text/Format.h"
#include "foundation/utils/ZO_Utils.h"
#include "hunter/weapons/Zo_WeaponUpgradeManager.h"
#include "ui/dialogs/PopupInstanceToast.h"

namespace {

void ShowForgeAmount(Text& text, double have, int need) {
    text.text = Format("{0}/{1}", ZO_Utils::ShortNotation(std::trunc(have)), ZO_Utils::ShortNotation(need));
    text.other = have < need;
}

}  // namespace

void WeaponProduction::UpdateData(const data_WeaponInfo& weaponInfo) {
    const Zo_WeaponUpgradeManager& manager = ZO_GamePlay::weaponUpgradeManager;
    const data_WeaponProductionInfo* production = data_WeaponProductionInfo::Find(weaponInfo.id);
    const data_WeaponInfo* from = production ? data_WeaponInfo::Find(production->ConditionWeaponId) : nullptr;
    _canProduction = from && manager.CanProduct(*production);
    _goProduction->SetActive(from != nullptr);
    _goNonProduction->SetActive(!from);
    if (!from) return;

    _cardFrom->Show(*from, manager.GetWeaponData(from->id));
    _cardMade->Show(weaponInfo);
    _iconWeapon->sprite = from->weaponRes;
    ShowForgeAmount(*_textWeapon, manager.GetParts(from->id), production->weaponAmount);
    ShowForgeAmount(*_textEssence, Staging::Balance(ItemType::WeaponEssence), production->essenceAmount);
    ShowForgeAmount(*_textGemCoin, Staging::Balance(ItemType::GemCoin), production->gemCoinAmount);
    _buttonProduct->SetGrey(!_canProduction);
}

void WeaponProduction::OnClickProduct() {
    if (_canProduction)
        onProduction.Raise();
    else
        PopupInstanceToast::Show("Notice/str_NotProduction");
}
