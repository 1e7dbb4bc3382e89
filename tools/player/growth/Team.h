#pragma once
#include <vector>

// A guardian and two who deal damage, out of the player's monsters.
struct Team {
    static std::vector<int> Strongest();  // as they are now
    static std::vector<int> Promising();  // as they would be at one level
};
