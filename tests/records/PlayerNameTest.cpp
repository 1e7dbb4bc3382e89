/*
 * Checks that cleaning a typed name keeps letters and digits of many scripts, joins decomposed
 * letters, and reports what it refused.
 */
#include <gtest/gtest.h>

#include "records/PlayerName.h"

TEST(PlayerName, HasLettersAndDigitsOfAnyScript) {
    const struct {
        const char *typed, *kept, *refused;
    } cases[] = {
        {"Rowan_7", "Rowan_7", ""},
        {"Ro wan!", "Rowan", " "},
        {"<b>Ro</b>", "bRob", "<"},
        {"Nguye\u0302\u0303n", "Nguyễn", ""},
        {"헌터 님", "헌터님", " "},
        {"\u1112\u1161\u11ab", "한", ""},
        {"ハンター★", "ハンター", "★"},
        {"สมชาย", "สมชาย", ""},
        {"🦊Fox", "Fox", "🦊"},
        {"١٢٣", "١٢٣", ""},
        {"\u3164ab", "ab", "\u3164"},
        {"\xff\xfeok", "ok", "\ufffd"},
        {"", "", ""},
    };
    for (const auto& c : cases) {
        const PlayerName::Typed typed = PlayerName::Clean(c.typed);
        EXPECT_EQ(typed.name, c.kept);
        // Only the first refused character is reported: "Ro wan!" loses a space and an exclamation
        // mark but names the space.
        EXPECT_EQ(typed.refused, c.refused) << c.typed;
    }
}
