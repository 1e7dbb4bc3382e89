
/*
 * Plays through the event calendar: what is listed on which day, what it pays, and what is left
 * when the network fails or the title data is edited. Festival moves the clock by restarting the
 * game some time later, opens pages and holds the balances against the rewards on show.
 * EditedFestival swaps in a copy of the title data to be rewritten, and SharedGoal reads totals
 * from the service's database. The Festival tests count their dates from noon, Greenwich time, on
 * Monday, the first of June 2026.
 */
#include <fstream>
#include <set>

#include "Customer.h"
#include "RestFight.h"
#include "backend/BackendLine.h"
#include "backend/Staging.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "community/news/MegaPhonePanel.h"
#include "engine/data/WholeFile.h"
#include "engine/platform/DataFolder.h"
#include "engine/scene/World.h"
#include "engine/text/Essence.h"
#include "events/chat/ZO_ChatEvent.h"
#include "events/daily/EventThreeMeals.h"
#include "events/daily/StampCard.h"
#include "events/goals/ReachGoals.h"
#include "events/hub/EventEntries.h"
#include "events/notices/NoticeEvent.h"
#include "events/notices/UrlNotice.h"
#include "events/schedule/ZO_EventManager.h"
#include "events/trade/PopupEventShop.h"
#include "events/wheel/PickerWheel.h"
#include "foundation/app/GameController.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/missions/ZO_MissionController.h"
#include "program/InReach.h"
#include "records/tables/GameData.h"
#include "shop/passes/Zo_BattlePassManager.h"
#include "tests/TemporaryFolder.h"
#include "ui/ZO_DialogManager.h"
#include "ui/widgets/ResetTime.h"
#include "ui/widgets/RewardCell.h"

namespace {

// It begins on the first of June: a week into the drops, on the first of the seven event days.
struct Festival : Customer {
    using Type = data_EventInfo::Type;
    using Holdings = std::map<ItemType, double>;

    // The start may greet the player with dialogs, which would be in the way of the next steps.
    // Five years still fit an int: 5 * 365 * 86400 = 157,680,000 seconds.
    void DaysLater(int days) {
        Restart(days * 24 * 3600);
        CloseAll();
    }
    void CloseAll() {
        // The limit of five keeps a dialog that stays open from hanging the test.
        for (int i = 0; i < 5 && !ZO_DialogManager::Instance()->IsEmpty(); ++i) Do("back; wait 2");
    }
    void Open(Type type) {
        CanvasController::RaiseGameplayEvent(GameplayEventType::OpenPopupEvent, int(type));
        Do("expect PopupEvent; wait 0.5");
    }
    static bool HasDot(Type type) { return EventEntries::CanReceive(type) == true; }
    static int CountOf(Type type) { return ZO_EventManager::GetEventDataMainCount(type); }

    static Holdings Owned() {
        Holdings owned;
        // Types of category No are left out, so a reward of such a type, once added by AddShown,
        // is a key that no later Owned has.
        for (const data_ItemType& item : Tables().itemTypeList)
            if (item.category != data_ItemType::Category::No) owned[item.type] = Purse::Owned(item.type);
        return owned;
    }
    static void AddShown(Holdings& to) {
        std::vector<RewardCell*> cells;
        ZO_DialogManager::Instance()->GetDialog("PopupRewardItem")->CollectInChildren(cells);
        // Cells that are not active show nothing to the player and must not count; several cells
        // of one type add up in one entry.
        for (const RewardCell* cell : cells)
            if (cell->GetObject().IsActive()) to[cell->Reward().rewardType] += cell->Reward().amount;
    }
    // Takes the steps, and holds the dialog that they end in against the balances.
    void ExpectPaidAsShown(const std::string& steps, int wheelTickets = 0) {
        // The fight has to rest first, or its earnings would slip in between the two readings.
        // Expected is what was owned, less the wheel's tickets, plus what the dialog shows: a spin
        // for 5 tickets that wins 2 must leave 3 fewer.
        RestFight();
        Holdings expected = Owned();
        expected[ItemType::RouletteTicket] -= wheelTickets;
        Do(steps + "; within 20 expect PopupRewardItem; wait 2");
        AddShown(expected);
        EXPECT_EQ(Owned(), expected) << steps;
        Do("back; wait 1");
    }
};

}  // namespace

TEST_F(Festival, FourWeeksOfAFarYearBringEveryEventAndEveryPageOpens) {
    DaysLater(5 * 365);
    std::set<Type> met;
    for (int day = 0; day < 28; ++day) {
        SCOPED_TRACE(day);
        // Taken from the event data itself, so that the check at the end does not depend on this
        // type being among the listed entries.
        for (const ZO_ClientEventData& event : ZO_GameData::clientEventDataList)
            if (event.eventInfo->eventType == Type::EventOnePlusOne) met.insert(Type::EventOnePlusOne);
        for (const EventEntries::EventInfoData& entry : EventEntries::Listed()) {
            EXPECT_NE(EventEntries::SubtitleAlias(*entry.eventInfo), "str_endEvent");
            // insert answers false for a type that was met before, so a page is opened on the
            // first day it is listed and not again.
            if (!met.insert(entry.eventInfo->eventType).second) continue;
            Open(entry.eventInfo->eventType);
            Do("expect Page" + entry.eventInfo->goTemplate + "; inspect; back; wait 0.5");
        }
        EXPECT_NE(ZO_EventManager::GetRecentEvent(), "AttendPassEvent");
        for (const Type calendar : {Type::Day30, Type::Day7, Type::Event7}) {
            // Read before Attend, which uses the dot up: the first call must give a stamp exactly
            // where there was a dot, and the second none.
            const bool hasDot = HasDot(calendar);
            EXPECT_EQ(StampCard::Attend(calendar).has_value(), hasDot);
            EXPECT_FALSE(StampCard::Attend(calendar));
        }
        DaysLater(1);
    }
    for (const data_EventInfo& event : Tables().eventInfoList)
        EXPECT_TRUE(met.contains(event.eventType)) << NameOf(event.eventType) << " never ran";
    EXPECT_TRUE(FindFirst(ZO_PlayerData::monsterInventory.monsters, &ZO_MonsterData::id, 5012)) << "the week's friend";
    EXPECT_EQ(ZO_PlayerData::attendationData.mainAttendCount, 28);
    // The card has 28 places, so after 28 stamps it is empty again and, on the 29th day, waits for
    // its first. The card of seven days is full and does not start over.
    EXPECT_EQ(StampCard::Of(Type::Day30).stamps, 0);
    EXPECT_TRUE(HasDot(Type::Day30));
    EXPECT_FALSE(HasDot(Type::Day7));
}

