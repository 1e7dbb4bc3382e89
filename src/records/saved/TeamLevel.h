#pragma once
#include <cstdint>

// Where a total of experience stands on the ladder of team levels. Only the total is ever saved.
struct TeamLevel {
    int level = 1;
    float exp = 0;  // gathered since the level began
    float need = 1000;

    static TeamLevel Of(int64_t totalExp);
    static int64_t TotalExpFor(int level);
    float Progress() const { return exp / need; }

private:
    void LvlUp();
    float _rate = 1;
};
