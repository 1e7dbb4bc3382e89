#pragma once
#include <vector>

#include "records/tables/Monsters.h"

// How much dearer a level may be for one who fights than for the others. 1: all grow alike.
inline double likingOfTeam = 20;

// A guardian and two who deal damage, out of the player's monsters.
struct Team {
    using Tribe = data_MonsterInfo::TribeType;

    // Of whom the player has a team against each. None: one team for all.
    static inline std::vector<Tribe> opponents{Tribe::None};

    static Tribe EnemiesOf(int stage);  // a region has those of one tribe

    static const std::vector<int>& InStory();

    // Against enemies of a tribe, or against whoever comes.
    static std::vector<int> Strongest(Tribe enemies = Tribe::None);  // as they are now
    static std::vector<int> Promising(Tribe enemies = Tribe::None);  // as they would be at one level
};
