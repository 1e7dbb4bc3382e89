// What the story promises to a player who pays nothing.
#include <list>

#include "engine/text/Format.h"
#include "tools/player/Line.h"
#include "tools/player/StageGoals.h"

namespace {

Line::Verdict JudgeGoal(const StageGoal& goal, const Player& player) {
    const Player::Style& style = player.style;
    const std::optional<Moment> when = player.progress.When(goal.stage);
    // The last day's start plus the end of its last visit, since nothing more can happen that day.
    // For a goal of three days and a last visit of 20 minutes at hour 20, that is two days, 20
    // hours and 20 minutes.
    const double lastVisitEnds = goal.within - kDay + style.visits.back() + style.visitLength;
    const bool isOver = player.Elapsed() >= (goal.within < kDay ? goal.within : lastVisitEnds);
    // A stage already reached is judged even if the run is too short for the goal. Styles are told
    // apart by address.
    if (&style != goal.style || (!when && !isOver)) return Line::NotDue();
    return {when && when->elapsed <= goal.within, when ? when->ToText() : "never"};
}

const Line kQuickTutorial("the tutorial is done within the first hour", [](const Player& player) {
    const std::optional<Moment> done = player.progress.tutorialDone;
    return Line::Verdict{done && done->elapsed <= kHour, done ? Duration(done->elapsed) : "never"};
});

const Line kNoLull("in the first two hours, never three minutes without a new stage, a claim or something affordable",
                   [](const Player& player) {
                       const Progress::Gap lull = player.progress.longestLull;
                       // A lull of exactly three minutes already misses the line.
                       return Line::Verdict{lull.seconds < 3 * kMinute,
                                            Format("{0} at stage {1}", Duration(lull.seconds), lull.stage)};
                   });

// Each line registers its own address when constructed, so it must never move. A list leaves its
// elements in place as it grows and when it is returned; a vector would not.
const std::list<Line> kGoalLines = [] {
    std::list<Line> lines;
    for (const StageGoal& goal : kStageGoals) lines.emplace_back(goal.promise, std::bind_front(JudgeGoal, goal));
    return lines;
}();

const Line kNoIdleDay("no day without a new stage", [](const Player& player) {
    const auto gainOf = [&](int day) { return player.progress.StageAfter(day) - player.progress.StageAfter(day - 1); };
    int poorest = 1;
    // Of equally poor days the first is named. If stage 420 is the last after day 2 and after day
    // 3, day 3 gains 0 and the line is missed.
    for (int day = 2; day <= player.Day(); ++day)
        if (gainOf(day) < gainOf(poorest)) poorest = day;
    return Line::Verdict{gainOf(poorest) > 0, Format("the fewest are {0}, on day {1}", gainOf(poorest), poorest)};
});

}  // namespace
