/*
 * Plays across midnights, absences and wrong clocks, and checks that rewards, daily counts,
 * purchases and mail come out right. Days and Evening keep one Game and move its time on with
 * Advance, Leave or Restart. Clocks opens a new Game for each visit on one device folder, so what
 * passes between visits is what was saved. A clock that is put right is played by shifting the
 * platform's UTC time under a running game, followed by some seconds in which the game can notice.
 */
#include <set>

#include "NewPlayer.h"
#include "arena/worldboss/ZO_BattleDataManager.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "battle/stage/GamePlayController.h"
#include "engine/scene/World.h"
#include "events/daily/StampCard.h"
#include "foundation/app/GameController.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "guidance/missions/ZO_MissionController.h"
#include "program/Sight.h"
#include "program/cuts/BareFight.h"
#include "shop/passes/AttendPassMonth.h"
#include "tests/TemporaryFolder.h"
#include "tests/game/HubEvents.h"
#include "trades/Goods.h"
#include "ui/CanvasController.h"

namespace {

struct Days : NewPlayer {
    // Coarse steps keep three days of play short. Tests that need finer timing set 0.1 themselves.
    Days() { game.GetPlatform().SetStep(2); }
};

// Somebody far into the game, whose fight stands still, in an evening.
struct Evening : testing::Test {
    // A Friday. Tests count on it: two days later the midnight leads into a Monday, and eleven
    // days later into July.
    Game game{{.date = "2026-06-19T20:00:00Z"}};

    Evening() {
        // Set before the script runs. With a fight that stands still, what the pages say depends
        // on the date and not on progress in battle.
        game.restsFight = true;
        Do("include tools/late-game.txt");
        Rest(game);
    }
    // The default argument is evaluated where Do is called, so a failing step is reported at the
    // test's line and not in here.
    void Do(const std::string& steps, std::source_location from = std::source_location::current()) {
        PlaySteps(game, steps, from);
    }
    void AdvanceToMidnight() {
        // At 20:00 this is four hours, 14400 seconds. At midnight exactly the remainder is zero
        // and a whole day would pass, so it is called while the old day still runs.
        game.Advance(double(kTicksPerDay - ServerClock::Now() % kTicksPerDay) / kTicksPerSecond);
    }
    void StartBeforeMidnight(int daysLater = 0) {
        const Ticks untilMidnight = kTicksPerDay - ServerClock::Now() % kTicksPerDay;
        // Restarts 90 seconds before the midnight that ends the day `daysLater` days from now.
        // From 20:00 with 2 this is 2 * 86400 + 14400 - 90 = 187110 seconds away. Signing in uses
        // up some of the 90, so steps before the midnight have to be short.
        game.Restart(double(daysLater * kTicksPerDay + untilMidnight) / kTicksPerSecond - 90);
        SignIn(game);
    }
    // All that can be read, but for clocks.
    static std::multiset<std::string> Words() {
        // A multiset keeps count of equal texts, so a label shown twice on one page and once on
        // the other is a difference.
        std::multiset<std::string> words;
        for (const ShownObject& shown : ShownObjects()) {
            // Texts with a colon are dropped, since a running clock would differ between two
            // readings taken seconds apart.
            const std::string said = WordsOf(*shown.object);
            if (shown.IsSeen() && !said.empty() && said.find(':') == said.npos) words.insert(said);
        }
        return words;
    }
};

// Starts on one device, each with a clock of its own.
struct Clocks : testing::Test {
    // Shared by the visits of one test and gone with the fixture, so tests don't see each other's
    // saves.
    TemporaryFolder device;

    // Plays one visit from start to close. The Game is closed and destroyed before the function
    // returns, so the next visit never overlaps with it; that matters because player data lives in
    // statics. Anything a test wants to compare later must be copied out within `visit`.
    void Start(const std::string& date, const std::function<void(Game&)>& visit) {
        Game game({.data = device.path, .date = date});
        game.restsFight = true;
        visit(game);
        Rest(game);
        game.Close();
    }
    // One text of what belongs to a day or week: daily missions, world boss battles and the
    // tower's floor. It is meant for comparing two moments.
    static std::string CountedToday() {
        const ZO_BattleData& battles = ZO_PlayerData::battleData;
        return Format("{0} {1} {2}", ToJson(ZO_PlayerData::missionData.dailyMissions),
                      battles.worldBossData.battleCount, battles.tribeTowerData.floor);
    }
};

}  // namespace

TEST_F(Days, ThreeOfThemWithPauses) {
    // The counters are set up before the hours are played, so that no event of the three days is
    // missed.
    HubEvents<GamePlayController> story;
    HubEvents<CanvasController> canvas;
    const int first = ServerClock::Today().dayOfYear;
    for (int hour = 0; hour < 3 * 24; ++hour) {
        // Eight hours of each 24 are spent away and sixteen played. The count begins at the start
        // of the game and not at midnight, but 72 hours cross three midnights whatever the hour.
        if (hour % 24 < 8)
            game.Leave(3600);
        else
            game.Advance(3600);
    }
    EXPECT_EQ(ServerClock::Today().dayOfYear - first, 3);
    EXPECT_EQ(story[GameplayEventType::CheckNewDayEvent], 3);
    // At the start, then every hour of play, and as a day begins.
    EXPECT_GE(canvas[GameplayEventType::HandleMegaPhone], 1 + 3 * 16 + 3);
}

