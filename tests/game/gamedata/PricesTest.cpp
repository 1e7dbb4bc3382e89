/*
 * Checks that buying several levels costs the sum of their single prices.
 */
#include <gtest/gtest.h>

#include "records/tables/Prices.h"

TEST(Prices, LevelsAreSummedUpToTheLastOne) {
    const data_PriceInfo curve{.basePrice = 10, .eCoeffi = 2, .levelForLerp = 100, .maxLevel = 5};
    // Reaching level n costs 10 x 2^n here; a purchase ending past 5 is refused whole.
    const struct {
        int level, amount;
        double price;
    } cases[] = {{1, 2, 40 + 80}, {4, 1, 320}, {5, 0, 0}, {5, 1, curve.kNotForSale}, {3, 3, curve.kNotForSale}};
    for (const auto& c : cases) EXPECT_EQ(curve.SumPrice(c.level, c.amount), c.price) << c.level << " + " << c.amount;
}
