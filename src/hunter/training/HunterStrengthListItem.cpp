#include "hunter/training/HunterStrengthListItem.h"

#include <cmath>

#include "engine/text/Localisation.h"
#include "foundation/utils/ZO_Utils.h"
#include "hunter/training/Zo_HunterUpgradeManager.h"
#include "records/tables/Prices.h"

void HunterStrengthListItem::UpdateData(const Preview& stat) {
    if (const data_PassiveData* passive = data_PassiveData::Find(stat.passive)) {
        _icon->sprite = passive->res;
        _textTitle->text = Localisation::Translate(passive->alias);
    }
    // The first levels of defense bring less than a whole point.
    const bool isFine = stat.next < 1000 && stat.next - stat.value < 1;
    _textValue->text = isFine ? Number(stat.value, "0.0") : ZO_Utils::ShortNotation8Digits(stat.value);
    _textNext->text = isFine ? Number(stat.next, "0.0") : ZO_Utils::ShortNotation8Digits(stat.next);
    _goNext->SetActive(Zo_HunterUpgradeManager::GetHunterSpecEnchantPrice(stat.level, 1) < data_PriceInfo::kNotForSale);
    _textDesc->text = Localisation::Translate(stat.description, _textValue->text,
                                              ZO_Utils::ShortNotation(std::floor(stat.bonus * 100)), stat.factor);
    SetTextLevel(stat.level);
    UpdateButtonState(stat.level);
}

void HunterStrengthListItem::SetTextLevel(int level) {
    _textLevel->text = Localisation::Translate("Popup/str_LvPrefix") + Number(level, "#,##0");
    const data_HunterStatEnchantInfo* grade = data_HunterStatEnchantInfo::FindByLevel(level);
    if (!grade) return;
    _textGrade->text = Format("{0} {1}", Localisation::Translate("Popup/str_HunterStatGrade"), grade->grade);
    _textProgress->text = Format("{0}/{1}", level, grade->maxLevel);
    _progress->Set(level - grade->minLevel, grade->upgradeLevel);
}

void HunterStrengthListItem::UpdateButtonState(int level) {
    const auto offer = [level](PriceButton& button, int amount) {
        button.label->text = Format("{0}+{1}", Localisation::Translate("Popup/str_Strength"), amount);
        button.Set({ItemType::Gold, Zo_HunterUpgradeManager::GetHunterSpecEnchantPrice(level, amount)});
    };
    offer(*enchantButonSmall, 1);
    offer(*enchantButonBig, 10);
}

void HunterStrengthListItem::OnClickUpgrade(int amount) {
    if (!onUpgrade || !onUpgrade(amount)) return;
    (amount == 1 ? enchantButonSmall : enchantButonBig)->Celebrate();
    _spark->Play();
}
