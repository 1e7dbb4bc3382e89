/*
 * Fills the lobby's list of skills, with the effect of the present level beside that of the next.
 * Build gives each item its row and the two callbacks; the item reads its level through
 * battleDataManager whenever SetContent runs. An upgrade goes through onEnchant, and after a yes
 * the item reads everything again, so it keeps no level of its own.
 */
#include "arena/worldboss/skills/WorldBossSkillList.h"

#include "arena/worldboss/ZO_BattleDataManager.h"
#include "arena/worldboss/skills/BotSkill.h"
#include "engine/text/Localisation.h"
#include "records/tables/GameData.h"
#include "ui/dialogs/PopupInstanceToast.h"

void WorldBossSkillList::Build(std::function<bool(int)> onEnchant, std::function<void()> onShort) {
    Show<WorldBossSkillListItem>(Tables().worldBossSkillInfoList.size(), [=](WorldBossSkillListItem& item, int index) {
        item.onEnchant = onEnchant;
        item.onShort = onShort;
        item.UpdateData(Tables().worldBossSkillInfoList[index]);
    });
}

void WorldBossSkillListItem::UpdateData(const data_WorldBossSkillInfo& row) {
    // The pointer is kept for later clicks, so the row has to outlive the item.
    _row = &row;
    _icon->sprite = row.skillRes;
    _textName->text = Localisation::Translate(row.nameAlias);
    _textReload->text = Localisation::Translate("Battle/str_SkillFuncCollTime", row.reloadTime);
    SetContent();
}

void WorldBossSkillListItem::SetContent() {
    const ZO_WorldBossSkillData* held = ZO_GamePlay::battleDataManager.GetSkillData(_row->id);
    // A skill the player doesn't hold is shown with the values of a default record.
    const ZO_WorldBossSkillData skill = held ? *held : ZO_WorldBossSkillData{};
    const bool isMaxLevel = skill.lv >= _row->maxLevel;
    _textLevel->text = Localisation::Translate("Popup/str_LvPrefix") + Number(skill.lv);
    if (isMaxLevel) _textLevel->text += Format(" ({0})", Localisation::Translate("Label/str_Max"));
    _textCount->text = Localisation::Translate("Battle/str_SkillFuncCount", _row->CalcMaxCount(skill.lv));
    _textDesc->text = Describe(skill.lv);
    // At the top level the refusal text is filled in; below it the text is empty. The balance is
    // the number of this skill's own parts.
    _buttonEnchant->Set({.price = double(_row->price),
                         .refusal = isMaxLevel ? Localisation::Translate("Notice/str_MaxWorldBossSkill") : "",
                         .balance = skill.parts,
                         .showsBalance = true});
}

std::string WorldBossSkillListItem::Describe(int level) const {
    const auto now = ZO_WorldBossSkillLevelData::Of(*_row, level);
    // Worked out even at the top level, where write leaves it out.
    const auto next = ZO_WorldBossSkillLevelData::Of(*_row, level + 1);
    const auto write = [&](float value, float nextValue) {
        std::string text = Format("<color=#fff6df>{0}</color>", Number(value, "N2"));
        // Below the top level a value reads like 12.00 › 13.50, now and next.
        if (level < _row->maxLevel) text += Format(" <color=#9df06a>› {0}</color>", Number(nextValue, "N2"));
        return text;
    };
    // Percent options are stored as fractions: 0.15 is shown as 15.00.
    const float times = _row->optionType == data_WorldBossSkillInfo::OptionType::Percent ? 100 : 1;
    const std::string duration = write(now.duration, next.duration);
    const std::string option = write(now.optionPoint * times, next.optionPoint * times);

    enum DescType { kDuration, kOption, kDurationAndOption, kOptionAndDuration };
    const bool isDurationFirst = _row->descType == kDuration || _row->descType == kDurationAndOption;
    // The first placeholder belongs to whatever the row's type names first. Both values are passed
    // even when the type names one.
    return isDurationFirst ? Localisation::Translate(_row->descAlias, duration, option)
                           : Localisation::Translate(_row->descAlias, option, duration);
}

void WorldBossSkillListItem::OnClickItem() {
    // A refusal leaves the item as it was, without any celebration.
    if (!onEnchant(_row->id)) return;
    SetContent();
    _buttonEnchant->Celebrate();
    _powerUp->Play();
}

void WorldBossSkillListItem::OnShortOfBooks() {
    onShort();
    PopupInstanceToast::Show("Notice/str_ShortWorldBossSkillBook");
}