TEST_F(Festival, EveryDotOfFourWeeksLeadsToAPayment) {
    const std::map<Type, std::string> takes = {
        {Type::Day30, "press day1"},
        {Type::Day7, "press day1"},
        {Type::Event7, "press day1"},
        {Type::EventHunter, "press ButtonReceiveAll"},
        {Type::ReachEvent1, "press ButtonReceiveAll"},
        {Type::AttendPassEvent, "press ButtonReceiveAll"},
        {Type::EventRoulette, "press ButtonSpin5; wait 5"},
        {Type::ThreeMeals, "press ButtonMeal"},
        {Type::Exchange, "press ButtonExchange; press ButtonAccept"},
        {Type::DropEvent, "press ButtonTrade[6]; press ButtonAccept"},
    };
    // A reward may be a monster, which shows in no balance, so the number of monsters is compared
    // as well.
    const auto goods = [] { return std::pair(Owned(), ZO_PlayerData::monsterInventory.monsters.size()); };
    std::set<Type> paid;
    Do("console ChangeExp 9000");
    for (int day = 0; day < 28; ++day) {
        // Feeds the pages that want something in return. An exchange takes 10 eggs, for instance,
        // and 4 a day make 12 by the third day.
        Do("console AddMoney RT 2; console AddMoney MEM 4; maybe console AddMoney DI 4; wait 1");
        for (const EventEntries::EventInfoData& entry : EventEntries::Listed()) {
            const Type type = entry.eventInfo->eventType;
            if (!HasDot(type)) continue;
            SCOPED_TRACE(Format("{0} on day {1}", NameOf(type), day));
            // A dot without steps in takes ends the test, so a new event that shows dots needs a
            // row there.
            ASSERT_TRUE(takes.contains(type)) << "how is it taken?";
            const auto before = goods();
            Open(type);
            Do("check; " + takes.at(type) + "; wait 2; check");
            EXPECT_NE(goods(), before);
            paid.insert(type);
            CloseAll();
        }
        DaysLater(1);
    }
    // Nothing but keys of takes gets into paid, so equal sizes mean that each row has paid at
    // least once.
    EXPECT_EQ(paid.size(), takes.size());
}

TEST_F(Festival, WhoComesBackFindsTheMealAndThePhraseOfNow) {
    const data_EventInfo& bonus = *data_EventInfo::FindByEventType(Type::BuffEvent_PotenStone);
    EXPECT_EQ(EventEntries::SubtitleAlias(bonus), "Event/str_Running");
    // A table is set from 12 to 14 o'clock and again from 18. From noon, 9000 seconds lead to
    // 14:30, the next 9000 to 17:00, and 4000 more to 18:06, where the meal is back.
    Do("leave 9000; wait 3; absent meal");  // half past two
    EXPECT_EQ(EventEntries::SubtitleAlias(bonus), "Event/str_AtMeals");
    CloseAll();
    Do("leave 9000; wait 5");
    CloseAll();
    Do("leave 4000; wait 5");  // past six
    CloseAll();
    Do("expect meal");

    const std::string news = ToJson(ZO_GameData::titleNewsDataList);
    // Half a day from shortly after six in the evening crosses midnight, so the player returns on
    // a day with another phrase.
    Do("wait 60; unseen News/str_PhraseOfTheDay; leave 43200; wait 5");
    EXPECT_NE(ToJson(ZO_GameData::titleNewsDataList), news);
    CloseAll();
    Do("within 10 see News/str_PhraseOfTheDay");
}

TEST_F(Festival, ThePhraseOfTheDayIsAskedForAgainWhereTheLineLosesIt) {
    const std::string news = ToJson(ZO_GameData::titleNewsDataList);
    // Cuts the save time down to whole days. The loop below stops at the first frame in which the
    // contents bear today's date, so that the line fails after them but before the news.
    const auto dayOfContents = [] { return SystemOption::GetSaveTime("GameContents") / kTicksPerDay; };
    Do("leave 43200");
    while (dayOfContents() != ServerClock::Now() / kTicksPerDay) game.Frame();
    Do("network off; wait 12; network good; wait 60");
    EXPECT_NE(ToJson(ZO_GameData::titleNewsDataList), news);
}

TEST_F(Festival, ATravellerReadsWhenTheTableIsSetThere) {
    // EST5 is five hours behind Greenwich: 9 to 11 and 12 to 14 o'clock read 4:00–6:00 and
    // 7:00–9:00, and the table at 18:00 is announced for 13:00.
    setenv("TZ", "EST5", 1);
    Do("press meal; wait 0.5; see 4:00–6:00; see 7:00–9:00; press ButtonMeal; see Notice/str_GetThreeMeal 7 9");
    Do("see Event/str_NextMeal 13 00");
    CloseAll();
    Open(Type::BuffEvent_PotenStone);
    Do("see 4:00–6:00, 7:00–9:00");
    // The environment belongs to the whole process; a zone left behind would shift the hours in
    // later tests.
    unsetenv("TZ");
}

TEST_F(Festival, InIndiaTheTableIsSetOnTime) {
    setenv("TZ", "IST-5:30", 1);
    // Noon in Greenwich is 17:30 in India. If just these 5 of the 5.5 hours counted, six o'clock
    // would come at 13:00 Greenwich time and not at 12:30, too late for the 1900 seconds (31:40
    // minutes) below.
    ZO_PlayerData::gamePlayData.tOffset = 5;
    GameController::Instance().ChekcGameEvent();  // soon after half past five there
    Do("wait 2; absent meal; wait 1900; expect meal");
    unsetenv("TZ");
}

TEST_F(Festival, AnAmericanReadsTheHourAtWhichADayOrAnEventEndsThere) {
    setenv("TZ", "EST5", 1);
    DaysLater(5);
    Open(Type::DropEvent);
    // It is noon on the sixth, and the drops end at the midnight after the seventh: a day and not
    // quite twelve hours, hence 1 and 11. Rewards can be had for three days more, so for five in
    // all, the sixth to the tenth.
    Do("see Popup/str_LeftTime 1 11; see Notice/str_RewardEventTime 5");
    DaysLater(1);
    Open(Type::DropEvent);
    Do("see Event/str_LastDay 19:00; see Notice/str_RewardEventTime 4");
    DaysLater(2);
    Open(Type::DropEvent);
    // On the ninth the event is over, and the time left runs to the end of the three days of
    // grace, the midnight after the tenth: once more 1 and 11.
    Do("see str_endEvent; see Popup/str_LeftTime 1 11");
    DaysLater(1);
    Open(Type::DropEvent);
    Do("see Event/str_LastRewardDay 19:00");
    CloseAll();
    // With today's stamp taken, the page has to name the hour of the next one: midnight in
    // Greenwich, 19:00 here.
    StampCard::Attend(Type::Day30);
    Open(Type::Day30);
    Do("see Event/str_LaterToday 19:00");
    unsetenv("TZ");
}

// From midnight to midnight in Greenwich: Friday evening to Sunday evening in New York, and till Monday in Berlin.
TEST_F(Festival, ABonusIsAnnouncedForTheDaysOnWhichItActs) {
    // A TZ string counts the hours behind Greenwich, so its sign is the opposite of hoursAhead:
    // EDT4 goes with -4 and CEST-2 with 2.
    for (const auto& [zone, hoursAhead] : {std::pair("EDT4", -4), std::pair("CEST-2", 2)}) {
        SCOPED_TRACE(zone);
        setenv("TZ", zone, 1);
        ZO_PlayerData::gamePlayData.tOffset = hoursAhead;
        Open(Type::BuffEvent_PotenStone);
        // Month and day, twice: 6 June to 7 June, the same in both zones.
        Do("see Common/str_Period 6 6 6 7");
        CloseAll();
    }
    unsetenv("TZ");
}

