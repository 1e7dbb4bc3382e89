/*
 * Fills the enchant tab and turns its clicks into events. UpdateData stores whether the weapon is
 * owned and whether it can be equipped, and OnClickUse later goes by these two flags to raise
 * onUse or show a toast, so they are only as fresh as the last UpdateData. Nothing is paid or
 * changed here: onEnchant just carries a number of levels.
 */
#include "hunter/weapons/WeaponEnchant.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "hunter/weapons/Zo_WeaponUpgradeManager.h"
#include "records/ZO_Constants.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/widgets/Amounts.h"

namespace {

std::string AboutWeapons(const char* key) {
    return Localisation::Translate(key, Localisation::Translate("Item/str_NameWeapon"));
}

}  // namespace

void WeaponEnchant::UpdateData(const data_WeaponInfo& weaponInfo, const ZO_WeaponData* weaponData) {
    _own = weaponData != nullptr;
    const bool inHand = weaponInfo.id == ZO_PlayerData::hunterData.selectedWeaponID;
    _canUse = _own && !inHand;
    _buttonUse->SetGrey(!_canUse);
    _buttonUse->label->text = Localisation::Translate(inHand ? "Label/str_Equipped" : "Label/str_Equip");

    // A weapon that is not owned is priced as if it stood at level 1.
    const int level = _own ? weaponData->level : 1;
    const double price = Zo_WeaponUpgradeManager::GetEnchantPrice(weaponInfo.rating, level, 1);
    const double essence = Zo_WeaponUpgradeManager::GetWeaponEssencePrice(weaponInfo.rating, level, 1);
    const bool hasEssence = Staging::CanPay(ItemType::WeaponEssence, essence);
    // The essence line shows only for a real price: it is 0 for ratings other than U, and
    // kNotForSale when there is no price row.
    _goEssence->SetActive(essence > 0 && essence < data_PriceInfo::kNotForSale);
    if (_goEssence->IsActiveSelf()) _textEssence->text = Amounts::Price(ItemType::WeaponEssence, essence);
    _textEssence->other = !hasEssence;

    std::string refusal;
    if (!_own)
        refusal = AboutWeapons("Notice/str_NotOwn");
    else if (!hasEssence)
        refusal = PriceButton::NotEnough(ItemType::WeaponEssence);
    _buttonEnchant->Set({ItemType::EnchantStone, price, refusal});
}

void WeaponEnchant::OnClickUse() {
    if (_canUse)
        onUse.Raise();
    else
        PopupInstanceToast::Show({.msg = AboutWeapons(_own ? "Notice/str_alreadyUse" : "Notice/str_NotOwn")});
}

void WeaponEnchant::OnClickEnchant() {
    // The hold count must pass the threshold, not just reach it, before one click asks for several
    // levels.
    const bool isQuick = _buttonEnchant->HoldCount() > ZO_Constants::MIN_HOLD_TO_MULTI_ENCHANT;
    onEnchant.Raise(isQuick ? ZO_Constants::MULTI_ENCHANT_COUNT : 1);
}
