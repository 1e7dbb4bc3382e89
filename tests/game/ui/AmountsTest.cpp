/*
 * Checks that shortened amounts round against the player: what is owned goes down, a price goes
 * up.
 */
#include <gtest/gtest.h>

#include "ui/widgets/Amounts.h"

TEST(Amounts, NeverLookAsIfTheyPaidWhatTheyDoNot) {
    // With 1,299,999 gems and a price of 1,200,001 the texts are 1.2M and 1.3M. Rounding both to
    // the nearest could show an affordable price as too high or the reverse.
    const struct {
        ItemType item;
        double owned, price;
        const char *ownedText, *priceText;
    } cases[] = {
        {ItemType::PotenStone, 29'960, 30'000, "29,960", "30,000"},
        {ItemType::GemCoin, 1'299'999, 1'200'001, "1.2M", "1.3M"},
        {ItemType::MonsterStone, 6.9, 6.37, "6", "7"},
        {ItemType::Gold, 7, 7, "7", "8"},  // some gold must stay
        {ItemType::Diamond, 7, 7, "7", "7"},
        {ItemType::Gold, 30'099, 30'001, "30.0K", "30.1K"},
        {ItemType::Gold, 1.2e15, 0, "1.2a", "0"},
    };
    for (const auto& c : cases) {
        EXPECT_EQ(Amounts::Owned(c.item, c.owned), c.ownedText);
        EXPECT_EQ(Amounts::Price(c.item, c.price), c.priceText);
    }
}
