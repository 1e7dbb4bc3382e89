/*
 * Opens one world from two devices over the same service folder and looks at it through
 * leaderboards, player data, the database and the chat to see that residents fill it. The first
 * login has to finish within a second of real time, while a day of the world's time passes just by
 * adding to now, which the services read through the utc callback.
 */
#include <chrono>

#include "ServiceFixture.h"
#include "engine/platform/DataFolder.h"
#include "records/saved/ZO_PvpPlayerData.h"
#include "records/tables/GameData.h"

// A new world has other players in it, found by whoever looks, and they move in once.
TEST_F(ServiceTest, ANewWorldIsLivedIn) {
    // NewDevice will not do here, as it passes population = false; this lambda leaves that option
    // at its default.
    const auto open = [&](const char* name) {
        return Device(OpenLocalServices(
            {.serviceFolder = folder.path, .deviceFolder = folder / name, .utc = [this] { return now; }}));
    };
    Device device = open("a");
    const auto begin = std::chrono::steady_clock::now();
    device.Play("me");
    EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::seconds(1));
    open("b").Play("you");

    auto& backend = *device.services->backend;
    const auto top = [&](const char* board) {
        return *device.Ask<std::vector<LeaderboardEntry>>(
            [&](auto done, auto failed) { backend.GetLeaderboard(board, 0, 100, done, failed); });
    };
    for (const char* board : {"stage", "stage_02", "pvp", "world_boss_normal_02", "world_boss_elite_02"}) {
        const auto entries = top(board);
        ASSERT_GT(entries.size(), 20u) << board;
        std::set<std::string> names;
        for (const LeaderboardEntry& entry : entries) {
            EXPECT_TRUE(names.insert(entry.displayName).second) << entry.displayName;
            EXPECT_GE(entry.displayName.size(), 3u);
            EXPECT_LE(entry.avatarUrl.size(), 30u);
        }
    }
    now += kTicksPerDay;
    EXPECT_GT(top("world_boss_elite_02").size(), 20u);  // they come back every day

    const LeaderboardEntry rival = top("pvp").front();
    const auto fighter = Device::FromText<ZO_PvpPlayerData>(device.Read("pvpPlayerData", rival.playerId));
    EXPECT_EQ(fighter.name, rival.displayName);
    ASSERT_EQ(fighter.deckList.size(), 3u);
    EXPECT_TRUE(data_MonsterInfo::Find(fighter.deckList[0].id));

    BackendServer server = OpenServer();
    // Two devices have opened the world by now, so a second set of residents would push the count
    // past 300.
    auto count = server.db.Ask("SELECT COUNT(*) FROM account WHERE resident_stage IS NOT NULL");
    count.Next();
    EXPECT_EQ(count.Int(0), 300);
    EXPECT_GT(server.chat.Newest("chat_en_02").size(), 5u);
}
