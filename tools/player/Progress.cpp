/*
 * Puts times into words and looks up stages in the list of cleared moments, where stage n lies at
 * index n - 1, so that its size is the highest stage cleared.
 */
#include "tools/player/Progress.h"

#include "engine/text/Format.h"

std::string Moment::ToText() const { return Format("day {0}, {1} in", Day(), Duration(std::fmod(elapsed, kDay))); }

std::string Duration(double seconds) {
    const int minutes = int(seconds / kMinute);
    // 185 minutes give "3 h 05". Below 5 minutes the seconds are shown, so 299 s stays "299 s".
    if (minutes >= 60) return Format("{0} h {1:00}", minutes / 60, minutes % 60);
    return minutes >= 5 ? Format("{0} min", minutes) : Format("{0} s", int(seconds));
}

void Fights::Add(double length) {
    ++count;
    seconds += length;
}

std::string Fights::ToText() const { return Format("{0} of {1}", count, Duration(seconds / std::max(1, count))); }

std::optional<Moment> Progress::When(int stage) const {
    if (stage > int(cleared.size())) return std::nullopt;
    return cleared[stage - 1];
}

int Progress::StageAfter(int day) const {
    return int(std::ranges::count_if(cleared, [=](const Moment& moment) { return moment.Day() <= day; }));
}

Progress::Gap Progress::LongestStall(Moment now) const {
    Gap longest;
    for (size_t stage = 1; stage <= cleared.size(); ++stage) {
        // The gap after the last cleared stage is still open and runs to now; the time before
        // stage 1 isn't counted.
        const Moment end = stage < cleared.size() ? cleared[stage] : now;
        const double seconds = end.played - cleared[stage - 1].played;
        if (seconds > longest.seconds) longest = {seconds, int(stage), end};
    }
    return longest;
}
