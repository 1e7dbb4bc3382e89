#pragma once

// The team buffs of pets that lie on one fighter. Every fighter that receives a skill keeps its value; the fold of its
// spec uses each for its role alone.
struct SkillBuffStatus {
    float skillPet_EvadeTanker = 0;
    float skillPet_AttackPower_MeleeDealer = 0;
    bool skillPet_Invincible_MeleeDealer = false;
    float skillPet_AttackSpeed_RangeDealer = 0;
    float skillPet_advantagePower = 0;

    void Reset() { *this = {}; }
};
