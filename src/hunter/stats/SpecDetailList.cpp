/*
 * Shows one stat with a line for each of its sources. OnShow computes the row anew from the
 * PlayerSpec it was opened with, fits the height to the number of details and fills the list,
 * where the type of a detail picks its label and icon from a table.
 */
#include "hunter/stats/SpecDetailList.h"

#include "engine/text/Localisation.h"

namespace {

// By DetailType.
constexpr struct {
    const char* label;
    const char* icon;
} kDetailLooks[] = {
    {"Inventory/str_BasicRate", "Money_RouletteTicket"},
    {"Inventory/str_HoldWeapon", "Money_Weapon"},
    {"Inventory/str_HoldArtifact", "Source_Artifact"},
    {"Inventory/str_HoldCollection", "Source_Collection"},
    {"Inventory/str_HoldMonsterBuff", "Money_Monster"},
    {"Inventory/str_HoldHunterSkill", "Skill_Arousal"},
    {"Inventory/str_HoldAbility", "Source_Costume"},
    {"Inventory/str_HoldMedalBuff", "Medal_01"},
    {"Inventory/str_HoldRune", "Rune_Atk"},
    {"Inventory/str_Diploma", "Source_Diploma"},
    {"Inventory/str_HoldAmountMul", "Money_PotenStone"},
    {"Inventory/str_HoldProbability", "Stat_CriticalChance"},
    {"Inventory/str_HoldSoulBuff", "Money_SoulBuff"},
    {"Inventory/str_HoldEventBuff", "Source_Event"},
    {"Inventory/str_HoldHunterSkin", "Source_Skin"},
    {"Inventory/str_HoldMonsterLab", "Source_Laboratory"},
};

}  // namespace

void SpecDetailList::OnShow() {
    const PlayerSpecRow row = PlayerSpecRow::Of(_spec);
    _popupTitle->AddCloseEvent([this] { Close(); });
    _popupTitle->SetTitleText(Localisation::Translate(row.label));
    _icon->sprite = row.icon;
    _textValue->text = row.value;

    constexpr float kAroundList = 172;
    // Each detail adds the height of a cell and its spacing to the fixed part around the list; the
    // width stays as it is.
    _rtContents->SetSize(
        {_rtContents->Size().x, kAroundList + float(row.details.size()) * (_list->cell.y + _list->spacing)});
    // The row is captured by value, so the details are still there if a line is filled after
    // OnShow has returned.
    _list->Show<StatLine>(row.details.size(), [row](StatLine& line, int index) {
        const PlayerSpecRow::Detail& detail = row.details[index];
        // The index is not checked: the table needs a row for each DetailType, in the order of the
        // enum.
        const auto& look = kDetailLooks[size_t(detail.detailType)];
        line.Show({look.icon, Localisation::Translate(look.label), detail.value, detail.counts});
    });
}
