/*
 * Checks the boards by their places, by what a score does to a standing value, by the rewards
 * mailed once a boss day is over, and by speed. Scores come in through a Device as from the game,
 * or straight through a BackendServer where many players are needed. Reading the mailbox is what
 * pays out ended boards, so in the boss tests a look at the result is also the step that brings it
 * about. The order of scoring, moving `now` and reading is therefore the substance of those tests.
 */
#include <ctime>
#include <random>

#include "ServiceFixture.h"
#include "engine/data/WholeFile.h"
#include "records/saved/ZO_MailBox.h"
#include "records/tables/GameData.h"

class Leaderboard : public ServiceTest {
protected:
    // Players that exist only on boards.
    int64_t NewPlayer(BackendServer& server) {
        // Such a player has an account and an id of sixteen digits, but neither device nor login.
        return server.accounts.Create(Deployment::kTitleLive, RandomDigits(16));
    }

    // Answers whether it was taken.
    bool Score(Device& device, const std::string& name, int value, Ticks earned = 0) {
        // `earned` is when the score was reached, which may be long before it is sent; 0 stands
        // for now.
        const std::string score = JsonObject("StatisticName", name, "Value", value, "Time", earned ? earned : now);
        return RefusalOf(device.Call("UpdateUserStatistics", score)).empty();
    }
    std::vector<LeaderboardEntry> Top(Device& device, const std::string& name, int start, int count) {
        return *device.Ask<std::vector<LeaderboardEntry>>([&](auto done, auto failed) {
            device.services->backend->GetLeaderboard(name, start, count, done, failed);
        });
    }
    std::vector<LeaderboardEntry> Around(Device& device, const std::string& name, int count) {
        return *device.Ask<std::vector<LeaderboardEntry>>([&](auto done, auto failed) {
            device.services->backend->GetLeaderboardAroundPlayer(name, count, done, failed);
        });
    }
};

// The places that the board answers are those that sorting everybody gives.
TEST_F(Leaderboard, PlacesAgreeWithSorting) {
    BackendServer server = OpenServer();
    std::minstd_rand random(7);
    struct Entry {
        int value;
        Ticks stamp;
        int64_t account;
    };
    std::vector<Entry> all;
    // Carry answers an error or nothing, so false means success. An ASSERT inside leaves only the
    // lambda, not the test.
    ASSERT_FALSE(server.Carry("Fill", [&] {
        const auto board = server.FindBoard(Deployment::kTitleLive, "stage");
        for (int i = 0; i < 500; ++i) {
            const int64_t account = NewPlayer(server);
            // Few values and many ties, some far apart; a third changes later.
            for (int round = 0; round <= (i % 3 == 0); ++round) {
                // The clock moves by one tick only for odd i, so neighbours often share a stamp
                // and the account number has to decide between equal values.
                now += i % 2;
                // Every fifth value may lie anywhere in the range; the others are one of forty,
                // from 0 to 3900 in steps of 100, which gives the ties.
                const int value = i % 5 == 0 ? int(random() % INT32_MAX) : int(random() % 40) * 100;
                // Setting the same value twice is left out, so the list need not say which of two
                // stamps would stand.
                if (!all.empty() && all.back().account == account && all.back().value == value) continue;
                // The second round replaces the player's entry, since a board holds one value for
                // each player.
                if (!all.empty() && all.back().account == account) all.pop_back();
                server.statistics.Set(board, account, value);
                all.push_back({value, now, account});
            }
        }
        // The higher value comes first, then the earlier stamp, then the lower account number.
        // Swapping a and b in the first place only is what turns that one comparison round.
        std::ranges::sort(all, [](const Entry& a, const Entry& b) {
            return std::tie(b.value, a.stamp, a.account) < std::tie(a.value, b.stamp, b.account);
        });

        const auto whole = server.statistics.Top(board, 0, 1000);
        ASSERT_EQ(whole.size(), all.size());
        // Only values are compared here; that the right player stands at a place is checked with
        // Around below.
        for (size_t i = 0; i < all.size(); ++i) ASSERT_EQ(whole[i].value, all[i].value) << i;
        for (const int start : {0, 1, 37, 250, 499, 500, 9000}) {
            const auto page = server.statistics.Top(board, start, 10);
            // From 499 one entry is left, from 500 none, and from 9000 the negative remainder is
            // clamped to 0.
            ASSERT_EQ(page.size(), size_t(std::clamp(500 - start, 0, 10)));
            for (size_t i = 0; i < page.size(); ++i) {
                EXPECT_EQ(page[i].playerId, whole[start + i].playerId);
                EXPECT_EQ(page[i].position, start + int(i));
            }
        }
        // The first and last places are included because a window of five cannot be centred there
        // and must still be full.
        for (const int place : {0, 1, 100, 498, 499}) {
            const auto near = server.statistics.Around(board, all[place].account, 5);
            ASSERT_EQ(near.size(), 5u);
            EXPECT_TRUE(std::ranges::any_of(near, [&](const auto& entry) {
                return entry.position == place && entry.playerId == whole[place].playerId;
            }));
        }
    }));
}

