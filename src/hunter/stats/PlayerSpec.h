#pragma once
#include <string>
#include <vector>

#include "engine/data/Record.h"

// The lines of the player's stat list, in their order: four headings and the stats below them.
ENUM(PlayerSpec, TitleHunter, HunterBuffAttack, HunterBuffDeense, HunterBuffHP, HunterAttackSpeed, HunterMoveSpeed,
     Hunter01CollTime, Hunter01Damage, Hunter02Damage, HunterCriticalChance, HunterCriticalDamage,
     HunterSuperCriticalChance, HunterSuperCriticalDamage, HunterPenetration, HunterHpVamp, TitleMonster,
     MonsterBuffAttack, MonsterBuffDefense, MonsterBuffHp, MonsterAttackSpeed, MonsterMoveSpeed, MonsterCriticalChance,
     MonsterCriticalDamage, MonsterSuperCriticalChance, MonsterSuperCriticalDamage, MonsterSkillCoolTime,
     MonsterSkillDamage, MonsterAdvantagePower, MonsterCoreAtk, MonsterCoreDef, MonsterCoreHp, TitleCurrency,
     CurrencyStageGold, CurrencyStageMonsterStoneBonus, CurrencyStageEnchantStoneBonus, CurrencyStageHunterCoinBonus,
     CurrencyDungeonGold, CurrencyDungeonMonsterStoneBonus, CurrencyDungeonEnchantStoneBonus,
     CurrencyDungeonHunterCoinBonus, CurrencyPotenStoneBonus, CurrencyOfflineBonus, CurrencyRouletteDropBonus, TitleEtc,
     EtcDungeonAddTime, Max)

// Where a part of a stat comes from; details are listed in this order.
ENUM(DetailType, Basic, Weapon, Artifact, Collection, MonsterBuff, HunterSkill, Ability, MedalBuff, Rune, Diploma,
     Amount, Probability, SoulBuff, EventBuff, HunterSkinBuff, MonsterLab)

// One line as the buckets of ZO_BuffManager have it now. Only what lasts counts, not the skill buffs of a fight.
struct PlayerSpecRow {
    struct Detail {
        DetailType detailType;
        std::string value;
        bool counts;  // neither 0 nor a factor of 1
    };

    const char* label;  // a key
    const char* icon;   // none: a heading
    std::string value;
    float sum = 0, factor = 1;  // of the bonuses, as fractions; and of the multipliers
    std::vector<Detail> details;

    static PlayerSpecRow Of(PlayerSpec spec);
    static bool IsHeading(PlayerSpec spec);
    bool Counts() const;  // whether any source gives something
};
