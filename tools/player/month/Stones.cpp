#include "tools/player/month/Stones.h"

#include <list>

#include "engine/text/Format.h"
#include "tools/player/Line.h"
#include "tools/player/growth/Team.h"
#include "tools/player/month/Twin.h"

namespace {

std::list<Twin> twins;

const Line kStonesAreFree(
    "stones for all monsters lead at most a tenth less far than stones for the team alone, and the other way round",
    [](const Player&) {
        if (twins.empty()) return Line::NotDue();
        const double all = twins.front().Stage(), team = twins.back().Stage();
        return Line::Verdict{std::min(all, team) >= 0.9 * std::max(all, team),
                             Format("stage {0} and stage {1}", all, team)};
    },
    Line::Goal);

}  // namespace

void BeginTwins(const std::function<int()>& live) {
    for (const double liking : {1.0, 1e9})
        twins.emplace_back([=] {
            likingOfTeam = liking;
            return live();
        });
}
