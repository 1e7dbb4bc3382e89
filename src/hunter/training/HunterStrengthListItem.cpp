/*
 * Shows one stat as it is and as it would be one level on, and stages levels of it. The index
 * given to Init picks an entry of kTrainedStats, whose member pointers let the same code serve
 * attack, defense and health. UpdateData computes a preview from the manager's working copy and
 * fills the texts and both price buttons from it. A click stages through the manager and then
 * calls back to the tab, which refreshes its rows. Init has to run first, since a row without its
 * callback ignores clicks.
 */
#include "hunter/training/HunterStrengthListItem.h"

#include <cmath>

#include "battle/buffs/ZO_BuffManager.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/utils/ZO_Utils.h"
#include "gamedata/ZO_GamePlay.h"
#include "hunter/training/Zo_HunterUpgradeManager.h"
#include "monster/blessings/BuffTexts.h"
#include "records/tables/Prices.h"
#include "ui/widgets/ItemLooks.h"

namespace {

// Where everything about one stat is found.
struct TrainedStat {
    PassiveType passive;
    const char* description;
    GameplayEventType event;
    // Stages levels of this stat in the manager and answers false if it was refused.
    bool (Zo_HunterUpgradeManager::*enchant)(int);
    int ZO_HunterData::*level;
    double ZO_MonsterLevelData::*points;
    float ZO_Buff_HunterSkill::*fromSkills;
    float ZO_Spec_Battle::*bonus;
    float ZO_Spec_Battle::*blessing;
    PassiveType teamSkill;  // a monster's, which helps until the stage ends
    float ZO_Buff_MonsterSkill::*fromTeamSkill;
    // Stays null for a stat without such a factor, and PreviewOf then multiplies by 1.
    float ZO_Spec_Battle::*eventFactor = nullptr;
};

// The order is a contract with the tab, which passes a row's position as the index: 0 is attack, 1
// defense, 2 health. An entry moved here would put its texts and purchases on another row.
constexpr TrainedStat kTrainedStats[] = {
    {PassiveType::Hunter_AttackPower, "Skill/str_DescHunterAtackPower", GameplayEventType::EnchantHunterStatAtk,
     &Zo_HunterUpgradeManager::DoEnchantHunterAttack, &ZO_HunterData::lvAttack, &ZO_MonsterLevelData::attackPoint,
     &ZO_Buff_HunterSkill::attackPower, &ZO_Spec_Battle::attackPower, &ZO_Spec_Battle::soul_AttackPower,
     PassiveType::SkillBuff_Attack, &ZO_Buff_MonsterSkill::skillBuff_Attack, &ZO_Spec_Battle::event_AttackPower},
    {PassiveType::Hunter_Defense, "Skill/str_DescHunterDefense", GameplayEventType::EnchantHunterStatDef,
     &Zo_HunterUpgradeManager::DoEnchantHunterDefense, &ZO_HunterData::lvDefense, &ZO_MonsterLevelData::defensePoint,
     &ZO_Buff_HunterSkill::defense, &ZO_Spec_Battle::defense, &ZO_Spec_Battle::soul_Defense,
     PassiveType::SkillBuff_Defense, &ZO_Buff_MonsterSkill::skillBuff_Defense},
    {PassiveType::Hunter_Hp, "Skill/str_DescHunterHp", GameplayEventType::EnchantHunterStatHp,
     &Zo_HunterUpgradeManager::DoEnchantHunterHp, &ZO_HunterData::lvHp, &ZO_MonsterLevelData::hpPoint,
     &ZO_Buff_HunterSkill::hp, &ZO_Spec_Battle::hp, &ZO_Spec_Battle::soul_Hp, PassiveType::SkillBuff_Hp,
     &ZO_Buff_MonsterSkill::skillBuff_Hp},
};

struct Preview {
    int level;
    // The bonus is a share that is added to 1, so 0.5 means 50% more. The factor multiplies the
    // result.
    float bonus, factor;  // which value and next include
    double value, next;
};

// What the hunter will fight with once the visit is paid: the battle's spec, but with the staged skills, and without
// what ends with the stage.
Preview PreviewOf(const TrainedStat& stat) {
    const ZO_Spec_Battle& spec = ZO_BuffManager::specHunterBattle;
    // A copy on purpose: its level is raised further down, which must not touch the manager's
    // working copy.
    ZO_HunterData hunter = ZO_GamePlay::hunterUpgradeManager.localHunterData;
    // The battle's spec already holds the bonus of the paid skills, so just the difference is
    // added. If the staged skills give 0.5 and the paid ones 0.3, this is 0.2.
    const float staged =
        ZO_BuffManager::SkillBuffOf(hunter).*stat.fromSkills - ZO_BuffManager::bufHunterSkill.*stat.fromSkills;

    const float passing = ZO_BuffManager::buffMonsterSkill.*stat.fromTeamSkill;
    Preview preview{.level = hunter.*stat.level, .bonus = spec.*stat.bonus + staged - passing};
    preview.factor = spec.*stat.blessing * (stat.eventFactor ? spec.*stat.eventFactor : 1);
    // With 200 points from the level, a bonus of 0.5 and a factor of 2, the value is 200 * 1.5 * 2
    // = 600.
    const double times = (1 + double(preview.bonus)) * preview.factor;
    preview.value = ZO_GamePlay::GetHunterLevelData(hunter).*stat.points * times;
    // The same lookup now gives the value one level on. The preview's own level was taken before
    // this and stays the current one.
    ++(hunter.*stat.level);
    preview.next = ZO_GamePlay::GetHunterLevelData(hunter).*stat.points * times;
    return preview;
}

}  // namespace