TEST_F(Leaderboard, StatisticsAddUpOrStandAsTheyShould) {
    Device device = NewDevice("a");
    device.Play("me");
    // A page of one around the player holds just his own entry; -1 means that he has none.
    const auto value = [&](const char* name) {
        const auto page = Around(device, name, 1);
        return page.empty() ? -1 : page[0].value;
    };
    // The first pvp score is taken as it is and later ones are added: 1200, then 1212, then 1204.
    EXPECT_TRUE(Score(device, "pvp", 1200));
    EXPECT_TRUE(Score(device, "pvp", 12));
    EXPECT_TRUE(Score(device, "pvp", -8));
    EXPECT_EQ(value("pvp"), 1204);
    // What was acceptable as a first score is far too much as an addition.
    EXPECT_FALSE(Score(device, "pvp", 1200));
    // The 15 is accepted but only 12 of it counts: 1204 and 12 make 1216.
    EXPECT_TRUE(Score(device, "pvp", 15)) << "won while that was the stake";
    EXPECT_EQ(value("pvp"), 1216);

    EXPECT_TRUE(Score(device, "world_boss_elite_02", 50));
    EXPECT_TRUE(Score(device, "world_boss_elite_02", 40));
    EXPECT_EQ(value("world_boss_elite_02"), 50) << "the day's best stands";
    EXPECT_TRUE(Score(device, "world_boss_elite_02", 60));
    EXPECT_EQ(value("world_boss_elite_02"), 60);
    now += kTicksPerDay;
    // The boss board starts anew with the day, while the pvp score stays.
    EXPECT_EQ(value("world_boss_elite_02"), -1);
    EXPECT_EQ(value("pvp"), 1216);

    // The first of these does exist, but is added to through UpdateStatistics and must not be open
    // to this function.
    for (const char* name : {"event01_global", "nonsense", "pvp_02", "' OR 1=1 --"})
        EXPECT_FALSE(Score(device, name, 5)) << name;
    EXPECT_FALSE(Score(device, "stage", -5));
}

// Whoever looks into the mailbox ends the boards of the days before.
class BossDays : public Leaderboard {
protected:
    BossDays() { me.Play("me"); }

    auto CountGrades() {
        // This read also pays whatever has ended, so calling CountGrades moves the test on and is
        // not merely a look.
        const std::string text = me.Read("MailBox");
        // Before the first mail there may be no text at all, which counts as an empty mailbox.
        const ZO_MailBox box = text.empty() ? ZO_MailBox{} : Device::FromText<ZO_MailBox>(text);
        // Only the mail for the highest elite grade is counted, which is why these tests score
        // INT32_MAX.
        return std::ranges::count(box.mailList, int(data_MailInfo::Type::Wb_Grade1_Elite), &ZO_MailData::type);
    }
    // Diamonds and boss coins.
    std::pair<int, int> SumOfMails() {
        std::pair<int, int> sum;
        // Expects a mailbox that exists and mails whose types are all in the table, because the
        // row is used without asking whether it was found.
        for (const ZO_MailData& mail : Device::FromText<ZO_MailBox>(me.Read("MailBox")).mailList) {
            const data_MailInfo& row = *data_MailInfo::Find(data_MailInfo::Type(mail.type));
            // An amount in the mail itself goes before the one in the table; 0 means that the
            // table's holds.
            sum.first += mail.arg1 ? mail.arg1 : int(row.amount);
            sum.second += mail.arg2 ? mail.arg2 : int(row.amount2);
        }
        return sum;
    }
    static constexpr const char* kBoard = "world_boss_elite_02";
    Device me = NewDevice("a");
};

