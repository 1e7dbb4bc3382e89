#pragma once

// A damage total as the 32 bits of a leaderboard: how often it has doubled since one unit, then seven digits of the way
// to the next doubling. More damage never packs to less. Stored scores depend on this format.
class WorldBossDamageCalculator {
public:
    static constexpr double NUMBER_UNITY = 2147483647.0;
    static constexpr double NUMBER_DIGIT = 10000000.0;

    static double GetWorldBossDamage(double damage);  // above one unit, cut to what a packed value can carry
    static int GetStaticsValue(double damage);        // the highest value for what is beyond the format
    static double StaticsToDamage(int value);
};
