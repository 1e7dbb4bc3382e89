/*
 * Shows the selected weapon's level and passives. While the poten level is below 1 just the plain
 * level appears; from 1 on, the battle level, plain level and poten level stand together, with the
 * poten count beside them.
 */
#include "hunter/weapons/WeaponSpec.h"

#include "engine/text/Localisation.h"

void WeaponSpec::UpdateData(const data_WeaponInfo& weaponInfo, const ZO_WeaponData& weapon) {
    const int potenLevel = weapon.GetPotenLevel();
    if (potenLevel < 1) {
        _textLevel->text = Localisation::Translate("Popup/str_PotenTotalLevel", weapon.level);
        _textPoten->text.clear();
    } else {
        _textLevel->text =
            Localisation::Translate("Monster/str_MonsterSpecLevel", weapon.GetBattleLevel(), weapon.level, potenLevel);
        _textPoten->text = Format("+{0}", weapon.poten);
    }
    _attackHave->UpdatePassive(weaponInfo, weapon, weaponInfo.passiveAttack);
    // The attack passive fills both the owned and the in-hand line, with the same value.
    _attackUse->UpdatePassive(weaponInfo, weapon, weaponInfo.passiveAttack);
    _weaponPassiveHave->UpdatePassive(weaponInfo, weapon, weaponInfo.passiveHave);
    _weaponPassiveUse->UpdatePassive(weaponInfo, weapon, weaponInfo.passiveUse);
}
