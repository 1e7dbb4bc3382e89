/*
 * Drives the title data, news, rankings, opponents and subscription buffs through a signed-in
 * player, then checks two small calculations without one. Requests answer through callbacks, so
 * the tests let time pass until a flag or counter changes before they read the results. Those
 * results sit in static members of ZO_GameData, which the fixture clears after each of its tests.
 */
#include <fstream>

#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "tests/game/backend/PlayerFixture.h"

class GameData : public PlayerTest {
protected:
    ~GameData() override { ZO_GameData::ResetData(); }

    void Publish(const char* name, const std::string& json) {
        std::ofstream(folder / (std::string(name) + ".json")) << json;
    }
    // Somebody else on the rankings, with a team.
    void Invite(const std::string& customId, int stage) {
        // The same number serves as ranking value and as level of the first monster, so a later
        // lookup can tell whose team came back. Signing out at the end frees the session for the
        // next player.
        SignIn(customId);
        ZO_PlayerData::displayName = customId;
        ZO_PlayerData::monsterInventory.monsters[0].level = stage;
        ZO_PlayerData::UpdateUserStatistics(false, ZO_PlayerData::GetStatisticsKey_Stage(), stage);
        EXPECT_TRUE(Await([](auto done) { ZO_PlayerData::UpdateDataPvpPlyerInfo(done); }));
        SignOut();
    }
};

TEST_F(GameData, TitleDataReplacesOnlyWhatWasRead) {
    SignIn();
    Publish("GameContents", R"({"pvpWin":20,"eventListData":[{"eventType":"DropEvent","eventId":"DropEvent"}]})");
    int read = 0;
    ZO_GameData::GetTitleData([&] { ++read; });
    EXPECT_TRUE(PassUntil([&] { return read == 1; }));
    EXPECT_EQ(ZO_GameData::GameContents.pvpWin, 20);
    // The published JSON has no pvpDefeat, so the default of -8 has to survive the read. SpinData
    // was not published at all and keeps its defaults as well.
    EXPECT_EQ(ZO_GameData::GameContents.pvpDefeat, -8);
    EXPECT_TRUE(ZO_GameData::GameContents.FindEventData("DropEvent"));
    EXPECT_EQ(ZO_GameData::SpinData.conditions, (std::vector{0, 10, 30}));

    // A marker value: a request naming just GameContents must leave it alone.
    ZO_GameData::SpinData.conditions = {1};
    ZO_GameData::GetTitleData({"GameContents"}, [&] { ++read; });
    EXPECT_TRUE(PassUntil([&] { return read == 2; }));
    EXPECT_EQ(ZO_GameData::SpinData.conditions, std::vector{1});
}

TEST_F(GameData, NewsForOthersAndBrokenNewsAreLeftOut) {
    Publish("News", R"([{"time":"2025-01-03","body":{"key":"a","platform":"android","type":"ChatEvent_Day"}},
                        {"time":"2025-01-02","body":{"key":"b","platform":"ios","type":"LineNews"}},
                        {"time":"2025-01-01","body":{"key":"c","platform":"anything","type":"ChatEvent_Week","bodyList":["1","2"],"dic":{"7":"hello"}}}])");
    SignIn();
    bool read = false;
    ZO_GameData::GetTitleNews([&] { read = true; });
    EXPECT_TRUE(PassUntil([&] { return read; }));
    ASSERT_EQ(ZO_GameData::titleNewsDataList.size(), 2u);
    // The platform text "anything" does not shut an entry out. Each body line ends in a line
    // break, the last one included.
    EXPECT_EQ(ZO_GameData::GetNewsData("ChatEvent_Week")->GetBodyString(), "1\n2\n");
    EXPECT_EQ(ZO_GameData::chatEventData.chatEvent, (std::map<std::string, std::string>{{"7", "hello"}}));
}

TEST_F(GameData, AnEntryReplacesTheOneOfItsPlayerAndTheOneOnItsPlace) {
    const auto entry = [](const char* id, int position) {
        return LeaderboardEntry{.playerId = id, .position = position};
    };
    ZO_GameData::MergeWithoutDuplicate("stage", {entry("a", 0), entry("b", 1), entry("c", 2)});
    // c moves from place 2 to 1, which removes both its old entry and b, the former holder of
    // place 1. Places may have gaps, as d at 5 shows.
    ZO_GameData::MergeWithoutDuplicate("stage", {entry("c", 1), entry("d", 5)});
    std::string order;
    for (const LeaderboardEntry& each : ZO_GameData::GetLeaderBoard("stage"))
        order += each.playerId + std::to_string(each.position);
    EXPECT_EQ(order, "a0c1d5");
    EXPECT_EQ(ZO_GameData::GetTopPlayerData("stage")->playerId, "a");
}

