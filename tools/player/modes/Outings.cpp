/*
 * Keeps one record for each mode in a map that lasts as long as the process. Callers fetch it with
 * In, may ask Dares before a fight, and report with Count; the line at the end judges all records
 * together.
 */
#include "tools/player/modes/Outings.h"

#include "engine/text/Format.h"
#include "tools/player/Line.h"

std::map<std::string, Outings>& Outings::Modes() {
    static std::map<std::string, Outings> modes;
    return modes;
}

Outings& Outings::In(const std::string& mode, const Player& player) {
    Outings& outings = Modes()[mode];
    // An empty name marks a new record, so the moment of opening is set once, before the name is
    // filled in.
    if (outings.name.empty()) outings.opened = player.Now();
    outings.name = mode;
    return outings;
}

// Either is enough. Lost at stage 140, a mode is tried again from stage 160 or after twelve hours;
// before the first defeat both bounds are zero.
bool Outings::Dares(const Player& player) const { return player.Stage() >= _daresFrom || player.Elapsed() >= _daresAt; }

void Outings::Count(Player& player, int level, bool isWin, double seconds) {
    constexpr int kStagesAfterDefeat = 20;
    player.Note(Format("{0} {1}: {2} after {3}", name, level, isWin ? "won" : "lost", Duration(seconds)));
    secondsFought += seconds;
    ++(isWin ? wins : defeats);
    if (!isWin) {
        _daresFrom = player.Stage() + kStagesAfterDefeat;
        _daresAt = player.Elapsed() + 12 * kHour;
        return;
    }
    highest = std::max(highest, level);
    if (!firstWin) firstWin = player.Now();
    player.Gained();
}

// A mode that opens in a day's last minutes has the first visit of the next day, too: 24 hours count.
const Line kModesCanBeWon("each mode can be won on the day that it opens", [](const Player& player) {
    Line::Verdict verdict{.isMet = true};
    for (const auto& [name, mode] : Outings::All()) {
        // A mode without a win is measured up to now, so it turns late once it has been open for
        // over a day.
        const Moment won = mode.firstWin.value_or(player.Now());
        const bool isLate = won.elapsed - mode.opened.elapsed > kDay;
        verdict.isMet &= !isLate;
        verdict.figures +=
            Format("\n        {0}: open on day {1}, {2}; {3} won, {4} lost, {5} a fight, up to {6}{7}", name,
                   mode.opened.Day(), mode.firstWin ? Format("won on day {0}", won.Day()) : "not won", mode.wins,
                   mode.defeats, Duration(mode.secondsFought / std::max(1, mode.wins + mode.defeats)), mode.highest,
                   isLate ? "  TOO LATE" : "");
    }
    return verdict;
});
