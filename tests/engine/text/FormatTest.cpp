/*
 * Checks how numbers and texts are written for players: number formats, the signs of a language,
 * places filled in a text, and Korean particles. Number writes one value by a format, and Format
 * fills places and may use the same formats inside them. The signs are shared by the whole
 * program, and a PlainNumbers object sets them aside while it lives and brings them back when it
 * ends.
 */
#include <gtest/gtest.h>

#include <limits>

#include "engine/text/Format.h"
#include "engine/text/NumberSigns.h"

TEST(Format, WritesNumbersAsPeopleReadThem) {
    // Halves are rounded away from zero by their decimal digits, not by the binary value: 1.15 is
    // stored a little lower and still gives 1.2. What rounds to zero loses its minus, and a text
    // passes through whatever the format.
    const struct {
        TextValue number;
        const char* format;
        const char* text;
    } cases[] = {
        {1234567, "#,##0", "1,234,567"},
        {999, "#,##0", "999"},
        {-1234567.5, "#,##0", "-1,234,568"},
        {0.4, "#,##0", "0"},
        {-0.4, "N0", "0"},
        {7, "00", "07"},
        {123, "00", "123"},
        {9.96, "0.0", "10.0"},
        {1.25, "0.0", "1.3"},
        {1.15, "0.0", "1.2"},
        {1.203, "0.##", "1.2"},
        {1234.5, "N2", "1,234.50"},
        {1234.5, "N", "1,234.50"},
        {1234.5, "F", "1234.50"},
        {1234.5, "F0", "1235"},
        {0.0004, "N3", "0.000"},
        {0.0005, "N3", "0.001"},
        {0.1f, "", "0.1"},
        {1.0f / 3, "", "0.3333333"},
        {0.1 + 0.2, "", "0.3"},
        {1.5f, "", "1.5"},
        {12345678.0f, "", "12345678"},
        {0.00012, "", "0.00012"},
        {1e20, "N0", "100,000,000,000,000,000,000"},
        {std::numeric_limits<int64_t>::min(), "", "-9223372036854775808"},
        {std::numeric_limits<double>::infinity(), "N2", "∞"},
        {"as it is", "N2", "as it is"},
    };
    for (const auto& c : cases) EXPECT_EQ(Number(c.number, c.format), c.text) << c.format;
}

TEST(Format, NumbersFollowTheLanguageButNotForMachines) {
    const PlainNumbers untouched;  // brings the signs back, too
    const struct {
        // The third sign is the least number of digits that are grouped. With 5, the four digits
        // of 1234 stay together while 12345 is split.
        NumberSigns signs;
        const char *small, *large;
    } cases[] = {{{",", "."}, "1.234,50", "12.345,60"}, {{",", " ", 5}, "1234,50", "12 345,60"}};
    for (const auto& c : cases) {
        NumberSigns::Now() = c.signs;
        EXPECT_EQ(Number(1234.5, "N2"), c.small);
        EXPECT_EQ(Number(12345.6, "N2"), c.large);
        // Lives for one round of the loop: the point is back although the language writes a comma.
        const PlainNumbers plain;
        EXPECT_EQ(Format("{0}", 0.5), "0.5");
    }
}

TEST(Format, FillsThePlacesOfAText) {
    EXPECT_EQ(Format("{1} of {0:N1}, {1}", 2, "one"), "one of 2.0, one");
    // Places that are broken, unknown or without a value stay as written, and doubled braces
    // become single ones.
    EXPECT_EQ(Format("{0", 1) + Format("{}", 1) + Format("{0} {1} {x}", 1) + Format("}{{0}}{", 1),
              "{0{}1 {1} {x}}{0}{");
    EXPECT_EQ(Format("no values {0}"), "no values {0}");
    EXPECT_EQ(Format("Not enough {0:lower}{1:lower}", "Gold coins", ""), "Not enough gold coins");
    // Lower case reaches beyond plain Latin letters, and script without cases is left alone.
    EXPECT_EQ(Format("{0:lower} {1:lower} {2:lower}", "Épées", "Œufs", "알"), "épées œufs 알");
}

TEST(Format, KoreanEndingsFollowTheWord) {
    // The first form follows a word that ends in a consonant, the second one that ends in a vowel.
    EXPECT_EQ(Format("{0}을(를) {0}이(가) {0}은(는) {0}과(와) {0}(으)로", "검"), "검을 검이 검은 검과 검으로");
    EXPECT_EQ(Format("{0}을(를) {0}이(가) {0}은(는) {0}과(와) {0}(으)로", "도끼"),
              "도끼를 도끼가 도끼는 도끼와 도끼로");
    // A final ㄹ counts as a consonant for the object particle but takes 로 like a vowel.
    EXPECT_EQ(Format("{0}을(를) {0}(으)로", "활"), "활을 활로");
    // Digits go by how they are read in Korean: 3 is 삼 and ends in a consonant, 4 is 사 and
    // doesn't. The Latin word here gets the vowel form.
    EXPECT_EQ(Format("{0}(으)로 {1}(으)로 {2}을(를)", 3, 4, "Rowan"), "3으로 4로 Rowan를");
}