TEST_F(BossDays, WhoPlaysAcrossMidnightIsMailedTheGradeOnce) {
    // Rounds up to the next midnight and adds a minute: from day 10.6 this leads to one minute
    // into day 11.
    now = (now / kTicksPerDay + 1) * kTicksPerDay + kTicksPerMinute;  // a late battle still counts for its day
    EXPECT_TRUE(Score(me, kBoard, INT32_MAX));
    // One minute after midnight the old day is still open and nothing is paid; sixteen minutes
    // after it, the grade is there.
    EXPECT_EQ(CountGrades(), 0);
    now += 15 * kTicksPerMinute;
    EXPECT_EQ(CountGrades(), 1);
    // The second look must not pay again.
    EXPECT_EQ(CountGrades(), 1);
}

TEST_F(BossDays, AScoreThatComesLateCountsForTheDayThatItIsOf) {
    const Ticks evening = now;
    EXPECT_EQ(CountGrades(), 0);
    now += kTicksPerDay;
    // The day has ended without a score, so there is nothing to pay yet; the late score below must
    // still find its board.
    EXPECT_EQ(CountGrades(), 0);
    EXPECT_TRUE(Score(me, kBoard, INT32_MAX, evening));
    // The score was sent today but earned yesterday, so today's board has to stay empty.
    EXPECT_TRUE(Around(me, kBoard, 1).empty()) << "nothing counts for today";
    EXPECT_EQ(CountGrades(), 1);
    now += kTicksPerDay;
    // The same score comes once more after its reward: it is accepted, so the game need not keep
    // sending it, but brings no second mail.
    EXPECT_TRUE(Score(me, kBoard, INT32_MAX, evening)) << "by now it is of no use, but nobody's fault";
    EXPECT_TRUE(Around(me, kBoard, 1).empty());
    EXPECT_EQ(CountGrades(), 1);
}

// A later day's board has been begun by then.
TEST_F(BossDays, EachIsPaidThoughTheClockWasAheadOnce) {
    int paid = 0;
    for (const int days : {365, 1}) {  // by a year as the world began
        // Looks into the mailbox while the clock is still ahead, before it is set back.
        EXPECT_EQ(CountGrades(), paid);
        now -= days * kTicksPerDay;
        for (int day = 0; day < 2; ++day) {
            EXPECT_TRUE(Score(me, kBoard, INT32_MAX));
            now += kTicksPerDay;
            EXPECT_EQ(CountGrades(), ++paid) << days;
        }
        // Without this extra day the step back by one would land on a day that has already been
        // played and paid. With it, the second pass plays on a fresh one, and the count goes on to
        // 3 and 4.
        now += kTicksPerDay;
    }
}

// The line failed at the end of a battle, and the player was away for weeks. The game hands the score in twice.
TEST_F(BossDays, ABattleIsPaidHoweverLateItsScoreComes) {
    const Ticks evening = now;
    EXPECT_EQ(CountGrades(), 0);
    // Nobody has looked into a mailbox in these twenty days, so the day of the battle is paid only
    // after the score has come.
    now += 20 * kTicksPerDay;
    for (int time = 0; time < 2; ++time) {
        EXPECT_TRUE(Score(me, kBoard, INT32_MAX, evening));
        EXPECT_EQ(CountGrades(), 1);
    }
}

// Others have looked into their mailboxes on each of these days, and their player's line failed at a battle's end.
TEST_F(BossDays, WhoWasAwayForDaysIsPaidAmongOtherPlayersToo) {
    Device other = NewDevice("b");
    other.Play("other");
    const Ticks evening = now;
    EXPECT_EQ(CountGrades(), 0);
    for (int day = 0; day < 12; ++day) {
        now += kTicksPerDay;
        // Each of these looks ends the boards of the days before, so the battle's day is long
        // settled for the others when the score arrives.
        other.Read("MailBox");
    }
    EXPECT_TRUE(Score(me, kBoard, INT32_MAX, evening));
    EXPECT_EQ(CountGrades(), 1);
}

// The day's best battle had no line, and its player has looked into the mailbox at another device before.
TEST_F(BossDays, ABetterScoreThatComesAfterTheRewardBringsTheRest) {
    std::vector<Device> others;
    for (const char* name : {"b", "c", "d"}) {
        others.push_back(NewDevice(name));
        others.back().Play(name);
        // Three players tie above the first score of `me`, which puts it in fourth place.
        EXPECT_TRUE(Score(others.back(), kBoard, INT32_MAX - 10));
    }
    const Ticks evening = now;
    EXPECT_TRUE(Score(me, kBoard, INT32_MAX - 20));
    now += kTicksPerDay;
    EXPECT_EQ(SumOfMails(), std::pair(1600, 800)) << "the fourth";
    // The first late score is better but still fourth, so nothing is added. The second takes first
    // place, worth 3000 and 1200 in all, and as 1600 and 800 were paid before, only 1400 and 400
    // may follow. The third repeats it and adds nothing.
    for (const int late : {INT32_MAX - 15, INT32_MAX, INT32_MAX}) {
        EXPECT_TRUE(Score(me, kBoard, late, evening));
        EXPECT_EQ(SumOfMails(), late == INT32_MAX ? std::pair(3000, 1200) : std::pair(1600, 800));
    }
}

