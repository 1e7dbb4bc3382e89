#include "hunter/stats/PlayerSpec.h"

#include <cmath>

#include "battle/buffs/ZO_BuffManager.h"
#include "battle/combat/Damage.h"
#include "engine/text/Localisation.h"
#include "foundation/utils/ZO_Utils.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"

namespace {

// What a source does to its line, and how it is written.
enum class SpecKind { Percent, Speed, Cooldown, Seconds, Penetration, Multiplier, SumMultiplier };
// How a line's value follows from its sum and its factor.
enum class SpecFormula {
    Attack,
    Defense,
    Hp,
    Percent,
    Speed,
    Cooldown,
    Seconds,
    Whole,
    Penetration,
    Roulette,
    PotenStone
};

struct SpecSource {
    DetailType type;
    const float* value;
    SpecKind kind = SpecKind::Percent;
};

struct SpecRecipe {
    const char* label;
    const char* icon = nullptr;
    SpecFormula formula = {};
    std::vector<SpecSource> sources = {};  // a SumMultiplier after all that it multiplies
};

// The same sums as those of ZO_BuffManager's specs; a test holds the two together.
const SpecRecipe& RecipeOf(PlayerSpec spec) {
    using enum DetailType;
    using Kind = SpecKind;
    using Formula = SpecFormula;
    static constexpr float kWholeRate = 1;
    const auto& weapon = ZO_BuffManager::buffWeapon;
    const auto& artifact = ZO_BuffManager::buffArtifact;
    const auto& skill = ZO_BuffManager::bufHunterSkill;
    const auto& deck = ZO_BuffManager::deckCollectionBuf;
    const auto& costume = ZO_BuffManager::buffCostumeAbility;
    const auto& soul = ZO_BuffManager::buffSoul;
    const auto& monster = ZO_BuffManager::buffMonster;
    const auto& medal = ZO_BuffManager::buffMedal;
    const auto& rune = ZO_BuffManager::buffRuneAbility;
    const auto& lab = ZO_BuffManager::buffMonsterLab.common;
    const auto& diploma = ZO_BuffManager::buffDiploma;
    const auto& skin = ZO_BuffManager::buffHunterSkin;
    const auto& event = ZO_BuffManager::buffEvent;

    // clang-format off
    static const SpecRecipe kRecipes[size_t(PlayerSpec::Max)] = {
        {"Inventory/str_TitleHunter"},
        {"Skill/str_HunterAttack", "Stat_Attack", Formula::Attack,
         {{Weapon, &weapon.attackBonus}, {Artifact, &artifact.attack}, {HunterSkill, &skill.attackPower},
          {Collection, &deck.deck_Attack}, {Ability, &costume.attackPower},
          {SoulBuff, &soul.soul_AttackPower, Kind::Multiplier},
          {EventBuff, &event.event_AttackPower, Kind::Multiplier}}},
        {"Skill/str_HunterDefense", "Stat_Defense", Formula::Defense,
         {{Weapon, &weapon.defenseBonus}, {Artifact, &artifact.defence}, {HunterSkill, &skill.defense},
          {Collection, &deck.deck_Defense}, {Ability, &costume.defense},
          {SoulBuff, &soul.soul_Defense, Kind::Multiplier}}},
        {"Skill/str_HunterHp", "Stat_Hp", Formula::Hp,
         {{Weapon, &weapon.hPBonus}, {Artifact, &artifact.hp}, {HunterSkill, &skill.hp},
          {Collection, &deck.deck_Health}, {Ability, &costume.health},
          {SoulBuff, &soul.soul_Health, Kind::Multiplier}}},
        {"Inventory/str_BothAttackSpeed", "Stat_AttackSpeed", Formula::Speed,
         {{Weapon, &weapon.attackSpeedBonus, Kind::Speed}, {Artifact, &artifact.attackSpeed, Kind::Speed},
          {HunterSkill, &skill.attackSpeed, Kind::Speed}, {Collection, &deck.deck_AttackSpeed, Kind::Speed},
          {Ability, &costume.attackSpeed, Kind::Speed}, {SoulBuff, &soul.soul_AttackSpeed, Kind::Multiplier},
          {EventBuff, &event.event_AttackSpeed, Kind::Multiplier}}},
        {"Inventory/str_BothMoveSpeed", "Stat_MoveSpeed", Formula::Percent,
         {{Artifact, &artifact.moveSpeed}, {Ability, &costume.moveSpeed}}},
        {"Inventory/str_01CoolTime", "Stat_Cooldown", Formula::Cooldown,
         {{Weapon, &weapon.skillCoolTimeBonus, Kind::Cooldown},
          {Artifact, &artifact.hunterSkillCollTime, Kind::Cooldown},
          {Ability, &costume.skill01CoolTime, Kind::Cooldown}}},
        {"Inventory/str_01Damage", "Skill_Skill01Damage", Formula::Percent,
         {{Weapon, &weapon.skillDamageBonus}, {Artifact, &artifact.skillDamage},
          {HunterSkill, &skill.skill01Damage}, {Ability, &costume.skill01Damage}}},
        {"Inventory/str_02Damage", "Skill_DragonBreath", Formula::Percent,
         {{HunterSkill, &skill.skill02Damage}, {Ability, &costume.skill02Damage},
          {Artifact, &artifact.skill02Damage}}},
        {"Inventory/str_BothCriticalChance", "Stat_CriticalChance", Formula::Percent,
         {{Weapon, &weapon.criticalChanceBonus}, {Artifact, &artifact.criticalChance},
          {Collection, &deck.deck_CriticalChance}, {Ability, &costume.criticalChance}}},
        {"Inventory/str_BothCriticalDamage", "Skill_CriticalDamage", Formula::Percent,
         {{Weapon, &weapon.criticalDamageBonus}, {Artifact, &artifact.criticalDamage},
          {HunterSkill, &skill.criticalDamage}, {Collection, &deck.deck_CriticalDamage},
          {Ability, &costume.criticalDamage}}},
        {"Inventory/str_BothSuperCriticalChance", "Skill_Faith", Formula::Percent,
         {{HunterSkill, &skill.superCriticalChance}, {Artifact, &artifact.superCriticalChance}}},
        {"Inventory/str_BothSuperCriticalDamage", "Skill_Radiance", Formula::Percent,
         {{HunterSkill, &skill.superCriticalDamage}, {Weapon, &weapon.superCriticalDamageBonus},
          {Artifact, &artifact.superCriticalDamage}}},
        {"Inventory/str_HunterPenetration", "Skill_Penetration", Formula::Penetration,
         {{HunterSkill, &skill.penetration, Kind::Penetration}}},
        {"Inventory/str_BothHpVamp", "Stat_HpVamp", Formula::Percent,
         {{Weapon, &weapon.hpVamp}}},

        {"Inventory/str_TitleMonster"},
        {"Skill/str_MonsterAttackBonus", "Stat_Attack", Formula::Whole,
         {{Artifact, &artifact.attack}, {Collection, &deck.deck_Attack}, {MonsterBuff, &monster.monsterAttack},
          {MedalBuff, &medal.medal_monsterAttack}, {Rune, &rune.attackPower},
          {SoulBuff, &soul.soul_AttackPower, Kind::Multiplier},
          {EventBuff, &event.event_AttackPower, Kind::Multiplier}}},
        {"skill/str_MonsterDefenseBonus_v3", "Stat_Defense", Formula::Whole,
         {{Artifact, &artifact.defence}, {Collection, &deck.deck_Defense}, {MonsterBuff, &monster.monsterDefense},
          {MedalBuff, &medal.medal_monsterDefense}, {Rune, &rune.defense},
          {SoulBuff, &soul.soul_Defense, Kind::Multiplier}}},
        {"skill/str_MonsterHealthBonus_v3", "Stat_Hp", Formula::Whole,
         {{Artifact, &artifact.hp}, {Collection, &deck.deck_Health}, {MonsterBuff, &monster.monsterHealth},
          {MedalBuff, &medal.medal_monsterHealth}, {Rune, &rune.hp},
          {SoulBuff, &soul.soul_Health, Kind::Multiplier}}},
        {"Inventory/str_BothAttackSpeed", "Stat_AttackSpeed", Formula::Speed,
         {{Artifact, &artifact.attackSpeed, Kind::Speed}, {Collection, &deck.deck_AttackSpeed, Kind::Speed},
          {SoulBuff, &soul.soul_AttackSpeed, Kind::Multiplier}, {Rune, &rune.attackSpeed},
          {EventBuff, &event.event_AttackSpeed, Kind::Multiplier}}},
        {"Inventory/str_BothMoveSpeed", "Stat_MoveSpeed", Formula::Percent,
         {{Artifact, &artifact.moveSpeed}, {Ability, &costume.moveSpeed}}},
        {"Inventory/str_BothCriticalChance", "Stat_CriticalChance", Formula::Percent,
         {{Artifact, &artifact.criticalChance}, {Collection, &deck.deck_CriticalChance},
          {MonsterLab, &lab.monsterLab_monsterCriticalChance}}},
        {"Inventory/str_BothCriticalDamage", "Skill_CriticalDamage", Formula::Percent,
         {{Artifact, &artifact.criticalDamage}, {Collection, &deck.deck_CriticalDamage},
          {MonsterLab, &lab.monsterLab_monsterCriticalDamage}, {Rune, &rune.criticalDamage}}},
        {"Inventory/str_BothSuperCriticalChance", "Skill_Faith", Formula::Percent,
         {{MonsterLab, &lab.monsterLab_monsterSuperCriticalChance}, {Rune, &rune.superCriticalChance},
          {Artifact, &artifact.superCriticalChance}}},
        {"Inventory/str_BothSuperCriticalDamage", "Skill_Radiance", Formula::Percent,
         {{MonsterBuff, &monster.monsterSuperCriticalDamage},
          {MonsterLab, &lab.monsterLab_monsterSuperCriticalDamage}, {Rune, &rune.superCriticalDamage},
          {Artifact, &artifact.superCriticalDamage}}},
        {"Inventory/str_MonsterSkillCoolTime", "Stat_Cooldown", Formula::Cooldown,
         {{Artifact, &artifact.monsterSkillCollTime, Kind::Cooldown},
          {MonsterLab, &lab.monsterLab_monsterSkillCoolTime, Kind::Cooldown}}},
        {"Inventory/str_MonsterSkillDamage", "Skill_Skill01Damage", Formula::Percent,
         {{Artifact, &artifact.monsterSkillDamage}, {Rune, &rune.skillDamage}}},
        {"Inventory/str_BothAdvantagePower", "Stat_Advantage", Formula::Percent,
         {{MonsterLab, &lab.monsterLab_advantagePower}}},
        {"Skill/str_CoreAttack", "Stat_CoreAttack", Formula::Percent,
         {{Rune, &rune.coreAtk}}},
        {"Skill/str_CoreDefense", "Stat_CoreDefense", Formula::Percent,
         {{Rune, &rune.coreDef}}},
        {"Skill/str_CoreHp", "Stat_CoreHp", Formula::Percent,
         {{Rune, &rune.coreHp}}},

        {"Inventory/str_TitleCurrency"},
        {"Inventory/str_CurrencyStageGold", "Money_Gold", Formula::Percent,
         {{Artifact, &artifact.goldBonusStage}, {MonsterBuff, &monster.monsterGold},
          {Ability, &costume.gold_Stage}, {Collection, &deck.deck_GoldBonusStage}, {Diploma, &diploma.gold_Stage},
          {SoulBuff, &soul.soul_Gold, Kind::Multiplier},
          {HunterSkinBuff, &skin.hunter_skin_gold, Kind::Multiplier},
          {EventBuff, &event.event_Gold, Kind::Multiplier}}},
        {"Inventory/str_CurrencyStageMonsterStone", "Money_MonsterStone", Formula::Percent,
         {{Artifact, &artifact.monsterStoneBonusStage}, {MonsterBuff, &monster.monsterStoneBonus},
          {Ability, &costume.monsterStone_Stage}, {Collection, &deck.deck_MonsterStoneStage},
          {MedalBuff, &medal.medal_monsterStoneBonus}, {Diploma, &diploma.monsterStone_Stage},
          {HunterSkinBuff, &skin.hunter_skin_monsterStone, Kind::Multiplier},
          {EventBuff, &event.event_MonsterStone, Kind::Multiplier}}},
        {"Inventory/str_CurrencyStageEnchantStone", "Money_EnchantStone", Formula::Percent,
         {{Artifact, &artifact.enchantStoneBonusStage}, {Weapon, &weapon.enchantStoneBonus},
          {Ability, &costume.enchantStone_Stage},
          {HunterSkinBuff, &skin.hunter_skin_enchantStone, Kind::Multiplier}}},
        {"Inventory/str_CurrencyStageHunterCoin", "Money_HunterCoin", Formula::Percent,
         {{Artifact, &artifact.hunterCoinBonusStage}, {Ability, &costume.hunterCoin_Stage},
          {HunterSkinBuff, &skin.hunter_skin_hunterCoin, Kind::Multiplier}}},
        {"Inventory/str_CurrencyDungeonGold", "Money_Gold", Formula::Percent,
         {{Artifact, &artifact.goldBonusDungeon}, {MonsterBuff, &monster.monsterGold},
          {Ability, &costume.gold_Dungeon}, {Collection, &deck.deck_GoldBonusDungeon},
          {SoulBuff, &soul.soul_Gold, Kind::Multiplier},
          {HunterSkinBuff, &skin.hunter_skin_gold, Kind::Multiplier},
          {EventBuff, &event.event_Gold, Kind::Multiplier}}},
        {"Inventory/str_CurrencyDungeonMonsterStoneBonus", "Money_MonsterStone", Formula::Percent,
         {{Artifact, &artifact.monsterStoneBonusDungeon}, {MonsterBuff, &monster.monsterStoneBonus},
          {Ability, &costume.monsterStone_Dungeon}, {MedalBuff, &medal.medal_monsterStoneBonus},
          {HunterSkinBuff, &skin.hunter_skin_monsterStone, Kind::Multiplier},
          {EventBuff, &event.event_MonsterStone, Kind::Multiplier}}},
        {"Inventory/str_CurrencyDungeonEnchantStoneBonus", "Money_EnchantStone", Formula::Percent,
         {{Artifact, &artifact.enchantStoneBonusDungeon}, {Weapon, &weapon.enchantStoneBonus},
          {Ability, &costume.enchantStone_Dungeon},
          {HunterSkinBuff, &skin.hunter_skin_enchantStone, Kind::Multiplier}}},
        {"Inventory/str_CurrencyDungeonHunterCoinBonus", "Money_HunterCoin", Formula::Percent,
         {{Artifact, &artifact.hunterCoinBonusDungeon}, {Ability, &costume.hunterCoin_Dungeon},
          {HunterSkinBuff, &skin.hunter_skin_hunterCoin, Kind::Multiplier}}},
        {"Inventory/str_CurrencyPotenStoneBonus", "Money_PotenStone", Formula::PotenStone,
         {{EventBuff, &event.event_PotenStone, Kind::Multiplier}}},
        {"Inventory/str_CurrencyOffline", "Stat_Offline", Formula::Percent,
         {{Artifact, &artifact.offlineBonus}, {HunterSkinBuff, &skin.hunter_skin_offlineBonus, Kind::SumMultiplier}}},
        {"Inventory/str_CurrencyRouletteDrop", "Money_RouletteTicket", Formula::Roulette,
         {{Basic, &kWholeRate}, {HunterSkinBuff, &skin.hunter_skin_rouletteDrop, Kind::SumMultiplier}}},

        {"Inventory/str_TitleEtc"},
        {"Inventory/str_EtcDungeonAddTime", "Money_DungeonTicket", Formula::Seconds,
         {{Artifact, &artifact.dungeonAddTime, Kind::Seconds}}},
    };
    // clang-format on
    return kRecipes[size_t(spec)];
}

std::string SpecPercent(float fraction, const char* format = "N2") { return Number(fraction * 100, format) + "%"; }

std::string SpecText(SpecKind kind, float value) {
    switch (kind) {
        case SpecKind::Percent: return SpecPercent(value);
        case SpecKind::Speed: return SpecPercent(value, "F2");
        case SpecKind::Cooldown: return Number(value * 10000, "F0");
        case SpecKind::Seconds: return "+" + Number(value) + Localisation::Translate("Common/str_Sec");
        case SpecKind::Penetration: return SpecPercent(value * kDefenseIgnoredPerPenetration, "F2");
        case SpecKind::Multiplier:
        case SpecKind::SumMultiplier: return "x" + Number(value);
    }
    return {};
}

bool IsListed(const SpecSource& source) {
    if (source.type == DetailType::Diploma) return ZO_BuffManager::IsDiploma;
    if (source.type == DetailType::EventBuff) return ZO_GameData::IsInBuffEvent() && *source.value > 1;
    return true;
}

void AddSource(PlayerSpecRow& row, const SpecSource& source) {
    const float value = *source.value;
    float neutral = 1;
    if (source.kind == SpecKind::Multiplier) {
        row.factor *= value;
    } else if (source.kind == SpecKind::SumMultiplier) {
        row.sum *= value;
    } else {
        row.sum += value;
        if (source.type != DetailType::Basic) neutral = 0;
    }
    row.details.push_back({source.type, SpecText(source.kind, value), value != neutral});
}

// Answers the chance that a wave of this land drops one.
float AddPotenStoneSources(PlayerSpecRow& row) {
    const auto* land = data_LandInfo::Find(ZO_GamePlay::LandId(ZO_GamePlay::curStageId()), data_LandInfo::type::Land);
    const float chance = land ? land->probability : 0;
    const int amount = int(ZO_BuffManager::specMoney.potenStoneAmount);
    row.details.push_back({DetailType::Amount, Localisation::Translate("Inventory/str_AmountMul", amount), amount > 1});
    row.details.push_back({DetailType::Probability, SpecPercent(chance), chance > 0});
    return chance;
}

std::string HunterStatText(const char* key, double ZO_MonsterLevelData::*points, const PlayerSpecRow& row) {
    const double base = ZO_GamePlay::GetHunterLevelData().*points;
    return Localisation::Translate(key, ZO_Utils::ShortNotation((base + base * row.sum) * row.factor),
                                   ZO_Utils::ShortNotation(std::floor(row.sum * 100)), row.factor);
}

std::string SpecValueText(SpecFormula formula, PlayerSpecRow& row) {
    using enum SpecFormula;
    using Level = ZO_MonsterLevelData;
    switch (formula) {
        case Attack: return HunterStatText("Skill/str_DescHunterAtackPowerInfo", &Level::attackPoint, row);
        case Defense: return HunterStatText("Skill/str_DescHunterDefenseInfo", &Level::defensePoint, row);
        case Hp: return HunterStatText("Skill/str_DescHunterHpInfo", &Level::hpPoint, row);
        case Percent: return SpecPercent(row.sum * row.factor);
        case Speed: return SpecPercent(row.sum * row.factor, "F2");
        case Cooldown: return SpecText(SpecKind::Cooldown, row.sum);
        case Seconds: return SpecText(SpecKind::Seconds, row.sum);
        case Whole: return ZO_Utils::ShortNotationHud(std::floor(row.sum * 100 * row.factor)) + "%";
        case Penetration: return SpecText(SpecKind::Penetration, row.sum);
        case Roulette: return SpecPercent(row.sum * row.factor - 1);
        case PotenStone:
            return Localisation::Translate("Inventory/str_PotenStoneProbability") + " " +
                   SpecPercent(AddPotenStoneSources(row) * row.factor);
    }
    return {};
}

}  // namespace

PlayerSpecRow PlayerSpecRow::Of(PlayerSpec spec) {
    const SpecRecipe& recipe = RecipeOf(spec);
    PlayerSpecRow row{recipe.label, recipe.icon};
    if (IsHeading(spec)) return row;
    for (const SpecSource& source : recipe.sources)
        if (IsListed(source)) AddSource(row, source);
    row.value = SpecValueText(recipe.formula, row);
    std::ranges::sort(row.details, {}, &Detail::detailType);
    return row;
}

bool PlayerSpecRow::IsHeading(PlayerSpec spec) { return !RecipeOf(spec).icon; }

bool PlayerSpecRow::Counts() const { return std::ranges::any_of(details, &Detail::counts); }
