#include <algorithm>

#include "engine/text/Format.h"
#include "tools/player/Line.h"
#include "tools/player/Player.h"
#include "tools/player/growth/Team.h"
#include "tools/player/month/Twin.h"

namespace {

const Twin kSpendsOnAll([] { likingOfTeam = 1; });
const Twin kSpendsOnTeam([] { likingOfTeam = 1e9; });

const Line kStonesAreShared(
    "monster stones lead furthest when the team gets most of them and the others a few, as the monsters' page says",
    [](const Player& player) {
        if (!kSpendsOnAll.HasBegun()) return Line::NotDue();
        const int shared = player.progress.StageAfter(player.Day()), all = kSpendsOnAll.StageAfter(player.Day()),
                  team = kSpendsOnTeam.StageAfter(player.Day());
        return Line::Verdict{
            shared >= std::max(all, team),
            Format("stage {0}; {1} when all get the same, {2} when only the team does", shared, all, team)};
    });

}  // namespace
