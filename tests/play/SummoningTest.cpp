/*
 * Summons monsters, weapons and pets through the shop's dialogs and checks what is drawn, paid,
 * counted and sent by mail. Most tests fill the purse, open the shop and run a script of presses
 * and expectations through Do, then compare the player data with what it was before. Others call
 * the drawing functions directly to hold them against the shown chances, or slow down and cut the
 * network to see that a summon is neither lost nor paid twice.
 */
#include <fstream>

#include "Customer.h"
#include "engine/platform/DataFolder.h"
#include "engine/text/Localisation.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "program/InReach.h"
#include "records/tables/GameData.h"
#include "settings/SystemOption.h"
#include "shop/adverts/PopupAdGacha.h"
#include "shop/summon/GachaChances.h"
#include "shop/summon/GachaLevelInfo.h"
#include "shop/summon/PopupGachaResult.h"
#include "shop/summon/Summoning.h"
#include "shop/summon/ZO_Spin.h"
#include "tests/TemporaryFolder.h"
#include "ui/ZO_DialogManager.h"

namespace {

struct Summoner : Customer {
    void Open(GachaCategory category = GachaCategory::Monster) {
        CanvasController::RaiseGameplayEvent(GameplayEventType::OpenPopupGachaShop, int(category));
        Do("expect ButtonTicket; wait 0.5");
    }
    static int Draws() { return ZO_PlayerData::GetGachaCount(GachaCategory::Monster); }
    // The result dialog must be open when this is called, as its list is looked up there and
    // dereferenced.
    static const GachaResultList& Result() {
        return *ZO_DialogManager::Instance()->GetDialog("PopupGachaResult")->FindInChildren<GachaResultList>();
    }
};

}  // namespace

TEST(SummonLevel, ConditionsAreStepsNotTotals) {
    struct {
        int draws, level, count, needed;
        bool isHighest;
    } cases[] = {{0, 1, 0, 100, false},
                 {99, 1, 99, 100, false},
                 {100, 2, 0, 300, false},
                 {399, 2, 299, 300, false},
                 {400, 3, 0, 300, true}};
    for (const auto& c : cases) {
        // The steps add up: level 2 begins at 100 draws and level 3 at 100 + 300 = 400. So 399
        // draws are 299 of 300 within level 2. At the highest level the count stays 0 and needed
        // keeps the last step.
        const GachaProgress is = GachaProgress::Of(c.draws, {0, 100, 300});
        EXPECT_EQ(std::tuple(is.level, is.count, is.needed, is.isHighest),
                  std::tuple(c.level, c.count, c.needed, c.isHighest));
    }
}

TEST_F(Summoner, AMillionDrawsAgreeWithTheShownChances) {
    constexpr int kDraws = 1'000'000;
    const auto check = [](GachaCategory category, int level, const std::vector<int>& ids) {
        // Grouping by id first means the rank is looked up once for each distinct id and not a
        // million times.
        std::map<int, int> byId;
        for (const int id : ids) ++byId[id];
        int byRank[7] = {};
        for (const auto& [id, count] : byId) byRank[GachaResultData{category, id}.Rank()] += count;
        const GachaChances::Percents shown = GachaChances::Of(category, level);
        for (int rank = 1; rank <= 5; ++rank) {
            // A chance of 8 percent expects 80,000 draws and allows about 1,697 either way, six
            // times the square root. A rank without a shown chance expects 0 with tolerance 0, so
            // a single draw of it fails.
            const double expected = shown[rank - 1].value_or(0) / 100 * kDraws;
            EXPECT_NEAR(byRank[rank], expected, 6 * std::sqrt(expected)) << NameOf(category) << level << " " << rank;
        }
    };
    for (const int level : {1, int(ZO_GameData::SpinData.conditions.size())}) {
        check(GachaCategory::Monster, level, ZO_Spin::DoSpinTestMonster(kDraws, level));
        check(GachaCategory::Weapon, level, ZO_Spin::DoSpinTestWeapon(kDraws, level));
    }
    check(GachaCategory::Pet, 1, ZO_Spin::DoSpinPet(kDraws));
    EXPECT_EQ(Number(*GachaChances::Of(GachaCategory::Pet, 1)[3]), "8");
}

