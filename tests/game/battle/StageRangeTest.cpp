/*
 * Checks how a StageRange turns the stage that was reached into counts and ids within one land.
 * Counts start at 1 and ids at the land's startStage, and both are held within the land.
 */
#include <gtest/gtest.h>

#include "battle/map/StageRange.h"

TEST(StageRange, OffersWhatWasWonAndNeverLeavesItsLand) {
    const data_LandInfo second{.id = 1, .startStage = 1400, .endStage = 2799};
    // Playing 1419 offers 1419 - 1400 + 1 = 20, while 1437 would give 38 and is held to the 37
    // won. From outside the land the offer is the newest stage won, or 1 once the land is
    // finished.
    const struct {
        const char* what;
        int reached, playing;
        int won, offer, highestId;
    } cases[] = {
        {"just arrived", 1400, 1400, 0, 1, 1400},
        {"playing an old stage", 1437, 1419, 37, 20, 1436},
        {"playing the newest", 1437, 1437, 37, 37, 1436},
        {"playing in the land before", 1437, 12, 37, 37, 1436},
        {"finished and left", 5000, 5000, 1400, 1, 2799},
        {"finished and come back", 5000, 1500, 1400, 101, 2799},
        {"finished, from before", 5000, 12, 1400, 1, 2799},
        {"at its last stage", 2799, 2799, 1399, 1399, 2798},
        {"sent back to its last stage", 2800, 2799, 1400, 1400, 2799},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        const StageRange range(second, c.reached);
        EXPECT_EQ(range.Won(), c.won);
        EXPECT_EQ(range.FirstOffer(c.playing), c.offer);
        // An absurdly high count is held to the last stage won: 1400 + 37 - 1 = 1436.
        EXPECT_EQ(range.StageId(9999), c.highestId);
        EXPECT_EQ(range.StageId(0), 1400);
    }
}
