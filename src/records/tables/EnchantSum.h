#pragma once
#include <algorithm>
#include <cmath>

// The gain of a level that grows in bands: passed bands count whole, the present one by the levels reached in it.
template <class Rows, class FirstLevel, class LastLevel>
float EnchantSum(const Rows& rows, float level, float value, FirstLevel firstLevel, LastLevel lastLevel) {
    float sum = 0;
    for (const auto& row : rows) {
        if (level > row.*lastLevel)
            sum += row.passiveRate * value * row.upgradeLevel;
        else if (level >= row.*firstLevel)
            sum += (level - (row.*firstLevel - 1)) * row.passiveRate * value;
    }
    return sum;
}

// Down to a number of decimals, so that what a screen shows is what the fight uses.
inline float FloorTo5Decimals(float value) { return std::floor(value * 100000.0f) / 100000.0f; }
inline float FloorTo4Decimals(float value) { return std::floor(value * 10000.0f) / 10000.0f; }
