#include "engine/text/Format.h"
#include "tools/player/Line.h"
#include "tools/player/Player.h"
#include "tools/player/growth/Team.h"
#include "tools/player/month/Twin.h"

namespace {

const Twin kSpendsOnAll([] { likingOfTeam = 1; });
const Twin kSpendsOnTeam([] { likingOfTeam = 1e9; });

const Line kStonesAreFree(
    "monster stones lead furthest when the team gets them, as the tip after a defeat says, or as far when all do",
    [](const Player& player) {
        if (!kSpendsOnAll.HasBegun()) return Line::NotDue();
        const double all = kSpendsOnAll.StageAfter(player.Day()), team = kSpendsOnTeam.StageAfter(player.Day());
        return Line::Verdict{team >= 0.9 * all, Format("stage {0} for the team, {1} for all", team, all)};
    });

}  // namespace
