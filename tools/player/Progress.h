#pragma once
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "tools/player/Mean.h"

constexpr double kMinute = 60, kHour = 60 * kMinute, kDay = 24 * kHour;

// Seconds since the account's first start.
struct Moment {
    double elapsed = 0;  // by the calendar
    double played = 0;   // with the game running

    int Day() const { return int(elapsed / kDay) + 1; }
    std::string ToText() const;  // "day 2, 3 h 05 in"
};

std::string Duration(double seconds);  // "3 h 05", "12 min", "40 s"

struct Fights {
    int count = 0;
    double seconds = 0;

    void Add(double length);
    std::string ToText() const;  // "120 of 25 s"
};

// When the player got where.
struct Progress {
    // A time in which nothing happened.
    struct Gap {
        double seconds = 0;  // of play
        int stage = 0;
        Moment end;
    };

    std::vector<Moment> cleared;  // stage 1 first
    std::optional<Moment> tutorialDone;
    Gap longestLull;  // in the first two hours: no new stage, no claim and nothing affordable
    // What the monsters deal of a stage's damage, by day. Each stage counts the same, as a day's last ones take several
    // times the damage of its first.
    std::map<int, Mean> monstersShare;

    std::optional<Moment> When(int stage) const;
    int StageAfter(int day) const;
    Gap LongestStall(Moment now) const;  // no new stage
};