TEST_F(GameData, OtherPlayersCanBeFoundAndFought) {
    Invite("rick", 300);
    Invite("lena", 200);
    SignIn("mona");
    ZO_PlayerData::gamePlayData.clearStageId = 250;
    ZO_GameData::UpdateStageClearRecord(250);
    Pass(0.7);
    const std::string stage = ZO_PlayerData::GetStatisticsKey_Stage();
    int answers = 0;
    ZO_GameData::GetLeaderboardAroundPlayer(stage, [&] { ++answers; });
    EXPECT_TRUE(PassUntil([&] { return answers == 1; }));
    const ZO_GameData::Entries& board = ZO_GameData::GetLeaderBoard(stage);
    ASSERT_EQ(board.size(), 3u);
    // Positions count from zero and rankings from one: 250 lies between 300 and 200, so position 1
    // is rank 2.
    EXPECT_EQ(ZO_GameData::GetMyLBEntry(stage)->position, 1);
    EXPECT_EQ(ZO_GameData::leaderboardController.GetMyStageRanking(), 2);

    const ZO_PvpPlayerData* enemy = nullptr;
    ZO_GameData::GetPvpPlayerData(board[0].playerId, [&](const ZO_PvpPlayerData* found) { enemy = found; });
    EXPECT_TRUE(PassUntil([&] { return enemy; }));
    EXPECT_EQ(enemy->name, "rick");
    EXPECT_EQ(enemy->deckList.at(0).level, 300);
    // Comparing pointers, not contents, shows that the lookup without a callback returns the very
    // object fetched before.
    EXPECT_EQ(ZO_GameData::GetPvpPlayerData(board[0].playerId), enemy) << "kept until sign-out";
    SignOut();
    EXPECT_FALSE(ZO_GameData::GetPvpPlayerData("rick"));
}

TEST_F(GameData, SubscriptionsGiveTheirBuffs) {
    ZO_Wallet wallet;
    // One timed subscription has an hour left and the other ends at this very moment, so the limit
    // itself is tried.
    wallet.sP = {"bd_step_01", "bd_step_03"};
    wallet.timeSpData = {{"bd_buff_01", ToIsoText(ServerClock::Now() + kTicksPerHour)},
                         {"bd_buff_02", ToIsoText(ServerClock::Now())}};
    ZO_PlayerData::SetWallet(wallet);
    ZO_BuffInventory& buffs = ZO_PlayerData::hunterData.buffData;
    buffs.buffList = {{1}, {2}, {6}, {12}};
    ZO_PlayerData::gamePlayData.clearStageId = 1399;
    ZO_GameData::CheckSoulBuff();
    ZO_GameData::CheckTimeSubscribe();
    std::vector<int> ids;
    for (const ZO_Buff& buff : buffs.buffList) ids.push_back(buff.buffId);
    // None of the four buffs put in by hand remains; the list holds just what the two checks
    // granted.
    EXPECT_EQ(ids, (std::vector{5, 7, 9, 11}));
    // Buff 9 is still there with stage 1399 cleared and goes at 1400.
    ZO_PlayerData::gamePlayData.clearStageId = 1400;
    ZO_GameData::CheckSoulBuff();
    EXPECT_FALSE(buffs.IsBuff(9));
}

TEST(ServerTime, FollowsRealTimeInWholeSeconds) {
    Platform platform;
    platform.Advance(100);
    ServerClock::Set(*FromIsoText("2024-01-01"));
    platform.Advance(59.9);
    // Time counts from the moment of Set, so the 100 seconds before it do not matter, and 59.9 is
    // cut to 59 rather than rounded.
    EXPECT_EQ(ToIsoText(ServerClock::Now()), "2024-01-01T00:00:59Z");
}

TEST(StoryStages, AreCountedInTheLandOfTheGoal) {
    // For goal 1600 the land starts after stage 1400, so 1481 cleared gives 1481 - 1400 = 81 of
    // 200. The count is held between 0 and the needed number: 1350 gives 0, and 1481 towards goal
    // 100 gives 100.
    struct {
        int goal, clearedInAll, cleared, needed;
    } cases[] = {
        {1600, 1481, 81, 200},
        {1600, 1350, 0, 200},      // still a land away
        {1400, 1399, 1399, 1400},  // a land's last stage
        {100, 1481, 100, 100},     // reached long ago
    };
    for (const auto& [goal, clearedInAll, cleared, needed] : cases) {
        const auto [counted, of] = ZO_GamePlay::StagesTowards(goal, clearedInAll);
        EXPECT_EQ(std::pair(counted, of), std::pair(cleared, needed)) << goal;
    }
}
