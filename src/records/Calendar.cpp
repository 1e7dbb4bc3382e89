/*
 * Converts between ticks, calendar fields, Unix milliseconds and ISO text. All of it rests on two
 * anchors, the first day of year 1 and the ticks from there to 1970. Reading a text takes it piece
 * by piece from the front, so the order of the reads is the order of the format.
 */
#include "records/Calendar.h"

#include <charconv>
#include <chrono>

using std::chrono::days;
using std::chrono::sys_days;

static constexpr sys_days kFirstDay = std::chrono::year(1) / 1 / 1;
static constexpr Ticks kUnixBegins = (sys_days{} - kFirstDay).count() * kTicksPerDay;

Calendar::Calendar(Ticks moment) {
    const int64_t daysSince = moment / kTicksPerDay;
    const sys_days today = kFirstDay + days(daysSince);
    const std::chrono::year_month_day date = today;
    year = int(date.year());
    month = int(unsigned(date.month()));
    day = int(unsigned(date.day()));

    // Second 45296 of the day gives 12:34:56. The moment must not be negative, as division and
    // remainder round toward zero.
    const int seconds = int(moment % kTicksPerDay / kTicksPerSecond);
    hour = seconds / 3600;
    minute = seconds / 60 % 60;
    second = seconds % 60;

    dayOfYear = int((today - sys_days(date.year() / 1 / 1)).count()) + 1;
    const std::chrono::weekday name = today;
    weekday = int(name.c_encoding());

    // A week belongs to the year that holds its Thursday.
    const sys_days thursday = today + days(4 - int(name.iso_encoding()));
    // Friday 2021-01-01 has its Thursday on 2020-12-31, 365 days after that year's first: 365 / 7
    // + 1 is week 53.
    const std::chrono::year weekYear = std::chrono::year_month_day(thursday).year();
    isoWeek = int((thursday - sys_days(weekYear / 1 / 1)).count()) / 7 + 1;
}

const char* Calendar::WeekdayName() const {
    static const char* const names[] = {"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"};
    return names[weekday];
}

std::string Calendar::Text() const {
    // Room for six ints of any size with their separators.
    char text[80];
    std::snprintf(text, sizeof text, "%04d-%02d-%02d %02d:%02d:%02d", year, month, day, hour, minute, second);
    return text;
}

// A millisecond is 10'000 ticks; what is left over is dropped.
int64_t ToUnixMilliseconds(Ticks moment) { return (moment - kUnixBegins) / 10'000; }
Ticks FromUnixMilliseconds(int64_t milliseconds) { return kUnixBegins + milliseconds * 10'000; }

Ticks SystemTime() {
    const auto since1970 = std::chrono::system_clock::now().time_since_epoch();
    return kUnixBegins +
           std::chrono::duration_cast<std::chrono::duration<Ticks, std::ratio<1, kTicksPerSecond>>>(since1970).count();
}

std::string ToIsoText(Ticks moment) {
    std::string text = Calendar(moment).Text();
    std::ranges::replace(text, ' ', 'T');
    return text + 'Z';
}

std::optional<Ticks> FromIsoText(std::string_view text, double localOffsetHours) {
    // Takes digits behind the given sign, which may be any of several; none where there is nothing of the kind.
    const auto take = [&](std::string_view signs) -> std::optional<int> {
        // Works on a copy, so a failed take leaves the text as it was for the next attempt.
        std::string_view rest = text;
        if (!signs.empty()) {
            if (rest.empty() || signs.find(rest[0]) == signs.npos) return {};
            rest.remove_prefix(1);
        }
        int number = 0;
        const auto [end, error] = std::from_chars(rest.data(), rest.data() + rest.size(), number);
        if (error != std::errc() || number < 0) return {};
        text = rest.substr(end - rest.data());
        return number;
    };

    const auto year = take(""), month = take("-"), day = take("-");
    if (!year || !month || !day) return {};
    const std::chrono::year_month_day date = std::chrono::year(*year) / *month / *day;
    // Refuses days such as 30 February.
    if (!date.ok() || *year < 1 || *year > 9999) return {};

    // Missing parts of the time count as 0, so a bare date means midnight.
    const int hour = take("T ").value_or(0), minute = take(":").value_or(0), second = take(":").value_or(0);
    take(".");  // parts of a second don't count
    if (hour > 23 || minute > 59 || second > 59) return {};

    double offset = localOffsetHours;
    if (text == "Z")
        offset = 0;
    else if (!text.empty()) {
        // The sign is read before take removes it, and covers the minutes, too: "-03:30" is -3.5
        // hours.
        const int sign = text[0] == '-' ? -1 : 1;
        const auto hours = take("+-");
        if (!hours) return {};
        offset = sign * (*hours + take(":").value_or(0) / 60.0);
        if (!text.empty()) return {};
    }
    // The offset is subtracted to reach UTC: 12:00 at +05:30 is 06:30.
    return (sys_days(date) - kFirstDay).count() * kTicksPerDay + hour * kTicksPerHour + minute * kTicksPerMinute +
           second * kTicksPerSecond - Ticks(offset * kTicksPerHour);
}
