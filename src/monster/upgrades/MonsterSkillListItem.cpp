/*
 * Describes one skill of a monster and offers its next step. RefreshCellView reads the staged
 * monster, SkillLineOf picks the function that words the line, and SkillOfferOf sets price and
 * refusal. The two damage skills share DescribeMonsterSkill and differ in the stats they hand to
 * it. An unowned monster goes through the same path with level 0.
 */
#include "monster/upgrades/MonsterSkillListItem.h"

#include "battle/combat/Damage.h"
#include "foundation/utils/Wording.h"
#include "foundation/utils/ZO_Utils.h"
#include "monster/upgrades/MonsterNotices.h"
#include "monster/upgrades/MonsterStats.h"
#include "monster/upgrades/Zo_MonsterUpgradeManager.h"
#include "records/tables/GameData.h"

namespace {

// What the four kinds of lines differ in. The level of a monster that is not owned is 0.
struct MonsterSkillLine {
    // An empty gain is left out of the cell's text.
    std::string icon, title, description, gain;
};

std::string TitleWithLevel(const std::string& alias, int level) {
    return Localisation::Translate(alias) + (level > 0 ? Localisation::Translate("Skill/str_Level", level) : "");
}

MonsterSkillLine MonsterSkillPenetration(const data_MonsterInfo& info, int level) {
    const data_PassiveData* passive =
        data_PassiveData::Find(info.rating == data_MonsterInfo::Rating::U ? PassiveType::Monster_SkillPenetrationU
                                                                          : PassiveType::Monster_SkillPenetration);
    // Stays 0 while the skill is untrained or has no passive row, so the description then shows 0.
    const float value =
        passive && level > 0 ? data_MonsterSkillEnchantInfo::Calculate(level, passive->attributeValue) : 0;
    // Penetration becomes a share of defense, cut at the most allowed. If a point ignored 0.01 and
    // the most were 0.5, a value of 80 would give 0.8, be cut to 0.5 and be shown as 50.
    const float ignored = std::min(kMostDefenseIgnored, value * kDefenseIgnoredPerPenetration);
    return {.icon = "Skill_Penetration",
            .title = TitleWithLevel("Skill/str_SkillPenetration", level),
            .description = Localisation::Translate("Skill/str_SkillPenetrationDesc", ignored * 100)};
}

MonsterSkillLine MonsterCrowdControlItem(const data_MonsterInfo& info, int level) {
    return {.icon = info.skillCCRes,
            .title = Localisation::Translate(info.skillCCAlias + "Title", level),
            .description = Localisation::Translate(info.skillCCAlias),
            .gain = level > 0 ? Localisation::Translate("Skill/str_AttribueChance", ZO_GamePlay::ControlChance(level))
                              : ""};
}

std::string TeamBuffName(PassiveType buffType) {
    switch (buffType) {
        case PassiveType::SkillBuff_Attack: return Localisation::Translate("Monster/str_SkillDescBuffAttack");
        case PassiveType::SkillBuff_AttackSpeed: return Localisation::Translate("Monster/str_SkillDescBuffAttackSpeed");
        case PassiveType::SkillBuff_MoveSpeed: return Localisation::Translate("Monster/str_SkillDescBuffMoveSpeed");
        case PassiveType::SkillBuff_Defense: return Localisation::Translate("Monster/str_SkillDescBuffDefense");
        case PassiveType::SkillBuff_Hp: return Localisation::Translate("Monster/str_SkillDescBuffHp");
        // Other types get no name, so the percentage stands alone.
        default: return "";
    }
}

// A skill either strengthens the team or hits.
void DescribeMonsterSkill(MonsterSkillLine& line, const data_MonsterInfo& info, int level, double damage, float bonus) {
    const data_PassiveData* buff = data_PassiveData::Find(info.buffType);
    // Both conditions matter: a buff skill whose buff row is missing is worded as a damage skill.
    if (info.skillType == data_MonsterInfo::SkillType::Buff && buff) {
        line.icon = NameOf(info.buffType);
        // The share is turned into a percentage: 0.125 is passed on as 12.5. The description stays
        // empty here, and MonsterSkillItemSecond relies on that to recognise a buff.
        line.gain = TeamBuffName(info.buffType) +
                    Wording::Percent(buff->CalculateForMonsterBuffSkill(float(level)) * 100, "F2");
        return;
    }
    const std::string& name = Localisation::Translate("Skill/str_SkillDamage");
    // At level 0 the label stands without a number, and the bonus below is given as 0.
    line.description = level > 0 ? Wording::Pair(name, ZO_Utils::ShortNotation(damage)) : name;
    line.gain = Localisation::Translate("Skill/str_SkillDamageBonus", level > 0 ? bonus * 100 : 0);
}

MonsterSkillLine MonsterSkillItem(const data_MonsterInfo& info, int level) {
    MonsterSkillLine line{.icon = "Skill_Skill01Damage", .title = TitleWithLevel(info.skillAlias, level)};
    // Calculated from the manager's monsters, so the damage follows trainings that are still
    // staged.
    const MonsterStats stats(info, ZO_GamePlay::monsterUpgradeManager.monsters());
    DescribeMonsterSkill(line, info, level, stats.skillDamage, stats.skillBonus);
    return line;
}

MonsterSkillLine MonsterSkillItemSecond(const data_MonsterInfo& info, int level) {
    MonsterSkillLine line{.icon = "Skill_Radiance", .title = TitleWithLevel(info.skillSecondAlias, level)};
    const MonsterStats stats(info, ZO_GamePlay::monsterUpgradeManager.monsters());
    DescribeMonsterSkill(line, info, level, stats.secondSkillDamage, stats.skill02Bonus);
    // The chance belongs to a skill that hits. A buff has no description and so skips it, while an
    // untrained damage skill has its label and still shows it.
    if (!line.description.empty())
        line.description += '\n' + Wording::Pair(Localisation::Translate("Skill/str_Skill02Chance"),
                                                 Wording::Percent(Tables().constData.skill02ChanceRate));
    return line;
}

MonsterSkillLine SkillLineOf(MonsterSkillType skill, const data_MonsterInfo& info, int level) {
    switch (skill) {
        case MonsterSkillType::Penetration: return MonsterSkillPenetration(info, level);
        case MonsterSkillType::CrowdControl: return MonsterCrowdControlItem(info, level);
        case MonsterSkillType::SkillFirst: return MonsterSkillItem(info, level);
        default: return MonsterSkillItemSecond(info, level);
    }
}

PriceButton::Offer SkillOfferOf(MonsterSkillType skill, const data_MonsterInfo& info, const ZO_MonsterData* monster) {
    // An unowned monster is asked about with a default record, because the cost item is needed for
    // the button in that case too.
    const auto [cost, requiredGrade] =
        Zo_MonsterUpgradeManager::NextSkillStep(skill, info, monster ? *monster : ZO_MonsterData());
    if (!monster) return {cost.item, 0, MonsterNotices::NotOwned(info)};
    // Grade 0 means that no enchant level is required, so the offer carries no refusal.
    if (requiredGrade == 0) return {cost.item, cost.price};
    return {cost.item, cost.price, Localisation::Translate("Skill/str_RequireEnchnatLevel", requiredGrade)};
}

}  // namespace

