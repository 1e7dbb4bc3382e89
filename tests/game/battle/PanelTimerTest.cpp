/*
 * Runs a panel's countdown in game time and checks that its callback comes once at the end, but
 * not after TimeOff.
 */
#include <gtest/gtest.h>

#include "battle/stage/PanelTimer.h"
#include "engine/templates/Template.h"
#include "program/Game.h"

TEST(PanelTimer, CountsToTheEndUnlessItWasFrozen) {
    Game game{{.firstScene = "scEmpty"}};
    PanelTimer& timer = Template::Find("Prefabs/UI/PanelTimer")->Make().Get<PanelTimer>();
    int ends = 0;
    timer.StartTimer(60, [&] { ++ends; });
    // The first second is taken off at once, so 60 shows as 59 and "0" stands during the last
    // second.
    EXPECT_EQ(timer._text->text, "59");
    game.Advance(59.5);
    EXPECT_EQ(timer._text->text, "0");
    EXPECT_EQ(ends, 0);
    game.Advance(1.5);
    EXPECT_EQ(ends, 1);

    timer.StartTimer(60, [&] { ++ends; });
    game.Advance(59.5);
    timer.TimeOff();  // the last enemy fell in the last second
    game.Advance(5);
    EXPECT_EQ(timer._text->text, "0");
    EXPECT_EQ(ends, 1);
}
