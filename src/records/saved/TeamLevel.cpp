/*
 * Turns a total of experience into a level by climbing from level 1, and a level back into a total
 * by adding up the needs on the same climb.
 */
#include "records/saved/TeamLevel.h"

#include <cmath>

#include "records/tables/GameData.h"

TeamLevel TeamLevel::Of(int64_t totalExp) {
    TeamLevel team;
    team.exp = float(totalExp);
    while (team.exp >= team.need) team.LvlUp();
    return team;
}

int64_t TeamLevel::TotalExpFor(int level) {
    int64_t total = 0;
    // Only need and level matter here; exp starts at 0 and merely runs negative. Level 1 yields 0,
    // level 2 yields 1000.
    for (TeamLevel team; team.level < level; team.LvlUp()) total += int64_t(team.need);
    // Of counts in single precision, which may lose a little on the way up.
    while (Of(total).level < level) total += 1 + total / 1'000'000;
    return total;
}

void TeamLevel::LvlUp() {
    exp -= need;
    ++level;
    // The first band that reaches the new level sets the exponent; past the last band the previous
    // one stays. With a rate of 1, level 2 needs 2 + 1000 = 1002.
    const auto* row = FirstRow(Tables().hunterExpInfoList, [this](const auto& band) { return band.grade >= level; });
    if (row) _rate = row->expRate;
    need = std::floor(std::pow(float(level), _rate)) + 1000;
}
