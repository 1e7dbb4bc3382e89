/*
 * Fills the card of one skill, open or locked, and asks for its levels. The level comes from the
 * manager's local data, and the price is worked out from that same level. A click goes out through
 * onCellClicked, whose answer decides whether a held button goes on.
 */
#include "hunter/training/HunterSkillListItem.h"

#include "battle/combat/Damage.h"
#include "engine/text/Localisation.h"
#include "foundation/utils/Wording.h"
#include "hunter/training/Zo_HunterUpgradeManager.h"
#include "records/ZO_Constants.h"

namespace {

// These three steepen the curve of a stat. Their worth is told in points, all others' in percent.
bool CountsInPoints(const data_SkillInfo& skill) {
    return skill.isSuper && skill.passive != PassiveType::Skill_Faith && skill.passive != PassiveType::Skill_Radiance;
}

// Answers the bare number, without a percent sign, as the caller knows the unit from
// CountsInPoints. A fraction of 0.125 becomes 12.50; points are scaled by SUPER_SKILL_MULTIPLY
// instead of 100.
std::string HunterSkillWorth(const data_SkillInfo& skill, int level) {
    const float perLevel = data_PassiveData::ValueOf(skill.passive);
    float value = skill.isSuper ? data_HunterSkillEnchantInfo::CalculateSuperSkill(level, perLevel)
                                : data_HunterSkillEnchantInfo::Calculate(level, perLevel);
    // Converted with the same constant as in the stat list, so that both tell penetration in the
    // same measure.
    if (skill.passive == PassiveType::Skill_Penetration) value *= kDefenseIgnoredPerPenetration;
    return Number(value * (CountsInPoints(skill) ? ZO_Constants::SUPER_SKILL_MULTIPLY : 100), "F2");
}

}  // namespace

void HunterSkillListItem::UpdateData(int skillId) {
    _skillId = skillId;
    const Zo_HunterUpgradeManager& manager = ZO_GamePlay::hunterUpgradeManager;
    const data_SkillInfo& skill = *data_SkillInfo::FindById(skillId);
    const bool isOpen = manager.IsUnlocked(skill);
    _goOpen->SetActive(isOpen);
    _goLock->SetActive(!isOpen);
    _icon->sprite = skill.skillRes;
    _icon->grey = !isOpen;
    // A locked card leaves here, before a level or a price is looked up.
    if (!isOpen) return ShowLocked(skill);

    const int level = manager.localHunterData.GetSkillLevel(skillId);
    _plate->other = skill.isSuper;
    _textTitle->text = Localisation::Translate(skill.title, level);
    _textDesc->text = Localisation::Translate(skill.desc, HunterSkillWorth(skill, level));
    _goNext->SetActive(level < skill.maxLevel);
    const std::string next = HunterSkillWorth(skill, level + 1);
    _textNext->text = CountsInPoints(skill) ? next : Wording::Percent(next);
    _button->label->text = Localisation::Translate("Popup/str_Strength", 1);
    // The price is that of one level from the level shown, even while a long hold buys five at a
    // time.
    _button->Set({.item = manager.CurrencyOf(skill),
                  .price = manager.GetHunterSkillEnchantPrice(skillId, level, 1),
                  .showsBalance = skill.isSuper});
}

void HunterSkillListItem::ShowLocked(const data_SkillInfo& skill) {
    // If conditionId has no record, the name is left empty and the text is still shown.
    const data_SkillInfo* before = data_SkillInfo::FindById(skill.conditionId);
    _textLockTitle->text = Localisation::Translate(skill.nameAlias);
    _textLock->text = Localisation::Translate(
        "Notice/str_NoHunterSkillToEnchant", before ? Localisation::Translate(before->nameAlias) : "", skill.condition);
}

// Held for long, a plain skill is bought five levels at a time, for as long as that can be had.
void HunterSkillListItem::OnClickItem() {
    const bool fast =
        _button->HoldCount() > ZO_Constants::MIN_HOLD_TO_MULTI_ENCHANT && !data_SkillInfo::FindById(_skillId)->isSuper;
    // A refusal ends the hold and skips the celebration. When five levels are refused, no smaller
    // amount is tried in their place.
    if (!onCellClicked(_skillId, fast ? 5 : 1)) return _button->StopHolding();
    _button->Celebrate();
    _spark->Play();
}