TEST_F(Days, OnlyTimeAwayFromAFightIsRewarded) {
    game.GetPlatform().SetStep(0.1);
    // Looks for the popup after an absence and five seconds of play. A popup still open from an
    // earlier call would be found again, so it has to be closed in between.
    const auto isRewarded = [this](double seconds) {
        game.Leave(seconds);
        game.Advance(5);
        return World::Find("PopupOfflineReward") != nullptr;
    };
    // Nine minutes away bring nothing and eleven do, so the limit lies between them.
    EXPECT_FALSE(isRewarded(9 * 60));
    EXPECT_TRUE(isRewarded(11 * 60));
    Do("back; wait 1");
    // Leaves the fight for an empty scene, where even four hours away must not bring the popup.
    GameController::Instance().sceneController->RequestSceneChange(GameScenes::scEmpty, 0);
    game.Advance(1);
    EXPECT_FALSE(isRewarded(4 * 3600));
}

TEST_F(Days, ANightIsPaidThoughTheLaptopWakesEveryFewMinutes) {
    game.GetPlatform().SetStep(0.1);
    // Eight minutes are less than the nine that earn no popup in the test above, so these naps pay
    // only if they are added up. The loop makes 60 naps of 8 minutes, or 46 of 10.5, which is 483
    // minutes.
    for (const double asleep : {8.0, 10.5}) {
        SCOPED_TRACE(asleep);
        const double before = ZO_PlayerData::GetMoney("GD");
        for (double minutes = 0; minutes < 480; minutes += asleep) {
            game.Leave(asleep * 60);
            game.Advance(0.5);
        }
        game.Advance(5);
        // The naps must pay at least what a single absence of 480 minutes would. The coins GD are
        // the first entry of the reward, and `before` is taken anew for each length of nap.
        EXPECT_GE(ZO_PlayerData::GetMoney("GD") - before, ZO_PlayerData::OfflineReward(480, 0).front().second);
    }
}

TEST_F(Evening, PagesThatStayOpenSayWhatNewOnesDo) {
    const char* const pages[] = {
        "press Shop; press TabItem; press item_item_03/ButtonBuy; press acceptButton; wait 2; back",
        "press Shop; press TabDiamond",  // two for one ends
        "press AdReward; press TabMonster; press ButtonAd",
        "press EventDay",
        "press worldBossChallenge",
        "press MenuBattle; press Menu_TribeTower",
    };
    for (const std::string page : pages) {
        // Each page gets a midnight of its own: the restart moves on to the end of the current
        // day, which for later pages is the day after the last one.
        StartBeforeMidnight();
        Do(page + "; wait 1");
        AdvanceToMidnight();
        game.Advance(10);
        const auto stayed = Words();
        Rest(game);
        // Opens the page again without the purchase: the first entry is cut down to "press Shop;
        // press TabItem". The others don't contain the searched text, so find gives npos and
        // substr keeps them whole.
        Do(page.substr(0, page.find("; press item_")) + "; wait 1");
        EXPECT_EQ(stayed, Words()) << page;
    }
}

TEST_F(Evening, WhatWasBegunIsBroughtToItsEndBeforeANewDayClosesThePage) {
    StartBeforeMidnight();
    // Stops with the exchange begun and not yet accepted, so midnight falls while its dialog is
    // open.
    Do("press RewardEventIcon; scroll to Exchange; press Exchange; press ButtonExchange");
    AdvanceToMidnight();
    game.Advance(10);
    // The order of the steps is the point: the exchange can still be accepted and pays out, then
    // comes the notice of the new day, and then the page is gone.
    Do("press ButtonAccept; see Notice/str_EventExchangeReward; press acceptButton; see Notice/str_NewDayEvent;"
       "wait 1; absent PopupEvent");
}

TEST_F(Evening, OfAMonthEndsItsCalendar) {
    // Eleven days after 19 June is the 30th, so the midnight leads into July and the reopened
    // calendar has to show 7 and 1.
    StartBeforeMidnight(11);
    Do("press attendPass; expect PageAttendPass");
    AdvanceToMidnight();
    Do("see Notice/str_NoticeResetTime; press acceptButton; wait 3; press attendPass; see Common/str_MonthAndDay 7 1");
}

TEST_F(Evening, OfTheSameDayAYearLaterIsAnotherOne) {
    Do("press RewardEventIcon; scroll to Day7; press Day7; press day1; wait 2; back; wait 1");
    ZO_MissionController::AddMission(ZO_MissionController::Type::Daliy_DungeonPlay);
    // Set directly in the player data, so Commit has to be told which sections changed. Two
    // seconds are played before the restart.
    ZO_PlayerData::battleData.tribeTowerData.floor = 60;
    ZO_PlayerData::Commit({.mission = true, .battleData = true});
    game.Advance(2);
    // From 19 June 2026 to 19 June 2027 there is no leap day, so day of the year and date are the
    // same again. A check that compares these without the year would take it for the same day,
    // with its stamp, mission count and floor.
    game.Restart(365 * 24 * 3600.0);
    SignIn(game);
    EXPECT_TRUE(StampCard::CanAttend(StampCard::Type::Day7));
    EXPECT_EQ(ZO_MissionController::GetMissionCount(ZO_MissionController::Type::Daliy_DungeonPlay), 0);
    Do("press MenuBattle; press Menu_TribeTower; wait 1");
    EXPECT_EQ(ZO_PlayerData::battleData.tribeTowerData.floor, 0);
}