void HunterStrengthListItem::Init(int stat, std::function<void()> onTrained) {
    _stat = stat;
    _onTrained = std::move(onTrained);
}

void HunterStrengthListItem::UpdateData() {
    const TrainedStat& trained = kTrainedStats[_stat];
    const Preview stat = PreviewOf(trained);
    if (const data_PassiveData* passive = data_PassiveData::Find(trained.passive)) {
        _icon->sprite = passive->res;
        _textTitle->text = Localisation::Translate(passive->alias);
    }
    // The first levels of defense bring less than a whole point.
    const bool isFine = stat.next < 1000 && stat.next - stat.value < 1;
    // Both numbers share one format, so that they can be compared. From 12.3 to 12.8 the step is
    // 0.5 and both show a decimal; from 12.3 to 13.5 it is 1.2 and both use the short notation.
    _textValue->text =
        isFine ? Number(stat.value, "0.0") : ZO_Utils::WithSmallRest(ZO_Utils::ShortNotation8Digits(stat.value));
    _textNext->text =
        isFine ? Number(stat.next, "0.0") : ZO_Utils::WithSmallRest(ZO_Utils::ShortNotation8Digits(stat.next));
    // The price of one more level tells whether there is one: at the end of the curve it is
    // kNotForSale, and the next value is hidden.
    _goNext->SetActive(Zo_HunterUpgradeManager::GetHunterSpecEnchantPrice(stat.level, 1) < data_PriceInfo::kNotForSale);
    // The bonus is rounded down to whole percent, so 0.256 is shown as 25.
    _textDesc->text = Localisation::Translate(trained.description, _textValue->text,
                                              ZO_Utils::ShortNotation(std::floor(stat.bonus * 100)), stat.factor);
    // The preview has left this share out of the numbers, so the text mentions it separately while
    // it lasts.
    if (ZO_BuffManager::buffMonsterSkill.*trained.fromTeamSkill > 0)
        _textDesc->text += " · " + BuffTexts::OfSkillBuff(trained.teamSkill, BuffTexts::State::Running);
    SetTextLevel(stat.level);
    UpdateButtonState(stat.level);
}

void HunterStrengthListItem::SetTextLevel(int level) {
    _textLevel->text = ItemLooks::LevelText(level);
    const data_HunterStatEnchantInfo* grade = data_HunterStatEnchantInfo::FindByLevel(level);
    // Without a grade for this level, the grade, its progress text and the bar keep what they
    // showed before.
    if (!grade) return;
    _textGrade->text = Localisation::Translate("Popup/str_HunterStatGrade", grade->grade);
    _textProgress->text = Format("{0}/{1}", level, grade->maxLevel);
    // The bar counts from the start of the grade, while the text above counts the whole level.
    // With a minLevel of 100 and an upgradeLevel of 50, level 120 passes 20 and 50.
    _progress->Set(level - grade->minLevel, grade->upgradeLevel);
}

void HunterStrengthListItem::UpdateButtonState(int level) {
    // Each button is priced for its whole amount from the current level on, so the offers must be
    // renewed after every staged level.
    const auto offer = [level](PriceButton& button, int amount) {
        button.label->text = Localisation::Translate("Popup/str_Strength", amount);
        button.Set({ItemType::Gold, Zo_HunterUpgradeManager::GetHunterSpecEnchantPrice(level, amount)});
    };
    offer(*enchantButonSmall, 1);
    offer(*enchantButonBig, 10);
}

void HunterStrengthListItem::OnClickUpgrade(int amount) {
    const TrainedStat& stat = kTrainedStats[_stat];
    // A refused purchase ends here, before any event or effect.
    if (!_onTrained || !(ZO_GamePlay::hunterUpgradeManager.*stat.enchant)(amount)) return;
    // This refreshes the rows, this one included, so the new level and prices are in place before
    // the effects start.
    _onTrained();
    CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinGold);
    TutorialHub::RaiseGameplayEvent(stat.event);
    (amount == 1 ? enchantButonSmall : enchantButonBig)->Celebrate();
    _spark->Play();
}