TEST_F(Summoner, ElevenCostTenTicketsTurnTwelveCardsAndStay) {
    // The difference may be negative; either way the purse then holds exactly the ten tickets that
    // eleven draws cost.
    Give("MG", 10 - int(Money("MG")));
    const int copies = CountMonsterCopies();
    const double coins = Money("GC");
    const int counted = ZO_PlayerData::missionData.GetMissionCount(int(data_MissionInfo::Type::MonsterGacha));
    Open();
    Do("press ButtonTicket; press ButtonSummon; expect PopupGachaResult; wait 0.3; unseen 110; see 110");
    // Eleven monsters and one card for the 110 coins.
    EXPECT_EQ(Result().Cards().size(), 12u);
    Do("see Common/str_Confirm; press ButtonAgain; see Notice/str_NotEnoughMoney");
    // Restarting before the checks shows that the draws, the price and the coins were saved and
    // not just held in memory.
    Restart();
    EXPECT_EQ(CountMonsterCopies(), copies + 11);
    EXPECT_EQ(Money("MG"), 0);
    EXPECT_EQ(Money("GC"), coins + 110);
    EXPECT_EQ(ZO_PlayerData::missionData.GetMissionCount(int(data_MissionInfo::Type::MonsterGacha)), counted + 11);
}

TEST_F(Summoner, TheHundredthDrawRaisesTheLevelAndItsMailArrives) {
    Give("MG", 200);
    const size_t mails = ZO_PlayerData::mailBox.mailList.size();
    Open();
    Do("press ButtonTicket; press plus; press ButtonSummon; expect PopupGachaResult; wait 0.2");
    EXPECT_EQ(Result().Rows(), 5) << "34 monsters and the coins leave no empty row";
    // Each summon brings 34. The second makes 68 and sends no mail yet; the third makes 102, which
    // passes the step of 100 and leaves 2 of 300 in level 2.
    Do("repeat 2 press ButtonAgain; absent PopupGachaResult; expect PopupGachaResult");
    EXPECT_EQ(ZO_PlayerData::mailBox.mailList.size(), mails);
    Do("repeat 2 press ButtonAgain; absent PopupGachaResult; expect PopupGachaResult; back; see 2/300");
    EXPECT_EQ(ZO_PlayerData::GetGachaLevel(GachaCategory::Monster), 2);
    EXPECT_EQ(ZO_PlayerData::mailBox.mailList.size(), mails + 1);
}

TEST_F(Summoner, LevelsThatOperatorsMakeEasierBringTheGiftOfEach) {
    const TemporaryFolder title;
    std::filesystem::copy(DataFolder() + "/titledata", title.path);
    game.UseTitleData(title.path);
    Restart();
    Give("MG", 40);
    for (const bool knows : {false, true}) {
        const size_t mails = ZO_PlayerData::mailBox.mailList.size();
        const int level = ZO_PlayerData::GetGachaLevel(GachaCategory::Monster);
        ZO_SpinData easier = ZO_GameData::SpinData;
        // The entry at index level is the step to the next level, so this eases the next two to 2
        // draws each. Eleven draws pass both at once, and each level must send its own mail.
        for (int next = level; next < level + 2; ++next) easier.conditions[size_t(next)] = 2;
        std::ofstream(title / "SpinData.json") << ToJson(easier);
        // Without this restart the running game still holds the old steps when it summons, and the
        // gifts must come all the same.
        if (knows) Restart();
        Open();
        Do("press ButtonTicket; press ButtonSummon; expect PopupGachaResult; wait 3");
        EXPECT_EQ(ZO_PlayerData::GetGachaLevel(GachaCategory::Monster), level + 2);
        EXPECT_EQ(ZO_PlayerData::mailBox.mailList.size(), mails + 2);
        Do("back; wait 1; back; wait 1");
        Restart();
    }
}

