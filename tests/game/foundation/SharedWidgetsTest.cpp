/*
 * Tests two widgets in a bare World without a Game: a grid that places its active children around
 * its middle, and a button that repeats while it is held. The World is shared by all tests, so
 * each resets it before and after.
 */
#include <gtest/gtest.h>

#include "engine/platform/Platform.h"
#include "engine/scene/Rect.h"
#include "engine/scene/World.h"
#include "foundation/widgets/LongClickButton.h"
#include "foundation/widgets/ZOGrid.h"

TEST(SharedWidgets, GridPlacesWhatIsShownAroundItsMiddle) {
    World::Reset();
    ZOGrid& grid = World::Create("grid").Add<ZOGrid>();
    for (int i = 0; i < 40; ++i) World::Create("part", &grid.GetObject());
    // Cells are 100 apart and numRow is how many fit in a row. With 15 parts the last is the fifth
    // of its row, at -450 + 4 * 100 = -50. A numRow of 0 puts everything in one row.
    struct {
        int shown, numRow;
        Vec2 first, last;
    } cases[] = {
        {4, 10, {-150, 0}, {150, 0}},
        {20, 10, {-450, 100}, {450, 0}},
        {15, 10, {-450, 50}, {-50, -50}},
        {3, 0, {-100, 0}, {100, 0}},
    };
    for (const auto& c : cases) {
        const auto& parts = grid.GetObject().Children();
        // Only children with an odd index are shown, so hidden ones in between must not take a
        // cell. The last one shown has the index 2 * shown - 1.
        for (int i = 0; i < 40; ++i) parts[i]->SetActive(i % 2 && i / 2 < c.shown);
        grid.numRow = c.numRow;
        grid.DoRefresh();
        EXPECT_EQ(parts[1]->LocalPosition(), Vec3(c.first)) << c.shown;
        EXPECT_EQ(parts[c.shown * 2 - 1]->LocalPosition(), Vec3(c.last)) << c.shown;
    }
    World::Reset();
}

TEST(SharedWidgets, HoldingAButtonRepeatsFasterAfterHalfASecond) {
    World::Reset();
    auto& button = World::Create("button").Add<LongClickButton>();
    std::vector<std::pair<int, double>> heard;
    button.onLongClickWithHoldCont.Add(&button, [&](int count) { heard.emplace_back(count, Time::real); });
    button.OnPress({});
    // Game time stands still, so the repeats have to follow real time.
    Time::scale = 0;
    for (int i = 0; i < 32; ++i) World::Frame(1 / 32.f);
    // The first repeat comes with the first frame past half a second, 17 / 32, and the others
    // every four frames. Steps of 1 / 32 are exact in binary, so the times can be compared for
    // equality.
    EXPECT_EQ(heard, (std::vector<std::pair<int, double>>{{1, 0.53125}, {2, 0.65625}, {3, 0.78125}, {4, 0.90625}}));
    button.OnExit();
    for (int i = 0; i < 32; ++i) World::Frame(1 / 32.f);
    EXPECT_EQ(heard.size(), 4u);
    World::Reset();
}
