/*
 * Puts the hour of the UTC day change into translated texts by wrapping an offset in minutes, and
 * rounds the server clock up to the next whole day or week for countdowns.
 */
#include "ui/widgets/ResetTime.h"

#include "engine/text/Localisation.h"

namespace ResetTime {

std::string AtMidnight(const char* key, int minutesAhead) {
    constexpr int kMinutesOfDay = 24 * 60;
    // The added day keeps the remainder from going negative in the west: -300 becomes 1140, which
    // is 19:00.
    const int minute = (minutesAhead + kMinutesOfDay) % kMinutesOfDay;
    return Localisation::Translate(key, Format("{0:00}:{1:00}", minute / 60, minute % 60));
}

std::string OfDay(int minutesAhead) { return AtMidnight("Common/str_RestDailyTimeInfo", minutesAhead); }

std::string OfWeek(int minutesAhead) {
    return AtMidnight(minutesAhead < 0 ? "Common/str_RestWeeklyTimeInfo_Sunday" : "Common/str_RestWeeklyTimeInfo",
                      minutesAhead);
}

// The result is strictly later than now: exactly on a boundary it is a whole period away, not
// zero.
static Ticks NextMultipleOf(Ticks period) { return (ServerClock::Now() / period + 1) * period; }

Ticks NextDay() { return NextMultipleOf(kTicksPerDay); }

// Ticks begin on a Monday.
Ticks NextWeek() { return NextMultipleOf(7 * kTicksPerDay); }

std::string TimeUntil(Ticks moment) {
    // A moment that has passed reads as zero days, hours and minutes instead of negative ones.
    const Ticks left = std::max<Ticks>(0, moment - ServerClock::Now());
    return Localisation::Translate("Popup/str_TribeTowerInitTime", left / kTicksPerDay, left / kTicksPerHour % 24,
                                   left / kTicksPerMinute % 60);
}

}  // namespace ResetTime