TEST_F(Evening, OfTheSameWeekAYearLaterHasATowerOfItsOwn) {
    Do("press MenuBattle; press Menu_TribeTower; wait 1; back; wait 1");
    ZO_PlayerData::battleData.tribeTowerData.floor = 60;
    ZO_PlayerData::Commit({.battleData = true});
    game.Advance(2);
    const int week = ServerClock::Today().isoWeek;
    // Together 371 days, which is 53 whole weeks. The year 2026 has 53 ISO weeks, so the week
    // number is the same in 2027; the ASSERT below holds this fast. The stop after 200 days signs
    // in without opening the tower.
    for (const int daysLater : {200, 171}) {  // who plays on without the tower
        game.Restart(daysLater * 24 * 3600.0);
        SignIn(game);
        game.Advance(30);
    }
    ASSERT_EQ(ServerClock::Today().isoWeek, week);
    Do("press MenuBattle; press Menu_TribeTower; wait 1");
    EXPECT_EQ(ZO_PlayerData::battleData.tribeTowerData.floor, 0);
}

// Each sleep of a laptop sets the game's clock and the machine's apart by a second or so.
TEST_F(Evening, BringsTheNewDaysEventsToAGameThatIsAhead) {
    StartBeforeMidnight(2);
    Platform& machine = game.GetPlatform();
    // The machine goes back by three seconds under the running game. At the game's own midnight
    // the machine still shows the old day, so events asked for just then could be yesterday's.
    machine.SetUtcMicroseconds(machine.UtcMicroseconds() - 3'000'000);
    // The midnight is less than 90 seconds off, so 180 seconds pass it on both clocks with time to
    // spare.
    game.Advance(180);
    EXPECT_TRUE(ZO_GameData::IsInEventByType(data_EventInfo::Type::DropEvent));
    EXPECT_TRUE(ZO_GameData::IsInEventByType(data_EventInfo::Type::AttendPassEvent));
}

TEST_F(Evening, BringsTheNewDaysEventsToWhoSignsInAsItEnds) {
    StartBeforeMidnight(2);
    // Restarts 42 seconds before midnight. Signing in over a slow network then stretches past it,
    // so the day changes before the fight is reached.
    game.Restart(double(kTicksPerDay - ServerClock::Now() % kTicksPerDay) / kTicksPerSecond - 42);
    Do("wait 1; network slow; wait 10; press acceptButton; within 100 expect BattleHUD; network good; wait 30");
    EXPECT_TRUE(ZO_GameData::IsInEventByType(data_EventInfo::Type::DropEvent));
}

TEST_F(Evening, LeavesABossBattleOpenToWhoWakesTheLaptopInIt) {
    // An hour from about 20:00 stays within the same day. The skill can still be pressed after
    // waking, and the offline reward waits until the battle has been left.
    Do("press MenuBattle; press Menu_WorldBoss; press ButtonBattle; press acceptButton; within 20 expect Skill1; wait "
       "3;"
       "leave 3600; wait 8; press Skill1; back; press acceptButton; within 20 press PopupOfflineReward/button");
}

TEST_F(Evening, RewardsABossBattleThoughTheLaptopIsWokenInItOnTheNextDay) {
    // Ten hours from about 20:00 end on the next morning, so the battle begins on one day and gets
    // its result on the next.
    Do("press MenuBattle; press Menu_WorldBoss; press ButtonBattle; press acceptButton; within 20 expect Skill1; wait "
       "3;"
       "leave 36000; within 200 see WorldBoss/str_Damage; wait 2; press ButtonClose; wait 5");
    // The battle counts for the day on which it began, so the new day still has its free one.
    EXPECT_TRUE(ZO_GamePlay::battleDataManager.IsFreeBattleWaiting());
    game.Restart(60);
    SignIn(game);
    const auto isReward = [](const ZO_MailData& mail) {
        using Type = data_MailInfo::Type;
        // Relies on the mail types between these two being the world boss rewards and nothing
        // else.
        return mail.type >= int(Type::Wb_Grade1_Normal) && mail.type <= int(Type::Wb_Grade10_Elite);
    };
    // Exactly one: the reward is neither lost over the midnight nor sent again by the restart.
    EXPECT_EQ(std::ranges::count_if(ZO_PlayerData::mailBox.mailList, isReward), 1);
}

TEST_F(Evening, PaysForAVideoThoughTheClockIsPutRightMeanwhile) {
    Do("press AdReward; press TabMonster; press ButtonAd; press ButtonWatch; wait 16.5");
    // The clock goes back by a minute while the video runs. A wait measured by the clock would
    // last a minute longer and miss the ten seconds allowed below.
    ServerClock::Set(ServerClock::Now() - kTicksPerMinute);
    Do("within 10 expect PopupGachaResult");
}

