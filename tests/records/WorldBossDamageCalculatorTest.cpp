/*
 * Checks the packing of a damage total into an int that grows with the damage, and the way back
 * from it.
 */
#include <gtest/gtest.h>

#include <climits>

#include "records/WorldBossDamageCalculator.h"

TEST(WorldBossScore, PacksAsTheLeaderboardsHoldIt) {
    constexpr double kUnit = WorldBossDamageCalculator::NUMBER_UNITY;
    // From kUnit on, the packed value is ten million times doublings plus rest: 1e15 is kUnit *
    // 2^18 * 1.7763568, and 18 + 1.7763568 gives 197,763,568. Below kUnit it is a plain share of
    // ten million.
    const struct {
        double damage;
        int packed;
        double unpacked;
    } cases[] = {
        {0, 0, 0},
        {10'000, 46, 9878.4},
        {kUnit - 1, 9'999'999, 2'147'483'432.3},
        {kUnit, 10'000'000, kUnit},
        {3e9, 13'969'838, 2'999'999'865.6},
        {2 * kUnit, 20'000'000, 2 * kUnit},
        {1e15, 197'763'568, 999'999'977'353'969.5},
    };
    for (const auto& c : cases) {
        EXPECT_EQ(WorldBossDamageCalculator::GetStaticsValue(c.damage), c.packed);
        EXPECT_NEAR(WorldBossDamageCalculator::StaticsToDamage(c.packed), c.unpacked, 0.2);
    }
    EXPECT_EQ(WorldBossDamageCalculator::GetStaticsValue(1e300), INT_MAX);
}

// The battle cuts its total after every hit.
TEST(WorldBossScore, CuttingATotalAgainLosesNothing) {
    for (double damage = 3e9; damage < 1e40; damage *= 1.37) {
        const double cut = WorldBossDamageCalculator::GetWorldBossDamage(damage);
        EXPECT_NEAR(cut, damage, damage * 1e-7);
        // This has to be exactly equal: if each cut rounded down anew, a total would shrink with
        // every hit.
        EXPECT_EQ(WorldBossDamageCalculator::GetWorldBossDamage(cut), cut);
    }
}
