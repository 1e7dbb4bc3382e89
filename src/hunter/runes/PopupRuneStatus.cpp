/*
 * Lists the rune bonuses of the upgrade manager's working copy, one row for each entry of a fixed
 * table. That table ties a text key to an icon, a field of the buff and a way of writing the
 * number. ValueText searches the same table by key, which lets the rune screen write its numbers
 * in the same style.
 */
#include "hunter/runes/PopupRuneStatus.h"

#include "engine/text/Localisation.h"
#include "foundation/utils/Wording.h"
#include "hunter/runes/Zo_RuneUpgradeManager.h"
#include "hunter/stats/StatLine.h"

namespace {

// The title does double duty: it is translated for display and is the key that ValueText looks
// for.
struct RuneSpec {
    std::string_view title;
    const char* icon;  // the first rune that gives it
    // A pointer to member, so one loop can read a different field of the buff for each row.
    float ZO_Buff_RuneAbility::*value;
    bool isPercent = true;
};

// Rows appear in this order, and a new bonus needs its entry here to be listed.
constexpr RuneSpec kRuneSpecs[] = {
    {"Skill/str_RuneDescAtk", "Rune_Atk", &ZO_Buff_RuneAbility::attackPower},
    {"Skill/str_RuneDescDef", "Rune_Def", &ZO_Buff_RuneAbility::defense},
    {"Skill/str_RuneDescHp", "Rune_Hp", &ZO_Buff_RuneAbility::hp},
    {"Skill/str_RuneDescAtkSpeed", "Rune_AtkSpeed", &ZO_Buff_RuneAbility::attackSpeed},
    {"Skill/str_RuneDescCriDamage", "Rune_Cri", &ZO_Buff_RuneAbility::criticalDamage},
    {"Skill/str_RuneDescSuperCriChance", "Rune_Prime07", &ZO_Buff_RuneAbility::superCriticalChance},
    {"Skill/str_RuneDescSuperCriDamage", "Rune_Prime08", &ZO_Buff_RuneAbility::superCriticalDamage},
    {"Skill/str_RuneDescSkillDamage", "Rune_Skill", &ZO_Buff_RuneAbility::skillDamage},
    {"Skill/str_RuneDescEvade", "Rune_Prime03", &ZO_Buff_RuneAbility::evade},
    {"Skill/str_RuneDescPrimeBlock", "Rune_Prime10", &ZO_Buff_RuneAbility::block},
    {"Skill/str_RuneDescCoreAtk", "Rune_Prime14", &ZO_Buff_RuneAbility::coreAtk, false},
    {"Skill/str_RuneDescCoreDef", "Rune_Prime12", &ZO_Buff_RuneAbility::coreDef, false},
    {"Skill/str_RuneDescCoreHp", "Rune_Prime13", &ZO_Buff_RuneAbility::coreHp, false},
};

}  // namespace

std::string PopupRuneStatus::ValueText(std::string_view title, float value) {
    const auto spec = std::ranges::find(kRuneSpecs, title, &RuneSpec::title);
    // A key that is not in the table counts as a percentage, the same default as RuneSpec has.
    const bool isPercent = spec == std::end(kRuneSpecs) || spec->isPercent;
    // Both ways scale by 100 and ask for two decimals, so 0.125 becomes 12.5 in either; only the
    // notation differs.
    return isPercent ? Wording::Percent(value * 100, "N2") : Number(value * 100, "N2");
}

void PopupRuneStatus::OnShow() {
    _popupTitle->AddCloseEvent([this] { Close(); });
    if (const data_RuneInfo* great = ZO_GamePlay::runeUpgradeManager.GetCurPrimeRuneInfo())
        _greatRune->sprite = great->runeRes;
    const ZO_Buff_RuneAbility buff = ZO_GamePlay::runeUpgradeManager.GetBuffList();
    // The buff is captured by value, so the callback does not lean on a local that ends with
    // OnShow.
    _list->Show<StatLine>(std::size(kRuneSpecs), [buff](StatLine& line, int row) {
        const RuneSpec& spec = kRuneSpecs[row];
        const float value = buff.*spec.value;
        line.Show({spec.icon, Localisation::Translate(spec.title), ValueText(spec.title, value), value > 0});
    });
}
