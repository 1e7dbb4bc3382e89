#pragma once
#include <vector>

#include "records/tables/Monsters.h"

class Player;

// How much dearer a level may be for one who fights than for the others. 1: all grow alike.
inline double likingOfTeam = 20;

// A guardian and two who deal damage, out of the player's monsters.
struct Team {
    using Tribe = data_MonsterInfo::TribeType;

    static constexpr Tribe opponents[] = {Tribe::Prime, Tribe::Life, Tribe::Dark};  // a team against each

    static const std::vector<int>& InStory();
    static void MeetEnemiesOf(Player& player, int stage);  // the story's team becomes the strongest against them

    // Against enemies of a tribe, or against whoever comes.
    static std::vector<int> Strongest(Tribe enemies = Tribe::None);  // as they are now
    static std::vector<int> Promising(Tribe enemies = Tribe::None);  // as they would be at one level
};