TEST_F(Summoner, PlayingAgainAsksForThePriceInDiamonds) {
    Give("DA", 210 - int(Money("DA")));
    Open();
    // Eleven cost 200 of the 210 diamonds, so the 10 left can't pay for another round. The 100
    // given later pay for one draw but not for eleven, which is why the dialog then starts at one.
    Do("press ButtonDia; press ButtonSummon; expect PopupGachaResult; repeat 2 press ButtonAgain");
    Do("see Notice/str_NotEnoughMoney; press acceptButton; wait 0.5; press ButtonShow; absent PopupGachaResult");
    EXPECT_EQ(Draws(), 11);

    Give("DA", 100);
    Do("press ButtonDia; see Shop/str_GachaSize_1; press plus; press ButtonSummon");
    Do("see Popup/str_ChangeNickNameShortDiaVer2; press acceptButton; see Shop/str_Keeper_Diamond");
}

// An impatient finger stays where it is. What comes up under it waits until it has rested.
TEST_F(Summoner, OnlyWhatWasAskedForIsPaidHoweverOftenItIsClicked) {
    Give("DA", 5000);
    const auto drum = [&](const char* button, int clicks) {
        // The position is taken once, before the first tap, so later taps land on whatever has
        // come up in its place.
        const Vec2 at = FindInReach(button)->at;
        for (int click = 0; click < clicks; ++click) {
            game.GetPlatform().Touch(Phase::Down, at);
            game.Advance(0.05);
            game.GetPlatform().Touch(Phase::Up, at);
            game.Advance(0.2);
        }
    };
    for (const int clicks : {2, 40}) {
        Open();
        const double diamonds = Money("DA");
        drum("ButtonDia", clicks);
        Do("wait 1; expect ButtonSummon");
        EXPECT_EQ(Money("DA"), diamonds) << clicks;
        drum("ButtonSummon", clicks);
        Do("expect PopupGachaResult; wait 5");
        EXPECT_EQ(Money("DA"), diamonds - 200) << clicks;
        Do("press ButtonShow; absent PopupGachaResult; back; wait 1");
    }
}

TEST_F(Summoner, TheDialogBeginsWithWhatWasChosenLastOrCanStillBePaid) {
    // After 34 draws too few of the 56 tickets are left for that size again, but enough for
    // eleven, so the dialog falls back to it.
    Give("MG", 56 - int(Money("MG")));
    Open();
    Do("press ButtonTicket; press plus; press ButtonSummon; expect PopupGachaResult; wait 4; back; wait 0.5");
    Do("press ButtonTicket; see Shop/str_GachaSize_11");
}

TEST_F(Summoner, OneThatWasAllTheTicketsPaidForIsNoChoice) {
    // Each sum pays for one draw but not for eleven. With 1000 more in the purse, tickets go back
    // to offering eleven, while diamonds must not; the last column is the script word that checks
    // this.
    const struct {
        const char *money, *button;
        int paysForOne;
        const char* next;
    } cases[] = {{"MG", "ButtonTicket", 3, "see"},
                 {"DA", "ButtonDia", 30, "unseen"}};  // or the next press would cost ten times as much
    Open();
    for (const auto& c : cases) {
        Give(c.money, c.paysForOne - int(Money(c.money)));
        Do(Format("press {0}; unseen Shop/str_GachaSize_11; press ButtonSummon; expect PopupGachaResult", c.button));
        Do("wait 0.5; press ButtonShow; wait 0.5; press ButtonShow; absent PopupGachaResult");
        Give(c.money, 1000);
        Do(Format("press {0}; wait 0.5; {1} Shop/str_GachaSize_11; back; absent PopupBulkGacha", c.button, c.next));
    }
}

TEST_F(Summoner, ASizeThatWasChosenForTicketsIsNeverOfferedForDiamonds) {
    Give("MG", 100);
    Give("DA", 5000);
    Open();
    Do("press ButtonTicket; repeat 3 press plus; see Shop/str_GachaSize_120; press ButtonSummon");
    Do("expect PopupGachaResult; wait 0.5; press ButtonShow; wait 0.5; press ButtonShow; absent PopupGachaResult");
    // The first press stays on the open tab, the others go to weapons and back. 5000 diamonds
    // would buy eleven 25 times over, so the small size is not for lack of money.
    for (const char* tab : {"TabMonster", "TabMonster", "TabWeapon", "TabMonster"})
        Do(std::string("press ") + tab + "; press ButtonDia; see Shop/str_GachaSize_11; back; absent PopupBulkGacha");
}