TEST_F(Festival, ACalendarThatCouldNotBeReadAtMidnightIsReadLater) {
    // 20 days, 11 hours and 59 minutes after noon on the first is 23:59 on 21 June. The line is
    // dead as the day turns; 14 days left belong to the run that begins then, so the calendar must
    // have been read afterwards.
    Restart(20 * 24 * 3600 + 11 * 3600 + 59 * 60);
    Network().reachable = false;
    game.Advance(50);
    Network().reachable = true;
    game.Advance(200);
    EXPECT_EQ(ZO_EventManager::DaysLeft(*FindFirst(ZO_GameData::GameContents.eventListData, &ZO_EventData::eventId,
                                                   std::string("DropEvent"))),
              14);
}

TEST(CommonGoal, TwoPlayersOfOneServiceSeeOneTotal) {
    const TemporaryFolder folder;
    // Each call is a whole game on the same services folder, gone when the lambda returns. It
    // answers the total found at the start and the one left at the end; Hazel must find what Rowan
    // left.
    const auto play = [&](const std::string& name, int eggs) {
        Game game({.services = folder.path, .seed = uint64_t(eggs), .date = "2026-06-09T12:00:00Z"});
        EXPECT_TRUE(PlayScript("newcomer " + name + "; wait 8").Run(game));
        const int found = ReachGoals::CountOf(EventSub::All);
        EXPECT_TRUE(PlayScript(Format("console AddMoney MEM {0}; wait 1", eggs)).Run(game));
        // The eggs have to reach the service before the game ends with this lambda, so they are
        // sent now and get two seconds to arrive.
        ZO_EventManager::FlushDataForce();
        game.Advance(2);
        EXPECT_GE(ReachGoals::CountOf(EventSub::All), found + eggs);
        return std::pair(found, ReachGoals::CountOf(EventSub::All));
    };
    const int leftByRowan = play("Rowan", 40).second;
    EXPECT_EQ(play("Hazel", 25).first, leftByRowan);
}

TEST_F(Festival, TheStampsGreetUntilTheDaysIsTakenAndPayOnce) {
    Restart(24 * 3600);
    Do("back; expect PageEventAttendation30; back; wait 2");
    Restart();
    Do("expect PageEventAttendation30");
    // The place that is tapped need not be the one whose turn it is: day5 takes the first stamp,
    // and the card reads 1 / 28 afterwards.
    ExpectPaidAsShown("press day5");
    Restart();
    Do("absent PopupEvent");
    Open(Type::Day30);
    Do("press day2; wait 2; absent PopupRewardItem; see 1 / 28");
}

TEST_F(Festival, TheCalendarOpensFromTheFirstMomentOfAStart) {
    Do("restart 60; within 30 press attendPass; expect PageAttendPass");
}

TEST_F(Festival, MissionsPayDoubleOnAWeekendFromTheFirstMomentOfAStart) {
    // Twelve days after Monday, 1 June, comes Saturday, 13 June.
    constexpr int kTwelveDays = 12 * 24 * 3600;
    Do("wait 2; restart " + std::to_string(kTwelveDays) + "; within 30 press Mission; expect PopupMissionList");
    EXPECT_EQ(ZO_MissionController::Multiple(*data_MissionInfo::Find(data_MissionInfo::Type::Daliy_HunterEnchant)), 2);
}

TEST_F(Festival, TheRewardOfEachGiftLeadsOnToTheNext) {
    std::vector<Type> gifts;
    Open(Type::Day30);
    Do("press day1; expect PopupRewardItem; wait 1");
    // Ends when no gift waits or just the meal is left. It moves on because a collected gift loses
    // its dot, which the last line of the body checks.
    for (Type next; (next = EventEntries::FindGift()) != Type::None && next != Type::ThreeMeals;) {
        gifts.push_back(next);
        // absent stands before expect because the old reward dialog would otherwise be taken for
        // the next one.
        Do("press secondButton; absent PopupRewardItem; expect PopupRewardItem; wait 1");
        EXPECT_FALSE(HasDot(next));
    }
    // The extra parentheses keep the commas of the list from splitting the macro's arguments.
    EXPECT_EQ(gifts, (std::vector{Type::Day7, Type::Event7, Type::AttendPassEvent}));
    Do("press confirmButton; wait 1; expect PageAttendPass");
}

TEST_F(Festival, EnterLeadsFromGiftToGiftHoweverFastItIsHit) {
    Open(Type::Day30);
    // A hundred strokes are far more than there are gifts, so the chain has to come to an end and
    // close its last dialog.
    Do("press day1; expect PopupRewardItem; repeat 100 key enter; absent PopupRewardItem");
    EXPECT_EQ(EventEntries::FindGift(), Type::None);
}

TEST_F(Festival, ADaysGiftsTakeATapEachWhereverTheyWait) {
    Do("console SetStageClear 700; console GenMail 501 300 Mail/str_Gift; wait 1");
    Restart(24 * 3600);
    RestFight();
    ZO_MissionController::AddMission(data_MissionInfo::Type::Daliy_HunterEnchant, 30);
    const data_ShopProductInfo* lunch = EventThreeMeals::FindWaitingMeal();
    ASSERT_TRUE(lunch);
    // Collected before the balances are read, so that the offline reward does not count among the
    // gifts of the chain.
    Do("press PopupOfflineReward/button; wait 2");
    Holdings expected = Owned();
    // Lunch ends the chain without a dialog that the loop adds up, so its reward is put into the
    // sum here, while the meal is still waiting.
    expected[lunch->rewardType] += lunch->amount;

    int gifts = 1;
    // The count starts at 1 for the stamp taken here and grows with each press of secondButton, so
    // eight gifts are seven presses. The chain is over when that button is out of reach.
    for (Do("press day1; expect PopupRewardItem; wait 0.5"); FindInReach("secondButton"); ++gifts) {
        AddShown(expected);
        Do("press secondButton; absent PopupRewardItem; wait 3");
    }
    EXPECT_EQ(gifts, 8);  // the stamps of three cards, the calendar, mail, missions, passes, and lunch at the end
    Do("see Event/str_ThreeMeals_Done; back; wait 2; absent PopupEvent");
    // A dialog can show a monster, but Owned has no such balance, so the entry must go before the
    // two are compared.
    expected.erase(ItemType::Monster);
    EXPECT_EQ(Owned(), expected);
    EXPECT_EQ(EventEntries::FindGift(), Type::None);
    EXPECT_TRUE(ZO_PlayerData::mailBox.mailList.empty());
    EXPECT_FALSE(ZO_MissionController::CanReceiveAnything(ZO_PlayerData::missionData));
    EXPECT_FALSE(Zo_BattlePassManager::CanClaimAny(ZO_PlayerData::battlePassData));
    Do("console GenMail 501 300 Mail/str_Gift; press MailBox; press ReadAll; see Event/str_ToTheFight; wait 1");
    Do("press secondButton; wait 1; absent PopupMailList");
}

