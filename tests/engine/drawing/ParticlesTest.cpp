/*
 * Runs an emitter in steps of 1/64 second and counts the particles alive after each stretch.
 */
#include <gtest/gtest.h>

#include "engine/drawing/Particles.h"

TEST(Particles, ComeByBurstAndRateAndLiveOnAfterTheStop) {
    Particles p;
    p.life = 1;
    p.rate = 10;
    p.burst = 5;
    const auto pass = [&](double seconds) {
        for (double t = 0; t < seconds - 1e-6; t += 1 / 64.0) p.Update(1 / 64.f, {});
        return int(p.Count());
    };
    EXPECT_EQ(pass(1), 0);
    p.Play();
    // 5 come at once and 5 more in half a second at 10 per second.
    EXPECT_EQ(pass(0.5), 10);
    p.emits = false;
    EXPECT_EQ(pass(0.25), 10);
    p.emits = true;
    p.Stop();
    EXPECT_EQ(pass(0.25), 10);
    EXPECT_EQ(pass(1), 0);
    EXPECT_TRUE(p.IsOver());

    p.duration = 0.5f;
    p.Play();
    EXPECT_EQ(pass(0.75), 10);
    EXPECT_FALSE(p.IsPlaying());
}