TEST_F(Summoner, WithNothingToDrawNothingIsPaid) {
    // An entry of weight 0 is never drawn, so all three results are 2.
    EXPECT_EQ(ZO_Spin::Spin({{1, 0}, {2, 3}}, 3), std::vector({2, 2, 2}));
    Give("MG", 10);
    const double tickets = Money("MG");
    ZO_GameData::SpinData.weights = {{{6, 100}}};  // U monsters weigh nothing
    Open();
    Do("press ButtonTicket; press ButtonSummon; see Notice/str_GachaFail; "
       "press acceptButton; press ButtonTicket; wait 1");
    EXPECT_EQ(Money("MG"), tickets);
}

TEST_F(Summoner, ALateAnswerIsShownAndTheButtonsLiveOn) {
    Give("MG", 30);
    const int copies = CountMonsterCopies();
    Open();
    // Longer than the game waits before it shows the notice, yet the answer still has to be shown
    // and paid for once.
    Network().delay = 6;
    Do("press ButtonTicket; press ButtonSummon; within 8 see Notice/str_SummonLater; within 20 expect "
       "PopupGachaResult; back");
    Network().delay = 0.05;
    // And one that is early, when the page is closed before the keeper is done.
    Do("wait 8; press ButtonTicket; press ButtonSummon; wait 0.6; back; "
       "absent PopupGachaShop; expect PopupGachaResult");
    EXPECT_EQ(Draws(), 22);
    EXPECT_EQ(CountMonsterCopies(), copies + 22);
}

TEST_F(Summoner, WhileTheLineIsDeadASecondSummonWaitsAndItsLevelsGiftComes) {
    Give("MG", 100);
    const size_t mails = ZO_PlayerData::mailBox.mailList.size();
    // Five presses of minus reach the smallest size wherever the dialog begins, then three of plus
    // lead over 11 and 34 to 58 draws for fifty tickets. Two such summons make the 116 expected
    // below and pass the level step at 100 once.
    const std::string fifty = "press ButtonTicket; repeat 5 press minus; repeat 3 press plus; press ButtonSummon; ";
    Open();
    Network().reachable = false;
    Do(fifty + "within 8 see Notice/str_SummonLater; wait 3; press ButtonTicket; see Notice/str_SummonLater");
    Network().reachable = true;
    Do("within 40 expect PopupGachaResult; repeat 2 press ButtonAgain; absent PopupGachaResult;"
       "expect PopupGachaResult");
    EXPECT_EQ(Draws(), 116);
    EXPECT_EQ(ZO_PlayerData::mailBox.mailList.size(), mails + 1);
}

TEST_F(Summoner, AnAdvertGivesFiveAndAnHourLaterTen) {
    Open();
    // Going back after three seconds only shows how much of the advert is left; the five draws
    // come when it has run to its end.
    Do("press ButtonAd; press ButtonWatch; wait 3; back; see Shop/str_AdvertLeft; wait 10");
    EXPECT_EQ(Draws(), 0);
    Do("within 10 expect PopupGachaResult; absent ButtonAgain; back");
    EXPECT_EQ(Draws(), 5);
    Do("press ButtonAd; press ButtonWatch; see Notice/str_AdWaitTime");

    Restart(3600);
    Do("maybe back; wait 1; maybe back; wait 1; maybe press denyButton");
    Open();
    Do("press ButtonAd; press ButtonWatch; within 25 expect PopupGachaResult");
    EXPECT_EQ(Draws(), 15);
}

TEST_F(Summoner, OfTheFreeSummonsTheOneIsMarkedThatComesNextThoughMidnightComesBefore) {
    // The integer division drops the part of the day already gone, and adding 1 gives the next
    // midnight.
    const Ticks midnight = (ServerClock::Now() / kTicksPerDay + 1) * kTicksPerDay;
    for (const int minutesLeft : {90, 30}) {
        ServerClock::Set(midnight - minutesLeft * kTicksPerMinute);
        ZO_LimitedGoodsData& limits = ZO_PlayerData::GetLimitedGooldsData();
        limits.adMon = ServerClock::Now();
        // Four free summons are used and the last was just now, so the next is an hour away. With
        // 90 minutes left it still falls on this day and is the fifth, index 4; with 30 left it
        // falls after midnight, where counting starts again at index 0.
        limits.limitedGoodsList = {{"ad_mon", {}, 4}};
        Open();
        Do("press ButtonAd; wait 0.5");
        const auto& steps = ZO_DialogManager::Instance()->GetDialog("PopupAdGacha")->Find<PopupAdGacha>()->_textSteps;
        EXPECT_EQ(steps[4]->other, minutesLeft == 90);
        EXPECT_EQ(steps[0]->other, minutesLeft == 30);
        Do("back; wait 0.5; back; wait 0.5");
    }
}