TEST_F(Clocks, ThatAreWrongForAStartOrTwoTakeNothing) {
    std::map<std::string, double> owned;
    std::string today;
    // The steps run inside lambdas, so one place in the test is taken here and handed on for
    // reports.
    const auto playsOnHere = std::source_location::current();
    Start("2026-06-24T12:00:00Z", [&](Game& game) {
        PlaySteps(game,
                  "include tools/late-game.txt; console AddMoney DI 75; wait 8;"
                  "press attendPass; press ButtonGoldPass; press acceptButton; see Notice/str_SingleBuyItem; press "
                  "acceptButton; back;"
                  "press Shop; press TabBuff; scroll to bd_buff_01/ButtonBuy; press bd_buff_01/ButtonBuy;"
                  "press acceptButton; see Notice/str_SingleBuyItem; press acceptButton; back; wait 1;"
                  "press MenuBattle; press Menu_TribeTower; wait 1; back; wait 1; console TribeFloor 20",
                  playsOnHere);
        // Adds to each daily mission as much as its condition asks for, so there are rewards to
        // receive and counts that a false new day could wipe out.
        for (const data_MissionInfo* mission : ZO_MissionController::Listed(data_MissionInfo::IsDaily::Daily))
            ZO_MissionController::AddMission(mission->missionType, mission->condition);
        PlaySteps(game, "press Mission; press ButtonReceive; wait 1; back; wait 2", playsOnHere);
        ++ZO_PlayerData::battleData.worldBossData.battleCount;
        ZO_PlayerData::Commit({.battleData = true});
        // Both are taken as the last thing of the visit, after the purchases, rewards and commits,
        // so the later comparisons include them.
        owned = OwnedGoods();
        today = CountedToday();
    });
    const auto isWrongBy = [&](int days, int starts) {
        for (int i = 0; i < starts; ++i)
            Start(ToIsoText(*FromIsoText("2026-06-24T13:00:00Z") + (days + i) * kTicksPerDay), [&](Game& game) {
                SignIn(game);
                // The player acts and saves under the wrong date, which gives false days a chance
                // to overwrite the right one. The `maybe` steps cover a region whose party is
                // already away from an earlier start.
                PlaySteps(game,
                          "press More; press Option; press save; see Notice/str_SaveDataDone; back; back;"
                          "press MenuBattle; press Menu_TribeTower; wait 1; back; wait 1;"
                          "press MenuBattle; press Menu_Adventure; press ButtonSearch; maybe press Region1/ButtonSend;"
                          "maybe press Monster4001; maybe press ButtonStart; maybe press acceptButton; wait 1",
                          playsOnHere);
            });
        // Back on the true day, an hour after the wrong starts. Goods may have grown, but none may
        // be fewer, and the day's counts must be as they were. The party is claimed at the end, so
        // that the next round on this same device can send one.
        Start("2026-06-24T14:00:00Z", [&](Game& game) {
            SignIn(game);
            for (const auto& [name, amount] : OwnedGoods()) EXPECT_GE(amount, owned[name]) << name;
            EXPECT_EQ(CountedToday(), today);
            PlaySteps(game,
                      "press attendPass; wait 1; absent ButtonGoldPass; back; press More; press Option; press save;"
                      "see Notice/str_SaveDataDone; back; back; press MenuBattle; press Menu_Adventure;"
                      "press ButtonSearch; press Region1/ButtonClaim; wait 2",
                      playsOnHere);
        });
    };
    // Unless CUTS is set in the environment, each shift is tried with two starts, which makes 5
    // cases instead of 15.
    const bool triesAll = std::getenv("CUTS");
    for (const int days : {1, 9, 365, -1, -365})
        for (const int starts : {1, 2, 3}) {
            SCOPED_TRACE(Format("{0} days, {1} starts", days, starts));
            if (triesAll || starts == 2) isWrongBy(days, starts);
        }
}

TEST_F(Clocks, ThatAreWrongDontChangeHowLongASubscriptionRuns) {
    Start("2026-06-24T12:00:00Z",
          [](Game& game) { PlaySteps(game, "include tools/late-game.txt; wait 8", std::source_location::current()); });
    // In the first pair the purchase is made a year too early, in the second a year too late. The
    // second right date is three days after the first, so the two-day subscription from the first
    // round has run out and one is left again.
    for (const auto& [wrong, right] : {std::pair{"2025-06-24T13:00:00Z", "2026-06-24T14:00:00Z"},
                                       std::pair{"2027-06-24T13:00:00Z", "2026-06-27T14:00:00Z"}}) {
        Start(wrong, [](Game& game) {
            SignIn(game);
            PlaySteps(game,
                      "press Shop; press TabBuff; scroll to bd_buff_01/ButtonBuy; press bd_buff_01/ButtonBuy;"
                      "press acceptButton; see Notice/str_SingleBuyItem; press acceptButton; back; wait 1",
                      std::source_location::current());
        });
        Start(right, [=](Game& game) {
            SignIn(game);
            // An ASSERT, because front() on an empty list below would be undefined.
            ASSERT_EQ(ZO_PlayerData::GetTimeSubscribe().size(), 1u) << wrong;
            const Ticks left = ZO_PlayerData::GetTimeSubscribe().front().GetEndDate(0) - ServerClock::Now();
            // Two days must be left, counted from the true time. The tolerance of 0.01 days is
            // about 14 minutes.
            EXPECT_NEAR(double(left) / kTicksPerDay, 2, 0.01) << wrong;
        });
    }
}

