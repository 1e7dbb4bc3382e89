#pragma once
#include "engine/Common.h"

// Moments are ticks: 100 nanoseconds, counted from the first of January of the year 1, UTC.
using Ticks = int64_t;
constexpr Ticks kTicksPerSecond = 10'000'000;
constexpr Ticks kTicksPerMinute = 60 * kTicksPerSecond;
constexpr Ticks kTicksPerHour = 60 * kTicksPerMinute;
constexpr Ticks kTicksPerDay = 24 * kTicksPerHour;

struct Calendar {
    int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0;
    int dayOfYear = 1;  // 1 to 366
    int weekday = 1;    // 0 is Sunday
    int isoWeek = 1;    // 1 to 53, the week's year may be another one

    explicit Calendar(Ticks moment);
    const char* WeekdayName() const;  // in English
    std::string Text() const;         // "2024-01-31 12:00:00"
};

// Milliseconds since 1970, as mails carry them.
int64_t ToUnixMilliseconds(Ticks moment);
Ticks FromUnixMilliseconds(int64_t milliseconds);
Ticks SystemTime();

// "2024-01-31T12:00:00Z"
std::string ToIsoText(Ticks moment);
// Reads an ISO-8601 date with or without a time. Without a zone it is local time, so many hours ahead of UTC.
std::optional<Ticks> FromIsoText(std::string_view text, double localOffsetHours = 0);
