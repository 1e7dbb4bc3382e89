/*
 * Checks that table loading finishes in later frames and that a second request is answered at
 * once.
 */
#include "engine/platform/Platform.h"
#include "gamedata/DataTable.h"

TEST(DataTable, LoadsOnceInTheNextFrame) {
    Platform platform{{.assets = DataFolder()}};
    UseTables({});
    // Starting at 1 makes the expected 0 prove that the second callback ran.
    size_t atFirstCall = 0, atSecondCall = 1;
    DataTable::Instance().LoadData([&] { atFirstCall = Tables().monsterInfoList.size(); });
    DataTable::Instance().LoadData([&] { atSecondCall = Tables().monsterInfoList.size(); });
    EXPECT_EQ(atSecondCall, 0u) << "a later call has nothing to wait for";
    EXPECT_EQ(atFirstCall, 0u);
    World::Frame(1);
    World::Frame(1);
    EXPECT_GT(atFirstCall, 60u);
    World::Reset();
}