TEST_F(Festival, ARewardThatClosesByItselfLeavesTheNextGiftAtHand) {
    Open(Type::Day30);
    // Nobody taps here: the dialog goes within 8 seconds, and the page of the next gift must be
    // open behind it, just as after confirmButton below.
    Do("press day1; expect PopupRewardItem; within 8 absent PopupRewardItem; expect PageEventAttendation7");
    Do("press day1; expect PopupRewardItem; wait 1; press confirmButton; wait 1; expect PageEventAttendation7");
}

TEST_F(Festival, WhoMissesTheGapBetweenTwoRunsStillBeginsAnew) {
    Do("console AddMoney DI 40");
    DaysLater(8);  // all three run
    ASSERT_TRUE(StampCard::Attend(Type::Event7));
    for (int run = 0; run < 2; ++run) {
        Do("console AddMoney MEM 35; wait 2");
        EXPECT_NEAR(ZO_PlayerData::GetStatistics(ZO_PlayerData::GetStatisticsKey_Event01_Mine()),
                    CountOf(Type::ReachEvent1), 2);  // the fight may just have dropped one more
        Open(Type::ReachEvent1);
        ExpectPaidAsShown("press ButtonReceiveAll");
        EXPECT_FALSE(HasDot(Type::ReachEvent1));
        // 28 days on, the calendar stands at the same point of the next run, so the game has not
        // been started in the pause and could not clear its counts there. They must still begin
        // near 0 and not at the 40 drops and 35 eggs of the last run.
        DaysLater(28);
        EXPECT_LT(CountOf(Type::DropEvent), 5);  // the fight has been going for some seconds
        EXPECT_LT(CountOf(Type::ReachEvent1), 5);
        EXPECT_EQ(CountOf(Type::Event7), 0);
    }
}

TEST_F(Festival, TheLastingEventsOutliveTheMidnightAtWhichOthersTurn) {
    // This is 23:57 on 21 June. 80 steps of 3 seconds make four minutes, so the checks begin
    // before midnight and go on past it.
    Restart(20 * 24 * 3600 + 11 * 3600 + 57 * 60);
    for (int i = 0; i < 80; ++i) {
        game.Advance(3);
        ASSERT_TRUE(ZO_GameData::IsInEventByType(Type::EventShop)) << ToIsoText(ServerClock::Now());
    }
    EXPECT_EQ(ZO_EventManager::DaysLeft(*ZO_EventManager::FindZoEventInfo("DropEvent")), 14);
}

TEST_F(Festival, WhatIsSoldForGoodTellsNoEnd) {
    // Looks the banner up at each call, because the page and then the shop are on screen.
    const auto tellsEnd = [] { return World::FindComponent<EventBanner>()->_note->IsActive(); };
    Open(Type::EventShop);
    EXPECT_FALSE(tellsEnd());
    Do("press ButtonGo; expect PopupEventShop; wait 0.5");
    EXPECT_FALSE(tellsEnd());
}

TEST_F(Festival, WavesCountDropsAndEggsCountForAll) {
    ZO_GameData::GameContents.eventDropRate = 1;
    game.Advance(90);
    EXPECT_GT(CountOf(Type::DropEvent), 0);

    DaysLater(8);
    const int total = ReachGoals::CountOf(EventSub::All);
    const int before = CountOf(Type::ReachEvent1);
    // Counts finds and not calls, as a call may find nothing. No frame runs between the readings,
    // so the player's own count rises by exactly 7; the common total, read after a restart, may
    // have risen by more.
    for (int found = 0; found < 7;) found += ZO_GamePlay::RequestRewardMonsterEggMystery();
    EXPECT_EQ(CountOf(Type::ReachEvent1), before + 7);
    ZO_EventManager::FlushDataForce();
    EXPECT_FALSE(CanvasController::IsCovered());
    Restart();
    EXPECT_GE(ReachGoals::CountOf(EventSub::All), total + 7);
}

TEST_F(Festival, TheFirstStageOfAStartHasDropsToo) {
    Do("wait 2; restart; within 30 expect BattleHUD");
    // The loop below plays no further than the end of this stage, so drops from a later one cannot
    // pass the test.
    ZO_GameData::GameContents.eventDropRate = 1;
    const int before = CountOf(Type::DropEvent);
    while (!ZO_GamePlay::stageCompleted) game.Frame();
    EXPECT_GT(CountOf(Type::DropEvent), before);
}

// Somebody plays while an operator edits the title data.
struct EditedFestival : Festival {
    const TemporaryFolder title;

    EditedFestival() {
        // Tests rewrite a copy and leave the real title data alone. The game is already running by
        // now, which is why each of them restarts it to begin from the copy.
        std::filesystem::copy(DataFolder() + "/titledata", title.path);
        game.UseTitleData(title.path);
    }
    // Replaces the whole file. The stream is a temporary, closed at the end of the statement, so
    // the text is complete before the game can read it.
    void Write(const std::string& contents) const { std::ofstream(title / "GameContents.json") << contents; }
};

TEST_F(EditedFestival, WhatBeginsDuringPlayCountsAtOnce) {
    Restart();
    ZO_GameContents next = ZO_GameData::GameContents;
    next.eventDropRate = 1;
    // To the game this is an event that did not exist when it started. The admin call makes it
    // read the contents during play, without a restart.
    FindFirst(next.eventListData, &ZO_EventData::eventId, std::string("DropEvent"))->eventId = "Anniversary";
    Write(ToJson(next));
    GameController::Instance().AdminCall(GameController::AdminType::GAMECONTENT, 0);
    game.Advance(100);
    EXPECT_GT(ZO_EventManager::GetEventDataMainCount("Anniversary"), 0);
}

TEST_F(EditedFestival, AHarvestUnderANameOfItsOwnSellsToo) {
    // The products name their event by its id, so both files have to change together, or the
    // harvest would have nothing to sell.
    for (const char* file : {"GameContents.json", "EventProduct.json"}) {
        std::string text = *ReadWholeFile(title / file);
        const std::string name = R"("eventId": "DropEvent")";
        // The new text does not contain the old name, so searching on from the same place finds
        // the next one and the loop ends.
        for (size_t at = 0; (at = text.find(name, at)) != text.npos;)
            text.replace(at, name.size(), R"("eventId": "Anniversary")");
        std::ofstream(title / file) << text;
    }
    Restart();
    Do("console AddMoney DI 3; wait 1");
    Open(Type::DropEvent);
    Do("press ButtonTrade[6]; press ButtonAccept; see Notice/str_EventThanksReward");
}

TEST_F(EditedFestival, TheNextRunOfAnEventBeginsAnewWhileTheLastIsInItsDaysOfGrace) {
    const auto row = [](const char* start, const char* end) {
        return Format(R"({{"eventType":"DropEvent","eventId":"DropEvent","sDate":"{0}","eDate":"{1}","deleteDay":3}})",
                      start, end);
    };
    // The last run ends on the day on which the next begins, and its three days of grace overlap
    // with it. Both bear one id, so the 40 drops of the last could be mistaken for drops of the
    // next. A drop rate of 0 keeps the fight from adding to the exact counts.
    const std::string last = row("2026-05-20", "2026-06-02"), next = row("2026-06-02", "2026-06-09");
    Write(R"({"eventDropRate":0,"eventListData":[)" + last + "]}");
    Restart();
    Do("console AddMoney DI 40; wait 1");
    Write(R"({"eventDropRate":0,"eventListData":[)" + next + "," + last + "]}");
    DaysLater(1);
    EXPECT_EQ(CountOf(Type::DropEvent), 0);
    Do("console AddMoney DI 5; wait 1");
    DaysLater(1);
    EXPECT_EQ(CountOf(Type::DropEvent), 5);
}

