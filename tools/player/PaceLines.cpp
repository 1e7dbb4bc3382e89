// What the story promises to a player who pays nothing.
#include "engine/text/Format.h"
#include "tools/player/Line.h"
#include "tools/player/Player.h"

namespace {

Line::Judge Reaches(const Player::Style& style, int stage, double within) {
    return [=, &style](const Player& player) {
        const std::optional<Moment> when = player.progress.When(stage);
        const double lastVisitEnds = within - kDay + style.visits.back() + style.visitLength;
        const bool isOver = player.Elapsed() >= (within < kDay ? within : lastVisitEnds);
        if (&player.style != &style || (!when && !isOver)) return Line::NotDue();
        return Line::Verdict{when && when->elapsed <= within, when ? when->ToText() : "never"};
    };
}

const Line kQuickTutorial("the tutorial is done within the first hour", [](const Player& player) {
    const std::optional<Moment> done = player.progress.tutorialDone;
    return Line::Verdict{done && done->elapsed <= kHour, done ? Duration(done->elapsed) : "never"};
});

const Line kNoLull("in the first two hours, never three minutes without a new stage, a claim or something affordable",
                   [](const Player& player) {
                       const Progress::Gap lull = player.progress.longestLull;
                       return Line::Verdict{lull.seconds < 3 * kMinute,
                                            Format("{0} at stage {1}", Duration(lull.seconds), lull.stage)};
                   });

const Line kGates[] = {
    {"stage 150 within three hours", Reaches(Player::kKeen, 150, 3 * kHour)},
    {"stage 500 on the second day", Reaches(Player::kKeen, 500, 2 * kDay)},
    {"stage 700 on the third day", Reaches(Player::kKeen, 700, 3 * kDay)},
    {"stage 1400 within ten days", Reaches(Player::kKeen, 1400, 10 * kDay)},
    {"stage 2800 within thirty days", Reaches(Player::kKeen, 2800, 30 * kDay)},
    {"stage 500 within ten days", Reaches(Player::kCasual, 500, 10 * kDay)},
    {"stage 1000 within thirty days", Reaches(Player::kCasual, 1000, 30 * kDay)},
};

const Line kNoIdleDay("no day without a new stage", [](const Player& player) {
    const auto gainOf = [&](int day) { return player.progress.StageAfter(day) - player.progress.StageAfter(day - 1); };
    int poorest = 1;
    for (int day = 2; day <= player.Day(); ++day)
        if (gainOf(day) < gainOf(poorest)) poorest = day;
    return Line::Verdict{gainOf(poorest) > 0, Format("the fewest are {0}, on day {1}", gainOf(poorest), poorest)};
});

}  // namespace