TEST_F(Clocks, ThatWereADayAheadOnceTakeNothingFromTheNextDayAndMonth) {
    const std::string buyPack =
        "; press Shop; press TabLimitedPackage; press bd_pack_01/ButtonBuy; press acceptButton;"
        "see Notice/str_SingleBuyItem; press acceptButton; back; wait 1";
    const auto isAt = [this](const char* date, const std::string& steps) {
        Start(date, [=](Game& game) {
            SignIn(game);
            PlaySteps(game, steps, std::source_location::current());
        });
    };
    Start("2026-06-30T12:00:00Z", [=](Game& game) {
        PlaySteps(game, "include tools/late-game.txt; wait 8" + buyPack, std::source_location::current());
    });
    // One short look at 1 July while it is still 30 June. It must neither use up the dinner or the
    // pack of July nor keep June's dinner from being served afterwards.
    isAt("2026-07-01T12:30:00Z", "wait 1");
    const std::string eat = "press meal; press ButtonMeal; see Notice/str_GetThreeMeal 18 20; wait 1; back; wait 1";
    isAt("2026-06-30T18:30:00Z", eat);
    // The pack was bought in June already, so it can be bought again here only if July counts as a
    // new month.
    isAt("2026-07-01T18:30:00Z", eat + buyPack);
}

// The service's day begins there at seven in the evening, in the midst of dinner.
TEST_F(Clocks, OfNewYorkBringDinnerOnceEachEvening) {
    // EST5 is five hours behind UTC all year, without summer time.
    setenv("TZ", "EST5", 1);
    const auto isAt = [this](const char* date, const std::string& steps) {
        Start(date, [=](Game& game) {
            SignIn(game);
            PlaySteps(game, steps, std::source_location::current());
        });
    };
    Start("2026-01-14T17:30:00Z",
          [](Game& game) { PlaySteps(game, "include tools/late-game.txt; wait 8", std::source_location::current()); });
    const std::string eat = "press meal; press ButtonMeal; see Notice/str_GetThreeMeal 18 20; wait 1; back; wait 1";
    // This is 19:30 on the 15th in New York. The next visit is at 18:15 on the 16th there, though
    // both fall on 16 January in UTC, so each must serve a dinner.
    isAt("2026-01-16T00:30:00Z", eat);
    isAt("2026-01-16T23:15:00Z", eat);
    // It is 19:15 on the same evening in New York, while in UTC the 17th has begun.
    isAt("2026-01-17T00:15:00Z", "wait 3; see Event/str_Icon_Bonus");
    // The variable belongs to the whole process, so tests that follow would otherwise run on New
    // York time.
    unsetenv("TZ");
}

TEST_F(Clocks, ThatAreSetRightInARunningGameBringItsDayBack) {
    const auto playsOnHere = std::source_location::current();
    Start("2026-06-24T12:00:00Z", [=](Game& game) {
        PlaySteps(game,
                  "include tools/late-game.txt; wait 8;"
                  "press attendPass; press ButtonGoldPass; press acceptButton; see Notice/str_SingleBuyItem;"
                  "press acceptButton; back; press Shop; press TabBuff; scroll to bd_buff_01/ButtonBuy;"
                  "press bd_buff_01/ButtonBuy; press acceptButton; see Notice/str_SingleBuyItem; press acceptButton;"
                  "back; wait 1",
                  playsOnHere);
        ++ZO_PlayerData::battleData.worldBossData.battleCount;
        ZO_PlayerData::Commit({.battleData = true});
        game.Advance(2);
        const std::string today = CountedToday();
        for (const int days : {365, -1}) {
            const int64_t seconds = days * 24 * 3600;
            PlaySteps(game, Format("clock {0}", seconds), playsOnHere);
            SignIn(game);
            // Shows that the wrong day really took hold. Without this, the comparison after the
            // clock is put right could pass though nothing had happened.
            EXPECT_NE(CountedToday(), today) << days;
            Platform& machine = game.GetPlatform();
            // Takes back the same shift while the game runs, with no restart, so the earlier
            // counts have to return from what the game kept.
            machine.SetUtcMicroseconds(machine.UtcMicroseconds() - seconds * 1'000'000);
            PlaySteps(game, "wait 30; press RewardEventIcon; scroll to DropEvent; back; wait 1", playsOnHere);
            EXPECT_EQ(CountedToday(), today) << days;
            EXPECT_TRUE(AttendPassMonth::HasGoldPass()) << days;
            EXPECT_EQ(ZO_PlayerData::GetTimeSubscribe().size(), 1u) << days;
        }
    });
}

// Shared by the two tests below that change the clock in the midst of a battle. It ends when the
// first skill is on the screen, so the battle has begun.
static const std::string kToTheBoss =
    "include tools/late-game.txt; wait 8; press MenuBattle; press Menu_WorldBoss; press ButtonBattle;"
    "press acceptButton; within 10 expect Skill1";

// As on a machine with a flat battery, which learns the time from its line.
TEST_F(Clocks, ThatWereMonthsBehindEndNoBattleOnceTheyAreRight) {
    const auto playsOnHere = std::source_location::current();
    Start("2026-03-24T12:00:00Z", [&](Game& game) {
        PlaySteps(game, kToTheBoss, playsOnHere);
        Platform& machine = game.GetPlatform();
        // From 24 March to 22 June, in the midst of the battle, which still has to reach its
        // result. The cast makes the product 64 bits wide: 90 days are 7776000000000 microseconds.
        machine.SetUtcMicroseconds(machine.UtcMicroseconds() + 90 * int64_t(86400) * 1'000'000);
        PlaySteps(game, "within 200 see WorldBoss/str_Damage", playsOnHere);
    });
}