TEST_F(EditedFestival, AnEventWhoseFactorWasForgottenTakesNothingAway) {
    std::string rows;
    for (const char* type : {"MissionEvent", "BuffEvent_GD", "BuffEvent_Attack"})
        rows += Format(
            R"({{"eventType":"{0}","eventId":"{0}","sDate":"2026-05-01T00:00:00Z","eDate":"2026-07-01T00:00:00Z"}},)",
            type);
    // Each row ends in a comma, and JSON allows none after the last.
    rows.pop_back();
    Write(R"({"eventListData":[)" + rows + "]}");
    Restart();
    game.Advance(5);
    // The rows have no factor. Taken as 0 it would wipe out the mission rewards, the gold and the
    // attack, so a missing one must act as 1 for missions and stay above 0 for the others.
    EXPECT_EQ(ZO_MissionController::Multiple(*data_MissionInfo::Find(data_MissionInfo::Type::Daliy_HunterEnchant)), 1);
    EXPECT_GT(ZO_BuffManager::specMoney.total_mul_Gold, 0);
    EXPECT_GT(ZO_BuffManager::specMonsterBattle.event_AttackPower, 0);
}

TEST_F(Festival, EventsAndTheirGoalsAreKnownSoonThoughTheLineWakesUpLaterThanTheGame) {
    DaysLater(6);
    int yesterday = ReachGoals::CountOf(EventSub::All);
    EXPECT_EQ(yesterday, 0);  // the event begins tomorrow
    for (int day = 0; day < 3; ++day) {
        Do("network off; leave 86400; wait 20; network good; wait 50");
        // exchange hands back the total of the day before and stores today's for the next round.
        // The first round compares with 0.
        EXPECT_GT(ReachGoals::CountOf(EventSub::All), std::exchange(yesterday, ReachGoals::CountOf(EventSub::All)));
    }
}

// Eggs that are found for everybody's goal.
struct SharedGoal : Festival {
    SharedGoal() {
        DaysLater(8);
        game.restsFight = true;  // it finds eggs, too
    }
    int64_t Total() {
        BackendServer service = OpenOwnService();
        // Asks the service's database and not the game, and adds up the rows of this board, so
        // eggs that were handed in twice would show.
        auto rows = service.db.Ask("SELECT SUM(value) FROM score JOIN board ON number = board WHERE name = ?",
                                   ZO_PlayerData::GetStatisticsKey_Event01_Global());
        return rows.Next() ? rows.Int(0) : 0;
    }
    static void FindSeven() {
        for (int found = 0; found < 7;) found += ZO_GamePlay::RequestRewardMonsterEggMystery();
    }
};

TEST_F(SharedGoal, CountsEggsOnceThoughTheAnswerIsLost) {
    // Two ways on after the loss: the same game gets its line back, or it starts again and has to
    // remember what is still unconfirmed.
    for (const char* end : {"wait 30; network good; press MailBox; wait 2; back", "restart"}) {
        const int64_t before = Total();
        FindSeven();
        Do("network slow");
        ZO_EventManager::FlushDataForce();
        // The slow line gives the first request time to arrive, and the cut then takes its answer.
        // The game cannot know that the eggs were counted, and the second flush must not make 14
        // of 7.
        Do("wait 4; network off; wait 1");
        ZO_EventManager::FlushDataForce();
        Do(end);
        Do("within 20 expect BattleHUD; wait 8");
        ZO_EventManager::FlushDataForce();
        Do("wait 2");
        EXPECT_EQ(Total(), before + 7) << end;
    }
}

// It is handed in at the next start, and the statistics are read anew while the eggs are on their way.
TEST_F(SharedGoal, CountsEggsOnceThoughABossScoreIsStillOwed) {
    const int64_t before = Total();
    // Without a line both the eggs and the boss score stay owed, so the next start has to hand
    // them in together.
    Network().reachable = false;
    FindSeven();
    ZO_PlayerData::UpdateWorldBossRecord(77, "world_boss_elite", {});
    Do("wait 3");
    Network().reachable = true;
    game.Restart();
    Do("network slow; repeat 25 maybe press acceptButton; within 200 expect BattleHUD; wait 200; network good");
    ZO_EventManager::FlushDataForce();
    Do("wait 20");
    EXPECT_EQ(Total(), before + 7);
}

TEST_F(Festival, ARefusedStepIsNeverPaidAndTheFinalRewardIsPaidAlone) {
    DaysLater(8);
    const double diamonds = Money("DA");
    // A step that the service does not know: it must be refused, and the 300 diamonds must not
    // show up in the balance, not even for a while after.
    ReachGoals::RequestEvent({{.productId = "of_the_last_run", .rewardType = "DA", .amount = 300}},
                             [](bool paid) { EXPECT_FALSE(paid); });
    Do("wait 2");
    CloseAll();
    Give("MG", 1);
    EXPECT_EQ(Money("DA"), diamonds);

    Do("console AddMoney MEM 250; wait 2");
    ReachGoals::Steps steps = ReachGoals::OpenSteps();
    ASSERT_EQ(steps.front().achieveType, EventSub::Final);
    // The final step stands in front. The others are requested without it, so that it alone is
    // left for the page to pay.
    steps.erase(steps.begin());
    ReachGoals::RequestEvent(steps, [](bool paid) { EXPECT_TRUE(paid); });
    Do("wait 2");
    Open(Type::ReachEvent1);
    ExpectPaidAsShown("press ButtonReceiveAll");
    EXPECT_EQ(Money("MEG"), 1);
}

TEST_F(Festival, AStepWhoseRewardIsMisspeltOrMissingWaitsUntilItIsMended) {
    DaysLater(8);
    Do("console AddMoney MEM 12; wait 1");
    ReachGoals::Step& step = ZO_GameData::EventProduct.achieveProductItemList.front();
    // A copy to restore from, since step refers to the shared product list. A reward type that
    // does not exist and an amount of 0 each take one step off the open ones, and mending it
    // brings the step back.
    const ReachGoals::Step meant = step;
    const size_t open = ReachGoals::OpenSteps().size();
    step.rewardType = "GCC";
    EXPECT_EQ(ReachGoals::OpenSteps().size(), open - 1);
    step = meant;
    step.amount = 0;
    EXPECT_EQ(ReachGoals::OpenSteps().size(), open - 1);
    step = meant;
    EXPECT_EQ(ReachGoals::OpenSteps().size(), open);
}