void MonsterSkillListItem::UpdateData(Type type, const data_MonsterInfo& monsterInfo) {
    _type = type;
    // Keeps a pointer to the row, which must outlive its use in this cell; RefreshCellView reads
    // it again.
    _monsterInfo = &monsterInfo;
    _button->GetObject().name = NameOf(type);  // the tutorial's finger looks for it
    RefreshCellView();
}

void MonsterSkillListItem::RefreshCellView() {
    // Looked up anew on each refresh rather than stored, so the cell shows the present staged
    // level.
    const ZO_MonsterData* monster = ZO_GamePlay::monsterUpgradeManager.GetMonsterData(_monsterInfo->monsterId);
    const int level = monster ? Zo_MonsterUpgradeManager::GetSkillLevel(_type, *monster) : 0;
    const MonsterSkillLine line = SkillLineOf(_type, *_monsterInfo, level);
    _icon->sprite = line.icon;
    _textTitle->text = line.title;
    _textDesc->text = line.description;
    // The line break is added only after a description. A buff has none, so its gain starts the
    // text.
    if (!line.gain.empty())
        _textDesc->text += Format("{0}<color=#1c5f2e>{1}</color>", line.description.empty() ? "" : "\n", line.gain);
    _button->Set(SkillOfferOf(_type, *_monsterInfo, monster));
}