// The game went on over midnight without a line, and nobody else has played on that day.
TEST_F(BossDays, ABattleOfADayThatNobodyElseHasSeenIsPaid) {
    EXPECT_EQ(CountGrades(), 0);
    now += 3 * kTicksPerDay;
    for (int time = 0; time < 2; ++time) {
        // The score belongs to the day after the first look, on which nobody played or read a
        // mailbox.
        EXPECT_TRUE(Score(me, kBoard, INT32_MAX, now - 2 * kTicksPerDay));
        EXPECT_EQ(CountGrades(), 1);
    }
}

// A crowded day is paid a few at a time. Whoever looks into the mailbox has the reward, and nobody has it twice, though
// every other call dies before its end.
TEST_F(Leaderboard, ACrowdedDayIsPaidInPortionsAndOnce) {
    constexpr int kPlayers = 900;
    std::vector<Caller> players;
    std::vector<LeaderboardEntry> places;
    {
        BackendServer server = OpenServer();
        ASSERT_FALSE(server.Carry("Fill", [&] {
            const auto board = server.FindBoard(Deployment::kTitleLive, "world_boss_normal");
            for (int i = 0; i < kPlayers; ++i) {
                const std::string id = RandomDigits(16);
                players.push_back({server.accounts.Create(Deployment::kTitleLive, id), id, Deployment::kTitleLive});
                // Values run from 1000 to 1599. As 7 and 600 share no factor, a value returns
                // after 600 players: numbers 0 and 600 both have 1000, so 300 pairs are tied.
                server.statistics.Set(board, players.back().number, 1000 + i * 7 % 600);
            }
            // The places are noted before anything is paid, to hold each mail against them at the
            // end.
            places = server.statistics.Top(board, 0, kPlayers);
        }));
    }
    ASSERT_EQ(places.size(), size_t(kPlayers));
    now += 32 * kTicksPerDay;

    // Reads the stored section directly, because reading as a player would pay out and so disturb
    // the count.
    const auto mailsOf = [](BackendServer& server, const Caller& player) {
        const std::string text = server.sections.ReadText(player.number, "MailBox");
        return text.empty() ? std::vector<ZO_MailData>() : Device::FromText<ZO_MailBox>(text).mailList;
    };
    for (int call = 0; call < 12; ++call) {
        BackendServer server = OpenServer();
        // Steps of 71 reach index 781 at the twelfth call, which stays within the 900 players.
        const Caller& reader = players[size_t(call) * 71];
        const auto look = [&](bool dies) {
            return server.Carry("Look", [&] {
                server.PayEndedBoards(reader);
                // Thrown after the paying but still inside Carry, so everything that was just paid
                // has to be undone.
                if (dies) throw DatabaseFault("killed");
            });
        };
        EXPECT_TRUE(look(true));
        EXPECT_FALSE(look(false));
        // One mail and not two: the call that died has left nothing behind, and the one after it
        // has paid the reader at once.
        EXPECT_EQ(mailsOf(server, reader).size(), 1u) << "the reader waits for nobody";
        const auto paid =
            std::ranges::count_if(players, [&](const auto& each) { return !mailsOf(server, each).empty(); });
        // The first look pays fewer than 300 of the 900, so it does not do the whole day's work;
        // twelve looks must be enough for all.
        if (call == 0) EXPECT_LT(paid, kPlayers / 3);
        if (call == 11) EXPECT_EQ(paid, kPlayers);
    }
    BackendServer server = OpenServer();
    EXPECT_TRUE(server.statistics.FindEnded(Deployment::kTitleLive).empty());
    for (const LeaderboardEntry& place : places) {
        const auto mails = mailsOf(server, *FindFirst(players, &Caller::id, place.playerId));
        // Exactly one mail for each player, whether he looked himself or was paid by somebody
        // else's look.
        ASSERT_EQ(mails.size(), 1u);
        // Positions count from 0 and ranks from 1. The grade's state is then added to the type of
        // the first grade, which needs the mail types of the grades to follow one another in the
        // same order.
        const auto* grade = data_WorldBossRankerRewardInfo::FindByRank(place.position + 1);
        ASSERT_EQ(mails[0].type, int(data_MailInfo::Type::Wb_Grade1_Normal) + int(grade->state)) << place.position;
    }
}

