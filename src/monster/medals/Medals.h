#pragma once
#include <cmath>

#include "records/battle/Buckets.h"
#include "records/tables/Monsters.h"

// The rules of medals. A medal asks for four sums of the monsters' passives; the player holds one number, the highest
// medal claimed, and has the effects of all up to it.
class Medals {
public:
    struct Goal {
        float percent = 0;
        int condition = 0;
        // By what is shown: a sum of many passives falls a hair short of its 18.00 %.
        bool IsMet() const { return std::round(percent * 100) >= float(condition * 100); }
    };
    // Health, attack, defense and gold: what monsters of the ratings C, B, A and S give.
    using Goals = std::array<Goal, 4>;

    static Goals GoalsOf(const data_MedalInfo& medal, const ZO_Buff_Monster& passives);
    static bool IsReached(const data_MedalInfo& medal);
    static bool CanClaim(const data_MedalInfo& medal, const ZO_Buff_Monster& passives);
    static const data_MedalInfo* FindHeld();  // none before the first
    static const data_MedalInfo* FindNext();  // the last one stays the next

    // Also several ahead. Only the saved monsters count; whoever calls it saves.
    static bool Claim(const data_MedalInfo& medal);
};
