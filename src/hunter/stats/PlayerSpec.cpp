/*
 * Works out one line of the stat list from the bonuses as they stand. A table gives each
 * PlayerSpec its label, icon, form and fields. PlayerSpecRow::Of takes the sum from the first
 * field, multiplies the others into a factor, and lets the form turn both into text. On the way
 * each listed source leaves a detail, and its type is found from the bucket in which the float
 * lies in memory. Nothing is kept between calls, so a row is a snapshot and must be asked for
 * again after a change.
 */
#include "hunter/stats/PlayerSpec.h"

#include <cmath>

#include "battle/buffs/ZO_BuffManager.h"
#include "battle/combat/BotStats.h"
#include "battle/combat/Damage.h"
#include "engine/text/Localisation.h"
#include "foundation/utils/Wording.h"
#include "foundation/utils/ZO_Utils.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"

namespace {

// How a line and its sources are written.
enum class RowForm {
    Percent,
    Speed,
    Run,
    Cooldown,
    Seconds,
    Penetration,
    // From here on the form shapes only the value of the line. The sources fall to the default of
    // SpecText and read as percent, unless they are factors.
    Whole,
    Attack,
    Defense,
    Hp,
    Roulette,
    PotenStone
};

struct SpecRecipe {
    const char* label;
    // Null makes the entry a heading. IsHeading tests nothing else, so a stat entered without an
    // icon would lose its value and its details.
    const char* icon = nullptr;
    RowForm form = {};
    // The order matters: the first field gives the sum, each later one is multiplied into the
    // factor. Every entry with an icon needs at least one field, as Of reads the first without a
    // test.
    ZO_BuffManager::Bonus::Sources fields = {};  // a bonus, and the factors that raise it
};

// The table is indexed by the value of spec, so its rows must stand in the order of the enum, and
// a new PlayerSpec needs its row at the same place. A row missing at the end would have a null
// icon and pass for a heading. The index is not checked: Max must not be passed.
const SpecRecipe& RecipeOf(PlayerSpec spec) {
    using enum RowForm;
    // References and not copies, since FindBonus and TypeOfSource know a float by where it lies. A
    // copied value would belong to no bucket.
    static constexpr auto& hunter = ZO_BuffManager::specHunterBattle;
    static constexpr auto& monster = ZO_BuffManager::specMonsterBattle;
    static constexpr auto& money = ZO_BuffManager::specMoney;
    // clang-format off
    static constexpr SpecRecipe kRecipes[size_t(PlayerSpec::Max)] = {
        {"Inventory/str_TitleHunter"},
        {"Skill/str_HunterAttack", "Stat_Attack", Attack,
         {hunter.attackPower, hunter.soul_AttackPower, hunter.event_AttackPower}},
        {"Skill/str_HunterDefense", "Stat_Defense", Defense, {hunter.defense, hunter.soul_Defense}},
        {"Skill/str_HunterHp", "Stat_Hp", Hp, {hunter.hp, hunter.soul_Hp}},
        {"Inventory/str_BothAttackSpeed", "Stat_AttackSpeed", Speed,
         {hunter.attackSpeed, hunter.soul_AttackSpeed, hunter.event_AttackSpeed}},
        {"Inventory/str_BothMoveSpeed", "Stat_MoveSpeed", Run, {hunter.moveSpeed}},
        {"Inventory/str_01CoolTime", "Stat_Cooldown", Cooldown, {hunter.skillCooltime}},
        {"Inventory/str_01Damage", "Skill_Skill01Damage", Percent, {hunter.skillDamageBuff}},
        {"Inventory/str_02Damage", "Skill_DragonBreath", Percent, {hunter.skill2DamageBuff}},
        {"Inventory/str_BothCriticalChance", "Stat_CriticalChance", Percent, {hunter.criticleChance}},
        {"Inventory/str_BothCriticalDamage", "Skill_CriticalDamage", Percent, {hunter.criticleDamage}},
        {"Inventory/str_BothSuperCriticalChance", "Skill_Faith", Percent, {hunter.superCriticalChance}},
        {"Inventory/str_BothSuperCriticalDamage", "Skill_Radiance", Percent, {hunter.superCriticalDamage}},
        {"Inventory/str_HunterPenetration", "Skill_Penetration", Penetration,
         {ZO_BuffManager::bufHunterSkill.penetration}},
        {"Inventory/str_BothHpVamp", "Stat_HpVamp", Percent, {hunter.hpVamp}},
        {"Inventory/str_TitleMonster"},
        {"Skill/str_MonsterAttackBonus", "Stat_Attack", Whole,
         {monster.attackPower, monster.soul_AttackPower, monster.event_AttackPower}},
        {"skill/str_MonsterDefenseBonus_v3", "Stat_Defense", Whole, {monster.defense, monster.soul_Defense}},
        {"skill/str_MonsterHealthBonus_v3", "Stat_Hp", Whole, {monster.hp, monster.soul_Hp}},
        {"Inventory/str_BothAttackSpeed", "Stat_AttackSpeed", Speed,
         {monster.attackSpeed, monster.soul_AttackSpeed, monster.event_AttackSpeed}},
        {"Inventory/str_BothMoveSpeed", "Stat_MoveSpeed", Run, {monster.moveSpeed}},
        {"Inventory/str_BothCriticalChance", "Stat_CriticalChance", Percent, {monster.criticleChance}},
        {"Inventory/str_BothCriticalDamage", "Skill_CriticalDamage", Percent, {monster.criticleDamage}},
        {"Inventory/str_BothSuperCriticalChance", "Skill_Faith", Percent, {monster.superCriticalChance}},
        {"Inventory/str_BothSuperCriticalDamage", "Skill_Radiance", Percent, {monster.superCriticalDamage}},
        {"Inventory/str_MonsterSkillCoolTime", "Stat_Cooldown", Cooldown, {monster.skillCooltime}},
        {"Inventory/str_MonsterSkillDamage", "Skill_Skill01Damage", Percent, {monster.skillDamageBuff}},
        {"Inventory/str_BothAdvantagePower", "Stat_Advantage", Percent, {monster.monsterBuff_advantagePower}},
        {"Skill/str_CoreAttack", "Stat_CoreAttack", Percent, {monster.coreAttack}},
        {"Skill/str_CoreDefense", "Stat_CoreDefense", Percent, {monster.coreDefense}},
        {"Skill/str_CoreHp", "Stat_CoreHp", Percent, {monster.coreHp}},
        {"Inventory/str_TitleCurrency"},
        {"Inventory/str_CurrencyStageGold", "Money_Gold", Percent, {money.gold_Stage, money.total_mul_Gold}},
        {"Inventory/str_CurrencyStageMonsterStone", "Money_MonsterStone", Percent,
         {money.monsterStone_Stage, money.total_mul_MonsterStone}},
        {"Inventory/str_CurrencyStageEnchantStone", "Money_EnchantStone", Percent,
         {money.enchantStone_Stage, money.total_mul_EnchantStone}},
        {"Inventory/str_CurrencyStageHunterCoin", "Money_HunterCoin", Percent,
         {money.hunterCoin_Stage, money.total_mul_HunterCoin}},
        {"Inventory/str_CurrencyDungeonGold", "Money_Gold", Percent, {money.gold_Dungeon, money.total_mul_Gold}},
        {"Inventory/str_CurrencyDungeonMonsterStoneBonus", "Money_MonsterStone", Percent,
         {money.monsterStone_Dungeon, money.total_mul_MonsterStone}},
        {"Inventory/str_CurrencyDungeonEnchantStoneBonus", "Money_EnchantStone", Percent,
         {money.enchantStone_Dungeon, money.total_mul_EnchantStone}},
        {"Inventory/str_CurrencyDungeonHunterCoinBonus", "Money_HunterCoin", Percent,
         {money.hunterCoin_Dungeon, money.total_mul_HunterCoin}},
        {"Inventory/str_CurrencyPotenStoneBonus", "Money_PotenStone", PotenStone, {money.potenStoneChance}},
        {"Inventory/str_CurrencyOffline", "Stat_Offline", Percent, {money.offlineBonus}},
        {"Inventory/str_CurrencyRouletteDrop", "Money_RouletteTicket", Roulette, {money.total_mul_RouletteDrop}},
        {"Inventory/str_TitleEtc"},
        {"Inventory/str_EtcDungeonAddTime", "Money_DungeonTicket", Seconds,
         {ZO_BuffManager::buffArtifact.dungeonAddTime}},
    };
    // clang-format on
    return kRecipes[size_t(spec)];
}

// None: the skill buffs of a fight, and what the laboratory gives to one team role alone. The list doesn't show them.
std::optional<DetailType> TypeOfSource(const float& source) {
    using enum DetailType;
    using Buffs = ZO_BuffManager;
    // Tells whether the address of the source falls within the bytes of a bucket; the value plays
    // no part. So a source has to be handed on by reference all the way from the table to here.
    const auto isIn = [place = reinterpret_cast<const std::byte*>(&source)](const auto& bucket) {
        const auto bytes = std::as_bytes(std::span(&bucket, 1));
        return place >= bytes.data() && place < bytes.data() + bytes.size();
    };
    if (isIn(Buffs::buffWeapon)) return Weapon;
    if (isIn(Buffs::buffArtifact)) return Artifact;
    if (isIn(Buffs::deckCollectionBuf)) return Collection;
    if (isIn(Buffs::buffMonster)) return MonsterBuff;
    if (isIn(Buffs::bufHunterSkill)) return HunterSkill;
    if (isIn(Buffs::buffCostumeAbility)) return Ability;
    if (isIn(Buffs::buffMedal)) return MedalBuff;
    if (isIn(Buffs::buffRuneAbility)) return Rune;
    if (isIn(Buffs::buffDiploma)) return Diploma;
    if (isIn(Buffs::buffSoul)) return SoulBuff;
    if (isIn(Buffs::buffEvent)) return EventBuff;
    if (isIn(Buffs::buffHunterSkin)) return HunterSkinBuff;
    if (isIn(Buffs::buffMonsterLab.common)) return MonsterLab;
    return {};
}

// Holds back what is not in force: the diploma while IsDiploma is unset, and an event factor
// outside a buff event or not above 1. Other types are listed even when they give nothing, and
// then appear pale.
bool IsListed(DetailType type, float value) {
    if (type == DetailType::Diploma) return ZO_BuffManager::IsDiploma;
    if (type == DetailType::EventBuff) return ZO_GameData::IsInBuffEvent() && value > 1;
    return true;
}

// Takes a fraction, while Wording::Percent takes the percent itself: 0.25 is handed on as 25.
std::string SpecPercent(float fraction, const char* format = "N2") { return Wording::Percent(fraction * 100, format); }

// Writes a single source, and also the total of those forms that have no case in SpecValueText, so
// that both are told in the same unit.
std::string SpecText(RowForm form, float value) {
    switch (form) {
        case RowForm::Speed: return SpecPercent(value, "F2");
        case RowForm::Run: return SpecPercent(ShareOfRun(value));
        // A value of 0.05 is written as 500, with no percent sign.
        case RowForm::Cooldown: return Number(value * 10000, "F0");
        case RowForm::Seconds: return "+" + Number(value) + Localisation::Translate("Common/str_Sec");
        case RowForm::Penetration: return SpecPercent(value * kDefenseIgnoredPerPenetration, "F2");
        default: return SpecPercent(value);
    }
}

// Lists the sources of a field, and answers what they come to.
float AddField(PlayerSpecRow& row, RowForm form, const float& field) {
    // Without a bonus the field is taken for a source itself, and is added below as the only one.
    const ZO_BuffManager::Bonus* bonus = ZO_BuffManager::FindBonus(field);
    const bool isProduct = bonus && bonus->join == ZO_BuffManager::Product;
    // A product starts at 1 and a sum at 0. Factors of 2 and 1.5 come to 3, bonuses of 0.25 and
    // 0.5 to 0.75, and a product with no listed source leaves the factor of the row as it was.
    float total = isProduct ? 1 : 0;
    const auto add = [&](const float& source) {
        using enum DetailType;
        const std::optional<DetailType> type = TypeOfSource(source);
        // Leaves before the total is touched, so the total never holds a source that the details
        // don't show.
        if (!type || !IsListed(*type, source)) return;
        total = isProduct ? total * source : total + source;
        // The type decides this, not the way the bonus is joined. It also gives the value that
        // changes nothing: float(true) is 1 for a factor, float(false) is 0 for a bonus, and a
        // source equal to it is marked as not counting.
        const bool isFactor = type == SoulBuff || type == EventBuff || type == HunterSkinBuff;
        row.details.push_back(
            {*type, isFactor ? Localisation::Translate("Inventory/str_AmountMul", source) : SpecText(form, source),
             source != float(isFactor)});
    };
    if (!bonus) {
        add(field);
        return total;
    }
    // Both lists go through the same test; a source made for one role drops out where TypeOfSource
    // finds no type for it.
    for (const auto& sources : {bonus->sources, bonus->ofRole}) std::ranges::for_each(sources, add);
    return total;
}

// Answers the chance that a wave of this land drops one.
float AddPotenStoneSources(PlayerSpecRow& row) {
    const auto* land = data_LandInfo::Find(ZO_GamePlay::LandId(ZO_GamePlay::curStageId()), data_LandInfo::type::Land);
    const float chance = land ? land->probability : 0;
    // The amount is shown as a detail but does not enter the chance answered here. It is cut to a
    // whole number, and 1 does not count as a gain.
    const int amount = int(ZO_BuffManager::specMoney.potenStoneAmount);
    row.details.push_back({DetailType::Amount, Localisation::Translate("Inventory/str_AmountMul", amount), amount > 1});
    row.details.push_back({DetailType::Probability, SpecPercent(chance), chance > 0});
    return chance;
}

// Gives the text three numbers: the points reached, the bonus in whole percent and the factor.
// With a base of 1000, a sum of 0.25 and a factor of 2 these are 2500, 25 and 2. The member
// pointer picks which points of the hunter's level are the base.
std::string HunterStatText(const char* key, double ZO_MonsterLevelData::*points, const PlayerSpecRow& row) {
    const double base = ZO_GamePlay::GetHunterLevelData().*points;
    return Localisation::Translate(key, ZO_Utils::ShortNotation((base + base * row.sum) * row.factor),
                                   ZO_Utils::ShortNotation(std::floor(row.sum * 100)), row.factor);
}

std::string SpecValueText(RowForm form, PlayerSpecRow& row) {
    using enum RowForm;
    using Level = ZO_MonsterLevelData;
    // A factor raises what everybody has, too: 20 % more, doubled, is 140 % more. Of speed it raises the bonus alone.
    const float total = row.sum * row.factor + (form == Speed ? 0 : row.factor - 1);
    switch (form) {
        case Attack: return HunterStatText("Skill/str_DescHunterAtackPowerInfo", &Level::attackPoint, row);
        case Defense: return HunterStatText("Skill/str_DescHunterDefenseInfo", &Level::defensePoint, row);
        case Hp: return HunterStatText("Skill/str_DescHunterHpInfo", &Level::hpPoint, row);
        case Whole:
            // Rounded down to whole percent before it is shortened: a total of 2.557 goes on as
            // 255.
            return Wording::Percent(ZO_Utils::WithSmallRest(ZO_Utils::ShortNotationHud(std::floor(total * 100))));
        case Roulette:  // more than everybody's chance
            // The recipe has one field, so the factor is 1 and the total is that field: 1.5 reads
            // as 50 %. The Basic detail shows the share everybody has; it is not part of the sum
            // and does not count.
            row.details.push_back({DetailType::Basic, SpecPercent(1), false});
            return SpecPercent(total - 1);
        case PotenStone:
            // The chance of the land times the total: 0.02 and 1.5 give 3 %. The call also adds
            // two details to the row, which is why the row is not const here.
            return Wording::Pair(Localisation::Translate("Inventory/str_PotenStoneProbability"),
                                 SpecPercent(AddPotenStoneSources(row) * total));
        default: return SpecText(form, total);
    }
}

}  // namespace

PlayerSpecRow PlayerSpecRow::Of(PlayerSpec spec) {
    const SpecRecipe& recipe = RecipeOf(spec);
    PlayerSpecRow row{recipe.label, recipe.icon};
    // A heading has no fields, so it must leave before the first one is read. Its value and
    // details stay empty.
    if (IsHeading(spec)) return row;
    auto field = recipe.fields.begin();
    row.sum = AddField(row, recipe.form, *field);
    while (++field != recipe.fields.end()) row.factor *= AddField(row, recipe.form, *field);
    // Needs the sum and the factor, so it follows the fields. It may add details of its own, so it
    // comes before the sort.
    row.value = SpecValueText(recipe.form, row);
    // Brings the details into the order of DetailType, wherever they were added. The sort is not
    // stable: two details of one type may come out either way round.
    std::ranges::sort(row.details, {}, &Detail::detailType);
    return row;
}

bool PlayerSpecRow::IsHeading(PlayerSpec spec) { return !RecipeOf(spec).icon; }

// False without details, and also when each source listed is 0 or a factor of 1.
bool PlayerSpecRow::Counts() const { return std::ranges::any_of(details, &Detail::counts); }