TEST_F(Leaderboard, TheMasterAccountCarriesWhatAllHaveReached) {
    Device one = NewDevice("a"), two = NewDevice("b");
    one.Play("1");
    two.Play("2");
    const auto total = [&] {
        // The master account is found by its id among the five entries around the player; -1 means
        // that it is not there.
        for (const LeaderboardEntry& entry : Around(two, "event01_global", 5))
            if (entry.playerId == Deployment::kMasterLive) return entry.value;
        return -1;
    };
    const int before = total();
    ASSERT_GE(before, 0);
    EXPECT_TRUE(one.Call("UpdateStatistics", R"({"StatisticName":"event01_global","Value":20})")->result);
    EXPECT_TRUE(two.Call("UpdateStatistics", R"({"StatisticName":"event01_global","Value":3})")->result);
    // The total may not start at 0, so only the growth is compared: 20 and 3.
    EXPECT_EQ(total(), before + 23);
}

TEST_F(Leaderboard, WhatAllHaveReachedOutlastsASlipInTheCalendar) {
    now += 6 * 7 * kTicksPerDay;
    Device one = NewDevice("a");
    one.Play("1");
    const auto add = [&] { one.Call("UpdateStatistics", R"({"StatisticName":"event01_global","Value":20})"); };
    const auto total = [&] { return Around(one, "event01_global", 5).at(0).value; };
    add();
    const int before = total();
    const std::string file = folder / "GameContents.json", good = *ReadWholeFile(file);
    // One slip leaves the file empty, the other takes away its first character.
    for (const std::string& slip : {std::string(), good.substr(1)}) {
        // The unnamed stream closes at the end of its line, so the text is in the file before the
        // next call reads it.
        std::ofstream(file) << slip;
        add();
        std::ofstream(file) << good;
        // Whether the call during the slip counts is left open; what had been reached before must
        // not be lost.
        EXPECT_GE(total(), before);
    }
}

TEST_F(Leaderboard, AHundredThousandPlayersHoldNobodyUp) {
    // Its own work alone: other programs may keep the machine busy.
    const auto worked = [] { return 1000. * double(std::clock()) / CLOCKS_PER_SEC; };
    BackendServer server = OpenServer();
    std::minstd_rand random(1);
    std::vector<int64_t> players;
    Statistics::Board board;
    ASSERT_FALSE(server.Carry("Fill", [&] {
        board = server.FindBoard(Deployment::kTitleLive, "stage");
        const auto bossBoard = server.FindBoard(Deployment::kTitleLive, "world_boss_normal");
        // Raising a number between 0 and 1 to the fourth power crowds the stages at the low end:
        // 0.5 gives 100 + 1250 = 1350, so about half of the players stand below that.
        for (int i = 0; i < 100'000; ++i) {
            players.push_back(NewPlayer(server));
            server.statistics.Set(bossBoard, players.back(), 1 + int(random() % 1'000'000));
            // Most players stand early in the game, and many at the same stage.
            server.statistics.Set(board, players.back(),
                                  100 + int(20'000 * std::pow(random() / double(random.max()), 4)));
        }
    }));
    const double begin = worked();
    constexpr int kRounds = 100;
    ASSERT_FALSE(server.Carry("Read", [&] {
        // The largest steps are 99 * 997 = 98,703 and 99 * 999 = 98,901, so the player exists and
        // each page can be full.
        for (int i = 0; i < kRounds; ++i) {
            EXPECT_EQ(server.statistics.Around(board, players[i * 997], 30).size(), 30u);
            EXPECT_EQ(server.statistics.Top(board, i * 999, 50).size(), 50u);
        }
    }));
    // Two pages are read in each round, so this is the mean time of one.
    const double page = (worked() - begin) / (2 * kRounds);
    RecordProperty("milliseconds", std::to_string(page));
    std::printf("A page of 100,000 players: %.3f ms\n", page);
    EXPECT_LT(page, 5);

    now += 32 * kTicksPerDay;
    const double dawn = worked();
    ASSERT_FALSE(server.Carry(
        "Look", [&] { server.PayEndedBoards({.number = players[5], .titleId = Deployment::kTitleLive}); }));
    // The whole Carry is measured, as that is the time for which other writers would have to wait.
    const double held = worked() - dawn;
    std::printf("The first look into a mailbox on the next day: %.0f ms\n", held);
    EXPECT_LT(held, 1000) << "nobody else can write meanwhile";
}
