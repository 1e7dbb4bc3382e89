/*
 * Checks how a moment is split into year, day, ISO week and weekday, and how date text is read
 * into ticks of 100 nanoseconds, counted from the year 1, and written back.
 */
#include <gtest/gtest.h>

#include "records/Calendar.h"

TEST(Calendar, TakesAMomentApart) {
    struct {
        const char* date;
        int year, dayOfYear, isoWeek;
        const char* weekday;
    } cases[] = {
        {"2025-12-29T00:00:00Z", 2025, 363, 1, "Monday"},  // the week belongs to the next year
        {"2021-01-01T23:59:59Z", 2021, 1, 53, "Friday"},   // and here to the last one
        {"2024-12-31T12:00:00Z", 2024, 366, 1, "Tuesday"},
        {"2024-03-03T00:00:00Z", 2024, 63, 9, "Sunday"},
    };
    for (const auto& c : cases) {
        const Calendar at(*FromIsoText(c.date));
        EXPECT_EQ(at.year, c.year) << c.date;
        EXPECT_EQ(at.dayOfYear, c.dayOfYear) << c.date;
        EXPECT_EQ(at.isoWeek, c.isoWeek) << c.date;
        EXPECT_STREQ(at.WeekdayName(), c.weekday) << c.date;
    }
}

TEST(Calendar, ReadsDatesAsPeopleWriteThem) {
    const Ticks noon = *FromIsoText("2024-02-29T12:00:00Z");
    // Worked number: 738,944 whole days of 864,000,000,000 ticks each, and half a day for noon.
    EXPECT_EQ(noon, 638'448'048'000'000'000);
    // The 2 is an offset in hours for text that names no zone: 14:00 becomes 12:00, while
    // 21:00+09:00 goes by its own offset.
    for (const char* same :
         {"2024-02-29T12:00:00.00Z", "2024-02-29T21:00:00+09:00", "2024-02-29T06:30-05:30", "2024-02-29 14:00"})
        EXPECT_EQ(FromIsoText(same, 2), noon) << same;
    for (const char* wrong : {"", "soon", "2023-02-29", "2024-13-01", "2024-02-29T25:00Z", "2024-02-29T12:00Zebra"})
        EXPECT_FALSE(FromIsoText(wrong)) << wrong;
    EXPECT_EQ(ToIsoText(noon), "2024-02-29T12:00:00Z");
    EXPECT_EQ(FromUnixMilliseconds(ToUnixMilliseconds(noon)), noon);
}