// As where a machine takes local time for that of Greenwich, until it has a line.
TEST_F(Clocks, ThatWereAheadDontKeepASearchPartyAwayForLonger) {
    const std::string toSearches = "press MenuBattle; press Menu_Adventure; press ButtonSearch; ";
    Start("2026-06-24T17:00:00Z", [&](Game& game) {
        const auto playsOnHere = std::source_location::current();
        PlaySteps(game, "include tools/late-game.txt; wait 8", playsOnHere);
        PlaySteps(game,
                  toSearches +
                      "press Region1/ButtonSend; press Monster4001; press ButtonStart; press acceptButton;"
                      "wait 1; back; back; wait 1",
                  playsOnHere);
        Platform& machine = game.GetPlatform();
        // The party left at 17:00 by the wrong clock, and it is now 08:00.
        machine.SetUtcMicroseconds(machine.UtcMicroseconds() - 9 * int64_t(3600) * 1'000'000);
        game.Advance(60);
        // Leads to about 20:00, twelve hours after the party really left but three after the hour
        // first noted. Measured from that hour, a search of more than three hours would not be
        // over.
        game.Restart(12 * 3600);
        SignIn(game);
        PlaySteps(game, toSearches + "press Region1/ButtonClaim; see Popup/str_SearchReward; wait 2", playsOnHere);
    });
}

TEST_F(Clocks, ThatWereAheadLeaveTomorrowsBattleAgainstTheWorldBoss) {
    const auto playsOnHere = std::source_location::current();
    Start("2026-06-25T05:00:00Z", [&](Game& game) {
        PlaySteps(game, kToTheBoss, playsOnHere);
        Platform& machine = game.GetPlatform();
        // The battle begins on the 25th at 05:00, and this makes it 20:00 on the 24th. It must
        // then count for the 24th, which has no free battle left, and leave the one of the 25th.
        machine.SetUtcMicroseconds(machine.UtcMicroseconds() - 9 * int64_t(3600) * 1'000'000);
        PlaySteps(game, "wait 30; within 200 see WorldBoss/str_Damage; wait 2; press ButtonClose; wait 5", playsOnHere);
        EXPECT_FALSE(ZO_GamePlay::battleDataManager.IsFreeBattleWaiting());
    });
    Start("2026-06-25T12:00:00Z", [](Game& game) {
        SignIn(game);
        EXPECT_TRUE(ZO_GamePlay::battleDataManager.IsFreeBattleWaiting());
    });
}

TEST_F(Clocks, ThatWereAheadOnASundayLeaveTheNextWeeksTower) {
    const auto playsOnHere = std::source_location::current();
    const std::string lookAtTower = "press MenuBattle; press Menu_TribeTower; wait 1; back; wait 1";
    // A Monday by the wrong clock. The floor of 20 is reached in the week that begins with it.
    Start("2026-06-15T05:00:00Z", [&](Game& game) {
        PlaySteps(game, "include tools/late-game.txt; wait 8;" + lookAtTower + "; console TribeFloor 20", playsOnHere);
    });
    // The true time is the Sunday before, in the older week, whose tower has not been climbed.
    Start("2026-06-14T20:10:00Z", [&](Game& game) {
        SignIn(game);
        PlaySteps(game, lookAtTower, playsOnHere);
        EXPECT_EQ(ZO_PlayerData::battleData.tribeTowerData.floor, 0);
        // Four hours from 20:10 pass midnight into Monday, where the floor reached under the wrong
        // clock must come back instead of being lost.
        game.Leave(4 * 3600);
        game.Advance(10);
        Rest(game);
        PlaySteps(game, lookAtTower, playsOnHere);
        EXPECT_EQ(ZO_PlayerData::battleData.tribeTowerData.floor, 20);
    });
}

TEST_F(Clocks, ThatWereAheadLeaveTomorrowsStamps) {
    using Type = StampCard::Type;
    constexpr Type kCards[] = {Type::Day30, Type::Day7, Type::Event7};
    // In the morning in Tokyo, the day of the services has yet to end.
    const auto playsOnHere = std::source_location::current();
    Start("2026-06-10T07:30:00Z", [&](Game& game) {
        PlaySteps(game, "include tools/late-game.txt; wait 8", playsOnHere);
        for (const Type card : kCards) EXPECT_TRUE(StampCard::Attend(card));
        Platform& machine = game.GetPlatform();
        // 07:30 on the 10th becomes 22:30 on the 9th, so the stamps just given have to count for
        // the 9th.
        machine.SetUtcMicroseconds(machine.UtcMicroseconds() - 9 * int64_t(3600) * 1'000'000);
        game.Advance(30);
        for (const Type card : kCards) EXPECT_FALSE(StampCard::CanAttend(card)) << "it was stamped today";
    });
    Start("2026-06-10T07:30:00Z", [&](Game& game) {
        SignIn(game);
        // The same hour of the 10th again, this time truly. Had the stamps stayed on the 10th, the
        // cards would refuse.
        for (const Type card : kCards) EXPECT_TRUE(StampCard::CanAttend(card));
    });
}