TEST_F(Festival, TheWheelStopsOnAPrizeThatItPaysAndPaysOnlyForTickets) {
    Do("console AddMoney RT 30; wait 1");
    Open(Type::EventRoulette);
    const Roulette::Rows pieces = Roulette::PiecesOfToday();
    const Holdings before = Owned();
    ExpectPaidAsShown("press ButtonSpin5", 5);
    // The balance of the prize under the pointer must have grown, so the wheel cannot stop on one
    // thing and pay another.
    const ItemType pointedAt = pieces[World::FindComponent<PickerWheel>()->PlaceUnderPointer()]->rewardType;
    EXPECT_GT(Owned()[pointedAt], before.at(pointedAt));
    // Leaving ends the spin.
    ExpectPaidAsShown("press ButtonSpin11; wait 1; scroll start eventInfoList; press Day30", 10);

    Do("scroll to EventRoulette; press EventRoulette");
    const double tickets = Roulette::Tickets();
    Network().reachable = false;
    Do("press ButtonSpin5; wait 1");
    EXPECT_FALSE(World::FindComponent<PickerWheel>()->IsSpinning()) << "towards a prize that nobody would get";
    Do("wait 6; absent PopupRewardItem");
    // No spin may take tickets without an answer from the service.
    EXPECT_GE(Roulette::Tickets(), tickets);
    Network().reachable = true;
    Restart();
    // The prizes belong to the day, so a restart on the same day must not deal new ones.
    EXPECT_EQ(Roulette::PiecesOfToday(), pieces);
}

TEST_F(Festival, TheLadderPaysEveryRungThatIsReached) {
    Do("console ChangeExp 9000; wait 3");
    Open(Type::EventHunter);
    ExpectPaidAsShown("press ButtonReceiveAll");
    EXPECT_GT(ZO_PlayerData::gamePlayData.newbieGrade, 1);
    Restart();
    EXPECT_FALSE(HasDot(Type::EventHunter));
}

TEST_F(Festival, TradesWantAWholePriceAndARefusalGivesItBack) {
    // Empties the purse first, so that the 9 below are one short of the price of 10, and one more
    // egg lights the dot.
    ZO_PlayerData::SpendMoney("MEM", ZO_PlayerData::GetMoney("MEM"));
    ZO_PlayerData::AddMoney("MEM", 9);
    EXPECT_FALSE(HasDot(Type::Exchange));
    EXPECT_EQ(EventEntries::Subtitle(*data_EventInfo::FindByEventType(Type::Exchange)), "Eggs: 9 of 10");
    ZO_PlayerData::AddMoney("MEM", 1);
    EXPECT_TRUE(HasDot(Type::Exchange));

    Do("console AddMoney DI 65");
    // The service does not know this product and refuses the trade, so the 65 drops have to come
    // back. ButtonTrade counts from 1, and its first button belongs to entry 0 of the list.
    ZO_GameData::EventProduct.eventProductList[0].productId = "of_the_last_run";
    Open(Type::DropEvent);
    Do("press ButtonTrade[1]; press ButtonAccept; see Notice/str_PurchaseItemFail");
    EXPECT_GE(CountOf(Type::DropEvent), 65);
    EXPECT_FALSE(CanvasController::IsCovered());
}

TEST_F(Festival, NoFreshStockIsPromisedWhereNoneComesBeforeTheFindsAreLost) {
    Do("console AddMoney DI 400");
    Open(Type::DropEvent);
    Do("press ButtonTrade[4]; press ButtonAccept; see Notice/str_EventThanksReward; press acceptButton");
    // The second tap finds the row sold out. The notice about the limit must not appear, since no
    // new stock comes while the drops still count.
    Do("press ButtonTrade[4]; see Shop/str_SoldOut; within 0.1 unseen Notice/str_NotBuyLimitQuantity");
}

TEST_F(Festival, AnExchangeGivesItsEggsBackOnlyWhenTheServerHasNotPaid) {
    BackendServer service = OpenOwnService();
    const auto exchangeAll = [&] {
        ZO_PlayerData::AddMoney("MEM", 1000);
        Open(Type::Exchange);
        Do("press ButtonExchange; press ButtonAccept");
    };
    // The service keeps a row for each call it has carried out, so the test can tell that it has
    // paid before the game hears of it.
    const auto isCarriedOut = [&] {
        return service.db.Ask("SELECT 1 FROM answered WHERE function = 'PurchaseProduct_Item'").Next();
    };

    // The first answer is lost, and the second is garbled.
    const double coins = Money("GC");
    Network().delay = 2;
    exchangeAll();
    Network().loss = 1;  // the login check is on its way already
    // At most 600 seconds of play; Repeat sends the waiting call again without a long pause.
    for (int second = 0; second < 600 && !isCarriedOut(); ++second) {
        game.Advance(1);
        BackendLine::Repeat();
    }
    // Spoils the stored reply, so the repeated call gets an answer that cannot be used. The
    // service has paid nonetheless, so the coins must come and the eggs must stay spent.
    service.db.Run("UPDATE answered SET reply = '[7]'");
    Network() = {};
    Do("wait 90");
    EXPECT_GT(Money("GC"), coins);
    EXPECT_LT(ZO_PlayerData::GetMoney("MEM"), 1000);

    CloseAll();
    auto& sold = const_cast<data_ShopProductInfo&>(*data_ShopProductInfo::FindByProductId("item_ex_01"));
    // The game and its service share this table in one process, so clearing the category makes the
    // service refuse. It has to be put back below, or later tests would meet it.
    const auto category = std::exchange(sold.category, data_ShopProductInfo::Category::None);  // the server refuses
    exchangeAll();
    Do("see Notice/str_PurchaseItemFail");
    sold.category = category;
    EXPECT_GE(ZO_PlayerData::GetMoney("MEM"), 1000);
}

TEST_F(Festival, WhatIsAskedForAgainBeforeItsAnswerIsGivenOnceAndNobodyHearsOtherwise) {
    const std::string hub = "press RewardEventIcon; wait 0.5; scroll to ";
    // The cases run in one game and build on each other: the first opens the chat, the second
    // types into it, and the third closes it. Their order matters.
    const struct {
        std::string way, ask, function;
        ItemType item;
        double amount;
    } cases[] = {
        {"press Chat; press ChatInput", "type Up before the boars; key enter", "RequestEvent_Item", ItemType::Diamond,
         30},
        {"press ChatInput", "type WILDPACT; key enter", "Redeem", ItemType::Diamond, 500},
        {"press CloseChat; press meal", "press ButtonMeal", "ThreeMeal_ForKor", ItemType::Diamond, 50},
        {hub + "Exchange; press Exchange", "press ButtonExchange; press ButtonAccept", "PurchaseProduct_Item",
         ItemType::GemCoin, 400},
        {hub + "DropEvent; press DropEvent", "press ButtonTrade[6]; press ButtonAccept", "EventProduct_Item",
         ItemType::GemCoin, 500},
    };
    BackendServer service = OpenOwnService();
    Do("console AddMoney MEM 40; console AddMoney DI 30; wait 1");
    for (const auto& [way, ask, function, item, amount] : cases) {
        SCOPED_TRACE(ask);
        const double before = Purse::Owned(item);
        Do(way + "; network slow; " + ask);
        const auto isCarriedOut = [&] {
            return service.db.Ask("SELECT 1 FROM answered WHERE function LIKE ?", "%" + function + "%").Next();
        };
        // Waits up to 20 seconds for the service to carry out the call. The line is cut right
        // after that, so the player asks again for something already granted.
        for (int i = 0; i < 200 && !isCarriedOut(); ++i) game.Advance(0.1);
        Do("network off; wait 9; network good; " + ask + "; wait 30");
        EXPECT_EQ(Purse::Owned(item), before + amount);
        // Each of these notices would tell the player that they got nothing, although the reward
        // is theirs.
        for (const char* lie : {"ChatCareWrong", "InvalidCouponCode", "PurchaseItemFail"})
            Do(std::string("unseen Notice/str_") + lie);
        CloseAll();
    }
}

