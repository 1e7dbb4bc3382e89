/*
 * Fills one line for a weapon's passive: its name, its value now and, where the line has room for
 * it, the value at the next level and the gain. UpdatePassive works out the numbers, and
 * BuildStringData turns each into text, with unit and decimals chosen by type and size.
 */
#include "hunter/weapons/WeaponPassive.h"

#include "engine/scene/Object.h"
#include "engine/text/Localisation.h"
#include "foundation/utils/Wording.h"
#include "foundation/utils/ZO_Utils.h"

void WeaponPassive::UpdatePassive(const data_WeaponInfo& weaponInfo, const ZO_WeaponData& weapon, PassiveType type) {
    const data_PassiveData* passive = type == PassiveType::No ? nullptr : data_PassiveData::Find(type);
    // The line hides itself when there is no such passive or when the weapon's level has no
    // enchant row.
    const bool shown = passive && data_WeaponEnchantInfo::Find(weapon.level);
    GetObject().SetActive(shown);
    if (!shown) return;

    const auto valueAt = [&](int level) {
        return BuildStringData(type, passive->WeaponBonus(level, weapon.GetPotenLevel(), weaponInfo.passiveCoef));
    };
    _textName->text = Localisation::Translate(passive->alias);
    _textValue->text = valueAt(weapon.level);
    if (!_textNext) return;

    const data_WeaponEnchantInfo* grade = data_WeaponEnchantInfo::Find(weapon.level + 1);
    _textNext->text = grade ? valueAt(weapon.level + 1) : Localisation::Translate("Notice/str_MaxLevel");
    // The gain comes from the next level's passiveRate, without the poten level that valueAt takes
    // in.
    _textPlus->text =
        grade ? BuildStringData(type, passive->attributeValue * weaponInfo.passiveCoef * grade->passiveRate) : "";
}

std::string WeaponPassive::BuildStringData(PassiveType type, float value) {
    // What one high level adds needs more decimals than any whole bonus.
    switch (type) {
        case PassiveType::Weapon_SkillCoolTimeBonus:
            return "+" + Number(value * 10000, value < 0.00001f ? "0.##" : "#,##0.#");
        case PassiveType::Weapon_Core_AttackBonus:
        case PassiveType::Weapon_Core_DefenseBonus:
        case PassiveType::Weapon_Core_HpBonus: {
            // A value of 99 becomes 990,000 and keeps two decimals; 100 becomes 1,000,000 and goes
            // to the short notation.
            constexpr float kFits = 1e6f;
            const float shown = value * 10000;
            return shown < kFits ? Format("+{0:N2}", shown) : "+" + ZO_Utils::ShortNotationHud(shown);
        }
        default: break;
    }
    // The last test that holds wins, so they must run from large to small. They look at the raw
    // value, not the percentage: 0.125 takes "0.###" and then shows as 12.5 percent.
    const char* format = "#,##0.##";
    if (value < 1) format = "0.###";
    if (value < 0.0001f) format = "0.####";
    if (value < 0.000001f) format = "0.#####";
    return "+" + Wording::Percent(value * 100, format);
}