TEST_F(Summoner, AVideoThatOutlastedTheLineIsWatchedOnce) {
    Open();
    Do("press ButtonAd; press ButtonWatch; network off; wait 32; see Notice/str_UnknownLoginTracker");
    Do("press acceptButton; network good; wait 25");
    EXPECT_EQ(Draws(), 0);
    // The reward comes within five seconds, sooner than a whole advert takes, so the one already
    // watched counts.
    Do("press ButtonAd; press ButtonWatch; within 5 expect PopupGachaResult; back");
    EXPECT_EQ(Draws(), 5);
}

TEST_F(Summoner, MoreThanAThousandMonstersInADayAreReported) {
    for (const auto& [today, reported] : {std::pair{1000, 0}, {1001, 1001}}) {
        // Stores the count the day began with, so that exactly 1000 or 1001 draws appear to be
        // today's. Only the second is over the limit.
        SystemOption::SaveData("mon_gacha", Draws() - today);
        Summoning::ReportDrawsOfToday();
        Do("wait 2");
        EXPECT_EQ(ZO_PlayerData::GetStatistics("rich_ga") + ZO_PlayerData::GetStatistics("Le_GA"), reported);
    }
}

TEST_F(Summoner, EveryNameFitsItsCard) {
    for (const data_LanguageCodeInfo& language : Tables().languageCodeInfoList) {
        for (const auto& [category, drawn] : {std::pair{GachaCategory::Monster, ZO_Spin::DoSpinTestMonster(20000, 8)},
                                              {GachaCategory::Weapon, ZO_Spin::DoSpinTestWeapon(20000, 8)},
                                              {GachaCategory::Pet, ZO_Spin::DoSpinPet(2000)}}) {
            // The set leaves one card for each id, so thousands of draws shrink to about
            // everything that can come up.
            const std::set<int> ids(drawn.begin(), drawn.end());
            Localisation::SetLanguage(language.name);
            PopupGachaResult::Show({.gachaCategory = category, .resultList = {ids.begin(), ids.end()}});
            Do("wait 0.2; press ButtonShow; inspect; maybe scroll -400; inspect; maybe scroll start; inspect");
            Localisation::SetLanguage("English");  // the fight behind it has not been reloaded
            Do("back; wait 0.2");
        }
    }
}

// With eight tickets a day, nobody would see the larger sizes.
TEST_F(Summoner, WhoeverPaysForOneReadsWhatTenAndAHundredBring) {
    Give("MG", 8);
    Give("DA", 30);
    Do("console SetStageClear 2800");
    Open();
    // Eight tickets pay for no eleven, so the hint must name the larger sizes: 10 bring 11 and 100
    // bring 120.
    Do("press ButtonTicket; see Shop/str_GachaSize_1; see Shop/str_GachaMoreAtOnce 10 11 100 120; back");
    Do("press TabPet; press ButtonDia; see Shop/str_GachaSize_1; see Shop/str_GachaMoreAtOnce 10 11 100 120");
}

TEST_F(Summoner, PetsOpenAtStage2800) {
    Give("PG", 10);
    Do("console SetStageClear 2799");
    Open(GachaCategory::Pet);
    Do("press ButtonTicket; wait 3; absent PopupBulkGacha");
    // Changing the tab and coming back lets the page see the new stage; at 2799 the same button
    // opened nothing.
    Do("console SetStageClear 2800; press TabMonster; press TabPet; press ButtonTicket; press ButtonSummon");
    Do("expect PopupGachaResult; see Common/str_Confirm; inspect");
    EXPECT_FALSE(ZO_PlayerData::petDragonSkillInventory.skillData.empty());
}
