#pragma once
#include <vector>

// How much dearer a level may be for one who fights than for the others. 1: all grow alike.
inline double likingOfTeam = 20;

// A guardian and two who deal damage, out of the player's monsters.
struct Team {
    static std::vector<int> Strongest();  // as they are now
    static std::vector<int> Promising();  // as they would be at one level
};
