#pragma once
#include "records/battle/SkillBuffStatus.h"
#include "records/battle/Specs.h"
#include "records/tables/Monsters.h"

// The numbers of a fighter at this moment. Plain data: the rules of damage and of specs work on it without a scene.
struct BotStats {
    double maxHealth = 0, currentHealth = 0;
    double attackPower = 0, defense = 0;
    float moveSpeed = 0, dashSpeed = 0;  // units a second; running adds the second one
    float skillCoolTime = 0;             // seconds
    float skill02Chance = 0;             // percent; bosses alone

    // What it does to hits. Chances and shares lie in 0..1.
    float ccRegister = 0;
    float debuff_ArmorBreak = 0;
    float evadeChance = 0, blockChance = 0;
    float rangeDealRegister = 0, meleeDealRegister = 0, hunterDealRegister = 0;
    bool isInvincible = false;

    // What the laboratory and pets gave it for this life.
    float reviveChance = 0, shieldBonus = 0, hpVampBonus = 0, advantagePower = 0;
    bool isShield = false;       // the shield was given
    bool isReviveBonus = false;  // this life is its second one

    // The maximum changes and health with it; the loss of a bonus never kills.
    void SetMaxHealth(double health);
    void Heal(double health);  // up to the maximum; what a shield adds stays
    void GiveShield();
};

// What a fighter's level, its row and the battle spec come to (Bot_Specs.cpp).
struct FoldedSpec {
    double attackPower = 0, defense = 0, maxHealth = 0;
    double skillDamage = 0, skill02Damage = 0;
    float advantagePower = 0;
    float attackSpeed = 1, skillSpeed = 1;  // of the animations
    float dashSpeed = 0, skillCoolTime = 0, ccRegister = 0, evadeChance = 0;
    bool isInvincible = false;
};
// Bonuses to move speed are units a second. Screens show the share that they add to the hunter's run.
float ShareOfRun(float moveSpeed);
FoldedSpec FoldHunter(const data_MonsterInfo& row, const ZO_MonsterLevelData& level, const ZO_Spec_Battle& spec);
// Deck monsters and bosses. The pets' team buffs count for the role that they are meant for.
FoldedSpec FoldMonster(const data_MonsterInfo& row, const ZO_MonsterLevelData& level, const ZO_Spec_Battle& spec,
                       const SkillBuffStatus& buffs);
FoldedSpec FoldPet(const data_MonsterInfo& row, const ZO_MonsterLevelData& level, const ZO_Spec_Battle& spec,
                   float coolTime);
