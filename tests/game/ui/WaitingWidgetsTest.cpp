/*
 * Tests the overlay that covers the screen during waits, and the countdown label. Guards share one
 * overlay through the canvas controller, so the tests raise, copy, lower and destroy them in
 * different orders and ask whether the screen is still covered.
 */
#include <gtest/gtest.h>

#include "backend/GameHost.h"
#include "engine/scene/World.h"
#include "gamedata/ServerClock.h"
#include "program/Game.h"
#include "ui/CanvasController.h"
#include "ui/widgets/BusyGuard.h"
#include "ui/widgets/Countdown.h"

namespace {

struct WaitingWidgets : testing::Test {
    Game game{{.firstScene = "scShowcase"}};
};

}  // namespace

TEST_F(WaitingWidgets, TheOverlayStaysUntilTheLastWaitIsOver) {
    std::function<void()> first = [busy = BusyGuard()] {};
    // Copying the function copies its guard, and both stand for one wait, which ends with the last
    // copy.
    std::function<void()> copy = first;
    const BusyGuard second;
    first = nullptr;
    second.Lower();
    EXPECT_TRUE(CanvasController::IsCovered());
    copy = nullptr;
    EXPECT_FALSE(CanvasController::IsCovered());
}

TEST_F(WaitingWidgets, AWaitThatTimedOutHasNoSayInLaterOnes) {
    std::optional<BusyGuard> late(std::in_place);
    game.Advance(CanvasController::MAX_WAITTIME_FOR_TIMEOUT + 1);
    BusyGuard().Lower();
    EXPECT_FALSE(CanvasController::IsCovered());

    const BusyGuard next;
    // This guard's wait ended with the timeout. Its destruction must not uncover the screen for
    // the later wait.
    late.reset();
    EXPECT_TRUE(CanvasController::IsCovered());
}

TEST_F(WaitingWidgets, WhoRaisesTheOverlayAgainAfterAFailureLowersIt) {
    const BusyGuard first, second;
    GameHost::uncover();
    EXPECT_FALSE(CanvasController::IsCovered());
    first.Raise();
    // Its wait already ended with uncover, so this must not cancel the one that was raised again.
    second.Lower();
    EXPECT_TRUE(CanvasController::IsCovered());
    first.Lower();
    EXPECT_FALSE(CanvasController::IsCovered());
}

TEST_F(WaitingWidgets, ACountdownFollowsTheServersClockAndEndsOnce) {
    game.Advance(0.1);
    Countdown& countdown = *World::FindComponent<Countdown>();
    const std::string& label = countdown.GetObject().FindInChildren<Text>()->text;
    ServerClock::Set(kTicksPerDay);
    int ends = 0;
    countdown.Start(ServerClock::Now() + 26 * kTicksPerHour, [&] { ++ends; });
    EXPECT_EQ(label, "1d 2h");

    // 26 hours less 3 hours and half a second leave 22:59:59.5, shown as 23:00:00, so parts of a
    // second round up. The next step leaves 64.5 seconds, shown as 01:05, and the last one
    // overshoots and stops at 00:00.
    const std::pair<double, const char*> steps[] = {
        {3 * 3600 + 0.5, "23:00:00"}, {23 * 3600 - 65, "01:05"}, {70, "00:00"}};
    for (const auto& [away, text] : steps) {
        EXPECT_EQ(ends, 0);
        game.Leave(away);
        EXPECT_EQ(label, text);
    }
    game.Advance(2);
    EXPECT_EQ(ends, 1);
}