TEST_F(Festival, AMealIsServedThoughItsCallWaitsUntilItIsOver) {
    // 6800 seconds after noon it is 13:53:20, and lunch ends at 14:00. The 600 seconds without a
    // line carry the waiting call past that hour.
    Restart(6800);
    CloseAll();
    Do("console SendMail 13; wait 2");
    const double diamonds = Money("DA");
    Do("network off; press MailBox; press ReadAll; wait 1; back; wait 1; back; wait 1; press meal; press ButtonMeal;"
       "wait 600");
    EXPECT_EQ(EventThreeMeals::FindWaitingMeal(), nullptr);
    // What the mail alone has brought so far, measured while the call for the meal is still
    // waiting, so that the 50 diamonds can be told apart.
    const double mailed = Money("DA") - diamonds;
    Do("network good; wait 30");
    EXPECT_EQ(Money("DA"), diamonds + mailed + 50);
}

TEST_F(Festival, TheCalendarPaysForTheMonthInWhichItIsCollected) {
    const Ticks august = *FromIsoText("2026-08-01T00:00:00Z");
    Restart(int((august - ServerClock::Now()) / kTicksPerSecond) - 60);
    CloseAll();
    const double diamonds = Money("DA");
    Do("press attendPass; expect ButtonReceiveAll");
    // Two seconds before August. The slow line then lets the answer come after midnight, while the
    // payment must still be for July's days and leave August's first untouched.
    game.Advance(double(august - ServerClock::Now()) / kTicksPerSecond - 2);
    Do("network slow; press ButtonReceiveAll; wait 7; network good; wait 3");
    EXPECT_GT(Money("DA"), diamonds + 100);
    CloseAll();
    EXPECT_TRUE(HasDot(Type::AttendPassEvent)) << "August's first day is still to be had";
}

TEST_F(Festival, ALookThatCostsDropsLeadsToTheirPage) {
    // A copy, so the shop's own table keeps its price. Just the row on show is given the look that
    // costs drops.
    data_ShopProductInfo look = *PopupEventShop::Products().front();
    look.priceType = ItemType::DropItem;
    Do("press EventDay; expect ButtonBuy; wait 0.5");
    World::Find(look.productId)->Get<EventShopListItem>().UpdateData(look);
    Do("press " + look.productId + "/ButtonBuy; expect ButtonTrade; absent PopupEventShop");
}

TEST_F(Festival, OnlyAnEventWithAnAddressHasALink) {
    const auto hasLink = [] {
        const Object& page = *World::Find("PageEventDrop");
        return page.FindInChildren<UrlNotice>()->_button->IsActive();
    };
    Open(Type::DropEvent);
    EXPECT_FALSE(hasLink());
    CloseAll();
    // Taken by reference: a copy would leave the list, and with it the page opened next, without
    // an address.
    for (ZO_ClientEventData& event : ZO_GameData::clientEventDataList) event.eventData.url_en = "https://a.example/en";
    Open(Type::DropEvent);
    EXPECT_TRUE(hasLink());
}

TEST_F(Festival, ALookOfTheEventShopGivesItsBonusAtOnce) {
    Give("DA", 2000);
    // The first attempt is called off with back, so the single bonus below must come from the
    // second one.
    Do("press EventDay; press bd_skin_04/ButtonBuy; back; wait 0.5");
    Do("press bd_skin_04/ButtonBuy; press acceptButton; see Notice/str_SingleBuyItem; press acceptButton");
    EXPECT_EQ(ZO_GameData::skinBuffList.size(), 1u);
    Do("press bd_skin_01/ButtonBuy; press acceptButton; see Notice/str_SingleBuyItem; press acceptButton; wait 5");
    Do("absent PopupToast");
    EXPECT_EQ(ZO_GameData::skinBuffList.size(), 2u);
}

TEST_F(Festival, NoOtherLookSlidesUnderTheFingerThatHasBoughtOne) {
    Do("press EventDay; press ButtonBuy[1]; press acceptButton; see Notice/str_SingleBuyItem; press acceptButton");
    // The sold look has to keep its place: if the list closed up, a second tap on the same spot
    // would buy the next one.
    Do("wait 1; see Shop/str_SoldOut; press ButtonBuy[1]; wait 1; absent PopupToast");
}

TEST_F(Festival, ALookOfTheEventShopIsTheirsHoweverLateTheAnswerComes) {
    Give("DA", 2000);
    Do("press EventDay; press bd_skin_04/ButtonBuy; expect acceptButton; network off; press acceptButton; wait 12");
    // Twelve seconds without an answer must not count as a failure. The purchase is completed when
    // the line is back.
    Do("absent PopupToast; network good; within 60 see Notice/str_SingleBuyItem; press acceptButton; wait 0.5");
    Do("see Shop/str_SoldOut");
}

TEST_F(Festival, ALookIsSoldOutInAShopThatWasOpenedAgainBeforeItsAnswerCame) {
    Give("DA", 2000);
    Do("press EventDay; press bd_skin_04/ButtonBuy; expect acceptButton; network off; press acceptButton; wait 12");
    // The shop that sent the order is closed, so the answer has to mark the look as sold in the
    // one opened since.
    Do("back; wait 1; press EventDay; network good; within 60 see Notice/str_SingleBuyItem; press acceptButton");
    Do("see Shop/str_SoldOut");
}

TEST_F(Festival, TodaysPhrasePaysOnce) {
    const auto say = [&](const std::string& line) {
        std::optional<ChatType> answer;
        ZO_ChatEvent::CheckChatEvent(line, [&](const std::string&, ChatType type) { answer = type; });
        // The answer comes through the callback, so the game runs three seconds before it is read;
        // it stays empty if none came.
        game.Advance(3);
        return answer;
    };
    // 1 June is a Monday in calendar week 23, which gives the keys of both phrases. The
    // exclamation marks must not matter, and Tuesday's phrase is ordinary chat today.
    const std::string phrase = Localisation::Expand(ZO_GameData::chatEventData.chatEvent.at("Monday")) + "!!";
    const double diamonds = Money("DA");
    EXPECT_EQ(say(Localisation::Expand(ZO_GameData::chatEventData.chatEvent.at("Tuesday"))), ChatType::Normal);
    // The tutorial counts as finished from 1000 on: at 999 the right phrase earns a warning and no
    // gift, and it must still be good afterwards.
    ZO_PlayerData::gamePlayData.tutorial = 999;
    EXPECT_EQ(say(phrase), ChatType::Caution);
    ZO_PlayerData::gamePlayData.tutorial = 1000;
    EXPECT_EQ(say(phrase), ChatType::ChatEvent_Day);
    EXPECT_EQ(say(phrase), ChatType::Caution);
    EXPECT_EQ(Money("DA"), diamonds + 30);
    const std::string weekly = Localisation::Expand(ZO_GameData::chatEventData.chatEvent.at("23"));
    EXPECT_EQ(say(weekly), ChatType::ChatEvent_Week);
    EXPECT_EQ(say(weekly), ChatType::Caution);
}

