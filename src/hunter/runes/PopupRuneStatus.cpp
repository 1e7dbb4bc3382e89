#include "hunter/runes/PopupRuneStatus.h"

#include "engine/text/Localisation.h"
#include "gamedata/ZO_GamePlay.h"
#include "hunter/runes/Zo_RuneUpgradeManager.h"
#include "hunter/stats/StatLine.h"

namespace {

struct RuneSpec {
    std::string_view title;
    const char* icon;
    float ZO_Buff_RuneAbility::*value;
    const char* unit = "%";
};

constexpr RuneSpec kRuneSpecs[] = {
    {"Skill/str_RuneDescAtk", "Stat_Attack", &ZO_Buff_RuneAbility::attackPower},
    {"Skill/str_RuneDescDef", "Stat_Defense", &ZO_Buff_RuneAbility::defense},
    {"Skill/str_RuneDescHp", "Stat_Hp", &ZO_Buff_RuneAbility::hp},
    {"Skill/str_RuneDescAtkSpeed", "Stat_AttackSpeed", &ZO_Buff_RuneAbility::attackSpeed},
    {"Skill/str_RuneDescCriDamage", "Skill_CriticalDamage", &ZO_Buff_RuneAbility::criticalDamage},
    {"Skill/str_RuneDescSuperCriChance", "Skill_Faith", &ZO_Buff_RuneAbility::superCriticalChance},
    {"Skill/str_RuneDescSuperCriDamage", "Skill_Radiance", &ZO_Buff_RuneAbility::superCriticalDamage},
    {"Skill/str_RuneDescSkillDamage", "Skill_Skill01Damage", &ZO_Buff_RuneAbility::skillDamage},
    {"Skill/str_RuneDescEvade", "Stat_Evade", &ZO_Buff_RuneAbility::evade},
    {"Skill/str_RuneDescPrimeBlock", "Stat_Block", &ZO_Buff_RuneAbility::block},
    {"Skill/str_RuneDescCoreAtk", "Stat_CoreAttack", &ZO_Buff_RuneAbility::coreAtk, ""},
    {"Skill/str_RuneDescCoreDef", "Stat_CoreDefense", &ZO_Buff_RuneAbility::coreDef, ""},
    {"Skill/str_RuneDescCoreHp", "Stat_CoreHp", &ZO_Buff_RuneAbility::coreHp, ""},
};

}  // namespace

std::string PopupRuneStatus::ValueText(std::string_view title, float value) {
    const auto spec = std::ranges::find(kRuneSpecs, title, &RuneSpec::title);
    return Number(value * 100, "N2") + (spec == std::end(kRuneSpecs) ? "%" : spec->unit);
}

void PopupRuneStatus::OnShow() {
    _popupTitle->AddCloseEvent([this] { Close(); });
    const ZO_Buff_RuneAbility buff = ZO_GamePlay::runeUpgradeManager.GetBuffList();
    _list->Show<StatLine>(std::size(kRuneSpecs), [buff](StatLine& line, int row) {
        const RuneSpec& spec = kRuneSpecs[row];
        const float value = buff.*spec.value;
        line.Show({spec.icon, Localisation::Translate(spec.title), ValueText(spec.title, value), value > 0});
    });
}
