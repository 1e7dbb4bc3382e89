/*
 * Compares the account's way of sharing stones with two extremes, each played by six twins all
 * month, and asks that it gets at least as far as both.
 */
#include <algorithm>

#include "engine/text/Format.h"
#include "tools/player/Line.h"
#include "tools/player/Player.h"
#include "tools/player/growth/Team.h"
#include "tools/player/month/Alike.h"

namespace {

const Alike kSpendOnAll([] { likingOfTeam = 1; }, Alike::kLucksAllMonth);
// A liking so large that next to nothing is left for the others.
const Alike kSpendOnTeam([] { likingOfTeam = 1e9; }, Alike::kLucksAllMonth);

const Line kStonesAreShared(
    "monster stones lead furthest when the team gets most of them and the others a few, as the monsters' page says",
    [](const Player& player) {
        const int day = player.Day();
        // After day 10 each side is a mean of six: the account and five others against six twins.
        if (!kSpendOnAll.HaveBegun() || day <= Alike::kSoon) return Line::NotDue();
        const int shared = Alike::Unchanged(player, day).Value(), all = kSpendOnAll.After(day).Value(),
                  team = kSpendOnTeam.After(day).Value();
        return Line::Verdict{
            shared >= std::max(all, team),
            Format("stage {0}; {1} when all get the same, {2} when only the team does", shared, all, team)};
    });

}  // namespace