// The banner tells both, and says "Say them in the chat for a gift."
TEST_F(Festival, BothPhrasesCanBeSaidInOneLine) {
    const auto phrase = [](const char* key) {
        return Localisation::Expand(ZO_GameData::chatEventData.chatEvent.at(key));
    };
    const auto say = [&](const char* day) {
        // One line can bring two answers, so they are collected in a set, in whatever order they
        // come.
        std::set<ChatType> answers;
        ZO_ChatEvent::CheckChatEvent(phrase(day) + ". " + phrase("23") + ".",
                                     [&](const std::string&, ChatType type) { answers.insert(type); });
        game.Advance(3);
        return answers;
    };
    const double diamonds = Money("DA"), eggs = Money("MER");
    EXPECT_EQ(say("Monday"), (std::set{ChatType::ChatEvent_Day, ChatType::ChatEvent_Week}));
    EXPECT_EQ(Money("DA"), diamonds + 30);
    EXPECT_EQ(Money("MER"), eggs + 1);
    Restart(24 * 3600);
    EXPECT_EQ(say("Tuesday"), std::set{ChatType::ChatEvent_Day}) << "the week's is taken, the new day's isn't";
    EXPECT_EQ(Money("DA"), diamonds + 60);
}

TEST_F(Festival, NobodyIsAskedForAPhraseThatTheyHaveSaid) {
    const auto say = [&](const char* key) {
        ZO_ChatEvent::CheckChatEvent(Localisation::Expand(ZO_GameData::chatEventData.chatEvent.at(key)),
                                     [](const std::string&, ChatType) {});
        game.Advance(3);
    };
    const auto subtitle = [](Type type) { return EventEntries::SubtitleAlias(*data_EventInfo::FindByEventType(type)); };
    const auto isOnBanner = [](const char* phrase) {
        return World::FindComponent<MegaPhonePanel>()->text->text.starts_with(Localisation::Translate(phrase));
    };
    // Monday begins with one entry for the phrases. Saying the day's leaves it with the week's
    // alone, and saying both removes it, so the list is one shorter.
    const size_t others = MegaPhonePanel::GetNewsList().size() - 1;
    CanvasHub::RaiseGameplayEvent(GameplayEventType::HandleMegaPhone);
    game.Advance(1);
    EXPECT_TRUE(isOnBanner("News/str_PhraseOfTheDay"));
    say("Monday");
    EXPECT_FALSE(isOnBanner("News/str_PhraseOfTheDay"));
    EXPECT_TRUE(isOnBanner("News/str_PhraseOfTheWeek"));
    EXPECT_EQ(MegaPhonePanel::GetNewsList().front().line,
              Localisation::Expand("{News/str_PhraseOfTheWeek}{Phrase/str_Week_23}\n  {News/str_SayIt}  "));
    EXPECT_EQ(subtitle(Type::ChatEvent), "Event/str_Day30_Done");
    EXPECT_EQ(subtitle(Type::ChatEvent_Week), "Event/str_Running");
    say("23");
    EXPECT_EQ(MegaPhonePanel::GetNewsList().size(), others);
    EXPECT_EQ(subtitle(Type::ChatEvent_Week), "Event/str_NextWeek");

    // Moves the clock without a restart: the running game has to notice by itself that a new day's
    // phrase is waiting.
    ServerClock::Set(ServerClock::Now() + kTicksPerDay);
    EXPECT_EQ(MegaPhonePanel::GetNewsList().size(), others + 1);
    EXPECT_EQ(subtitle(Type::ChatEvent), "Event/str_Running");
}

TEST_F(Festival, TheBannerDoesntReadAgainWhatWasRead) {
    CanvasHub::RaiseGameplayEvent(GameplayEventType::HandleMegaPhone);
    game.Advance(25);
    auto& banner = *World::FindComponent<MegaPhonePanel>();
    const std::vector<MegaPhonePanel::News> news = MegaPhonePanel::GetNewsList();
    ASSERT_EQ(news.size(), 2u);
    ASSERT_EQ(banner.text->text.substr(0, 9), news[1].line.substr(0, 9));
    // Removes the item that is just being read. The banner must then hide and not go back to the
    // first item, which it has already shown.
    std::erase_if(ZO_GameData::titleNewsDataList, [&](const auto& item) { return item.type == news[1].type; });
    CanvasHub::RaiseGameplayEvent(GameplayEventType::CheckNoticeEvent);
    game.Advance(1);
    EXPECT_FALSE(banner.rtTextBG->GetObject().IsActive());
}

TEST_F(Festival, NoticesTellTheirBonusAndTheirHourTruly) {
    const data_EventInfo* gold = data_EventInfo::FindByEventType(Type::BuffEvent_GD);
    // Two runs of the same bonus with different factors. 1.2f has no exact value in binary and
    // must still read as 1.2.
    ZO_GameData::clientEventDataList = {{{.val = 2}, gold}, {{.val = 1.2f}, gold}};
    EXPECT_TRUE(NoticeEvent::SubContentOfBuffEvents().starts_with("Gold ×2\nGold ×1.2\n"));
    // The argument is in minutes from Greenwich, where the week starts on Monday at 00:00. 300
    // minutes earlier is Sunday at 19:00, and 330 later is Monday at 05:30.
    EXPECT_EQ(ResetTime::OfWeek(-300), "Starts over on Sunday at 19:00");
    EXPECT_EQ(ResetTime::OfWeek(330), "Starts over on Monday at 05:30");
}

TEST(ChatPhrases, OnlyLettersDigitsAndUnderscoresMatter) {
    // Case, spaces and punctuation drop out, accents stay letters, ü equals ue and ß equals ss,
    // and wide Latin letters count as plain ones. The last row holds bytes that are not valid
    // UTF-8, which have to be skipped.
    const struct {
        const char *phrase, *line;
        bool matches;
    } cases[] = {
        {"Happy New Year", "HAPPY-NEW-YEAR!!", true},
        {"Happy New Year", "happy_new_year", false},
        {"Été doré", "« éTÉ DORÉ »", true},
        {"Été doré", "t dor", false},
        {"Sterne über dem Süßwald", "sterne ueber dem SUESSWALD", true},
        {"좋은 사냥", "좋은사냥。", true},
        {"좋은 사냥", "나쁜 사냥", false},
        {"WILDPACT2", "ｗｉｌｄｐａｃｔ２！", true},
        {"hunt", "hu\xff\xc3nt\xe2", true},
    };
    // Both sides go through Essence, so a phrase may itself be written with capitals, spaces or
    // accents.
    for (const auto& c : cases) EXPECT_EQ(Essence(c.phrase) == Essence(c.line), c.matches) << c.line;
}
