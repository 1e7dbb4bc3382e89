/*
 * Shows a weapon's current and next level, its progress within its grade and its passives, which
 * are filled by WeaponPassive. The grade and the end of the levels both come from looking up
 * data_WeaponEnchantInfo by level: no row for level + 1 reads as the maximum level.
 */
#include "hunter/weapons/WeaponEnchantGrade.h"

#include "engine/text/Localisation.h"

void WeaponEnchantGrade::UpdateData(const data_WeaponInfo& weaponInfo, const ZO_WeaponData& weapon) {
    _textNow->text = Localisation::Translate("Popup/str_PotenTotalLevel", weapon.level);
    _textNext->text = data_WeaponEnchantInfo::Find(weapon.level + 1)
                          ? Localisation::Translate("Popup/str_PotenTotalLevel", weapon.level + 1)
                          : Localisation::Translate("Notice/str_MaxLevel");
    if (const data_WeaponEnchantInfo* grade = data_WeaponEnchantInfo::Find(weapon.level)) {
        _textGrade->text = Localisation::Translate("Skill/str_EnchantGrade", int(grade->grade));
        _textLevel->text = Format("{0}/{1}", weapon.level, grade->maxLevel);
        // The bar counts from the start of the grade: with requireLevel 100 and maxLevel 200,
        // level 150 gives 50 of 100.
        _bar->Set(weapon.level - grade->requireLevel, grade->maxLevel - grade->requireLevel);
    } else {
        _textGrade->text.clear();
        _textLevel->text.clear();
        _bar->Set(0);
    }
    _plusAttack->UpdatePassive(weaponInfo, weapon, weaponInfo.passiveAttack);
    _plusHave->UpdatePassive(weaponInfo, weapon, weaponInfo.passiveHave);
    _plusUse->UpdatePassive(weaponInfo, weapon, weaponInfo.passiveUse);
}
