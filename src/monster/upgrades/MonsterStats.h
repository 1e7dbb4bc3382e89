#pragma once
#include "records/battle/Buckets.h"
#include "records/saved/ZO_MonsterInventory.h"
#include "records/tables/Monsters.h"

// What a monster would fight with, were these the player's monsters. One that is not among them counts as level 1.
// The team's skills that run in the fight are left out: they end with the stage.
struct MonsterStats {
    struct Stat {
        double value = 0;
        float bonus = 0;   // a fraction: all monsters' passives, deck bonuses, medals, artifacts, laboratory, runes
        float factor = 1;  // blessings and events
    };
    static constexpr int kCount = 3;

    MonsterStats(const data_MonsterInfo& monsterInfo, const std::vector<ZO_MonsterData>& monsters);

    std::array<Stat, kCount> stats;                 // attack, health, defense
    float skillBonus = 0, skill02Bonus = 0;         // fractions: what the skills' own levels add
    double skillDamage = 0, secondSkillDamage = 0;  // of one hit
    ZO_Buff_Monster passives;                       // of all the monsters
};