// The page of stamps opens by itself once a day. A clock that is ahead, or behind, must not use up another day's.
TEST_F(Clocks, ThatWereWrongLeaveEachDaysGreeting) {
    const std::string comeBack = "within 30 press PopupOfflineReward/button; wait 8";
    const std::string greeted = comeBack + "; expect PopupEvent; press day9; wait 3";
    const auto putRight = [](Game& game, int hours) {
        // The fight is at rest before the shift, and 25 seconds are played after it so that the
        // game can notice.
        Rest(game);
        Platform& machine = game.GetPlatform();
        machine.SetUtcMicroseconds(machine.UtcMicroseconds() + hours * int64_t(3600) * 1'000'000);
        game.Advance(25);
    };
    Start("2026-06-08T12:00:00Z",
          [&](Game& game) { PlaySteps(game, "include tools/late-game.txt; wait 8", std::source_location::current()); });
    Start("2026-06-10T07:30:00Z", [&](Game& game) {  // in Tokyo, where it is the ninth in Greenwich
        PlaySteps(game, greeted, std::source_location::current());
        putRight(game, -9);
        PlaySteps(game, "wait 10; absent PopupEvent", std::source_location::current());  // it was stamped
    });
    // The tenth comes for real. It has been greeted once under the wrong clock, but that greeting
    // went to the ninth, so the page opens again.
    Start("2026-06-10T12:00:00Z", [&](Game& game) { PlaySteps(game, greeted, std::source_location::current()); });
    Start("2026-06-10T20:00:00Z", [&](Game& game) {  // in New York, where it is the eleventh in Greenwich
        PlaySteps(game, comeBack + "; absent PopupEvent", std::source_location::current());
        // Five hours lead from 20:00 on the 10th into the 11th, and 24 more into the 12th, so each
        // shift has a greeting of its own.
        for (const int hours : {5, 24}) {  // then a virtual machine has slept, and its clock with it
            putRight(game, hours);
            PlaySteps(game, "press PopupOfflineReward/button; within 20 expect PopupEvent",
                      std::source_location::current());
            game.Advance(900);
        }
    });
}

TEST_F(Clocks, ThatAreWrongOnceDontTakeTheNight) {
    double coins = 0;
    const auto minutesPaid = [&] {
        const double aMinute = ZO_PlayerData::OfflineReward(1, ZO_BuffManager::specMoney.offlineBonus).back().second;
        // std::exchange gives the old mark and stores the present coins as the new one, so each
        // call tells the minutes paid since the last. The gain is divided by the pay of a single
        // minute, in which HC is the last entry.
        return std::lround((ZO_PlayerData::GetMoney("HC") - std::exchange(coins, ZO_PlayerData::GetMoney("HC"))) /
                           aMinute);
    };
    Start("2026-06-23T20:00:00Z",
          [](Game& game) { PlaySteps(game, "include tools/late-game.txt; wait 8", std::source_location::current()); });
    const auto playInTheEvening = [&](const std::string& date) {
        Start(date, [&](Game& game) {
            SignIn(game);
            // Called only to set the mark; what had been paid until then is dropped.
            minutesPaid();
        });
    };
    // A machine may go on from about the hour at which it was switched off, until it has a line.
    const struct {
        int day;
        const char* shown;
        // On the 24th the clock shows 19:00, an hour before the last visit, and 13 hours more make
        // it 08:00 next day: twelve hours away, paid as 480 minutes. On the 25th it shows 21:00,
        // an hour after the visit, so 60 are paid at once and 480 more when it is put right.
        int hoursBehind, minutes;
    } mornings[] = {{24, "2026-06-24T19:00:00Z", 13, 480}, {25, "2026-06-25T21:00:00Z", 11, 60 + 480}};
    for (const auto& morning : mornings) {
        playInTheEvening(Format("2026-06-{0}T20:00:00Z", morning.day));
        Start(morning.shown, [&](Game& game) {
            SignIn(game);
            Platform& machine = game.GetPlatform();
            machine.SetUtcMicroseconds(machine.UtcMicroseconds() + morning.hoursBehind * int64_t(3600) * 1'000'000);
            game.Advance(60);
            EXPECT_NEAR(minutesPaid(), morning.minutes, 1) << morning.shown;
        });
    }
    // An evening played with the clock a month ahead. The next morning then lies before the last
    // visit, and must still pay its 480 minutes.
    playInTheEvening("2026-07-26T20:00:00Z");
    Start("2026-06-27T08:00:00Z", [&](Game& game) {
        SignIn(game);
        EXPECT_EQ(minutesPaid(), 480);
    });
}

TEST_F(Clocks, ThatWereAheadPayNoNightTwice) {
    const auto playsOnHere = std::source_location::current();
    Start("2026-06-23T20:00:00Z",
          [=](Game& game) { PlaySteps(game, "include tools/late-game.txt; wait 8", playsOnHere); });
    double before = 0;
    Start("2026-06-24T21:00:00Z", [&](Game& game) {
        SignIn(game);
        Platform& machine = game.GetPlatform();
        machine.SetUtcMicroseconds(machine.UtcMicroseconds() - 9 * int64_t(3600) * 1'000'000);
        game.Advance(60);
        // Read after the clock went back from 21:00 to 12:00, so what the wrong clock paid is left
        // out. From here to the next noon one night is due.
        before = ZO_PlayerData::GetMoney("HC");
    });
    Start("2026-06-25T12:00:00Z", [&](Game& game) {
        SignIn(game);
        const double aMinute = ZO_PlayerData::OfflineReward(1, ZO_BuffManager::specMoney.offlineBonus).back().second;
        EXPECT_NEAR((ZO_PlayerData::GetMoney("HC") - before) / aMinute, 480, 1);
    });
}

