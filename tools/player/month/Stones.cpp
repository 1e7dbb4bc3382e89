#include "engine/text/Format.h"
#include "tools/player/Line.h"
#include "tools/player/Player.h"
#include "tools/player/growth/Team.h"
#include "tools/player/month/Twin.h"

namespace {

const Twin kSpendsOnAll([] { likingOfTeam = 1; });
const Twin kSpendsOnTeam([] { likingOfTeam = 1e9; });

const Line kStonesAreFree(
    "stones for all monsters lead at most a tenth less far than stones for the team alone, and the other way round",
    [](const Player& player) {
        if (!kSpendsOnAll.HasBegun()) return Line::NotDue();
        const double all = kSpendsOnAll.StageAfter(player.Day()), team = kSpendsOnTeam.StageAfter(player.Day());
        return Line::Verdict{std::min(all, team) >= 0.9 * std::max(all, team),
                             Format("stage {0} and stage {1}", all, team)};
    },
    Line::Goal);

}  // namespace