// It is put right then, and its game sees nothing else of the night.
TEST_F(Clocks, ThatStandStillWhileAVirtualMachineSleepsDontTakeANewPlayersNight) {
    Start("2026-06-23T12:00:00Z", [](Game& game) {
        PlaySteps(game, "include tools/early-game.txt; wait 8", std::source_location::current());
        const auto isRewarded = [&](double minutesPlayed) {
            game.Advance(minutesPlayed * 60);
            // Read after the minutes of play and just before the jump of eight hours, so what is
            // measured comes from the jump.
            const double coins = ZO_PlayerData::GetMoney("HC");
            Platform& machine = game.GetPlatform();
            machine.SetUtcMicroseconds(machine.UtcMicroseconds() + 8 * int64_t(3600) * 1'000'000);
            game.Advance(60);
            return ZO_PlayerData::GetMoney("HC") > coins;
        };
        EXPECT_FALSE(isRewarded(0));  // the clock was behind as the game was first started
        EXPECT_TRUE(isRewarded(10));
        // One minute of play is enough here, since a right time is known from the round before.
        EXPECT_TRUE(isRewarded(1));
    });
}

// As on a machine that always starts with the wrong date, and learns the right one from its line.
TEST_F(Clocks, ThatAreWrongEachMorningTakeNoMail) {
    size_t mails = 0;
    Start("2026-06-24T12:00:00Z", [&](Game& game) {
        PlaySteps(game, "include tools/late-game.txt; wait 8", std::source_location::current());
        mails = ZO_PlayerData::mailBox.mailList.size();
    });
    // Without a mail to begin with, the comparisons below could never fail.
    ASSERT_GT(mails, 0u);
    for (int day = 25; day <= 30; ++day)
        Start(Format("2027-06-{0}T12:00:00Z", day), [&](Game& game) {
            SignIn(game);
            Platform& machine = game.GetPlatform();
            // From 2027 back to the same date in 2026, as no leap day lies between. Every morning
            // thus begins a year ahead, when mails may look long out of date.
            machine.SetUtcMicroseconds(machine.UtcMicroseconds() - int64_t(365 * 86400) * 1'000'000);
            game.Advance(60);
            EXPECT_GE(ZO_PlayerData::mailBox.mailList.size(), mails) << day;
        });
}

// One's own, say, and that of friends.
TEST(TwoWorldsOfADevice, LeaveEachOthersMails) {
    // The device folder is shared, while the services of each world have a folder of their own.
    const TemporaryFolder device, own, friends;
    size_t mails = 0;
    const auto visit = [&](const TemporaryFolder& world, int day, bool isFirst) {
        Game game({.data = device.path, .services = world.path, .date = Format("2026-06-{0:00}T12:00:00Z", day)});
        if (isFirst)
            PlaySteps(game, "newcomer Rowan; wait 10", std::source_location::current());
        else
            SignIn(game);
        game.Advance(10);
        mails = ZO_PlayerData::mailBox.mailList.size();
    };
    visit(own, 1, true);
    const size_t left = mails;
    ASSERT_GT(left, 0u);
    // Six days in the other world, which gets its newcomer on the first of them. Mails stored on
    // the device without regard to the world could be replaced or cleared here.
    for (int day = 9; day <= 14; ++day) visit(friends, day, day == 9);
    visit(own, 15, false);
    EXPECT_EQ(mails, left);
}

TEST(TwoWorldsOfADevice, GreetWithTheirStampsEach) {
    const TemporaryFolder device, own, friends;
    const auto visit = [&](const TemporaryFolder& world, int day, const char* steps) {
        Game game({.data = device.path, .services = world.path, .date = Format("2026-06-{0:00}T12:00:00Z", day)});
        PlaySteps(game, steps, std::source_location::current());
        game.Close();
    };
    for (const auto* world : {&own, &friends}) visit(*world, 1, "newcomer Rowan; console Tutorial 1000; wait 10");
    // Both worlds are visited on the same day from the same device. If the day of the last
    // greeting were kept for the device alone, the second world would stay without its page.
    for (const auto* world : {&own, &friends})
        visit(*world, 2,
              "within 30 expect PopupOfflineReward; back; within 20 expect PopupEvent; wait 2; back; wait 2");
}

TEST_F(Clocks, ThatWereBehindOnceTakeNoMailOfThatDay) {
    Start("2026-06-24T12:00:00Z",
          [](Game& game) { PlaySteps(game, "include tools/late-game.txt; wait 8", std::source_location::current()); });
    size_t mails = 0;
    Start("2025-06-24T13:00:00Z", [&](Game& game) {
        SignIn(game);
        PlaySteps(game, "console SendMail 13; wait 1", std::source_location::current());
        // Counted with the mail that was sent while the clock was a year behind. Judged by that
        // date it would look a year old on the visits below, yet it has to stay.
        mails = ZO_PlayerData::mailBox.mailList.size();
    });
    for (int day = 25; day <= 30; ++day)
        Start(Format("2026-06-{0}T12:00:00Z", day), [&](Game& game) {
            SignIn(game);
            EXPECT_GE(ZO_PlayerData::mailBox.mailList.size(), mails) << day;
        });
}
