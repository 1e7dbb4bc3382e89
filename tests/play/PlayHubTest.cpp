/*
 * Plays what happens when somebody enters the game or comes back to it: granted eggs, mail, pay
 * for the time away, the day's greeting and the daily checks. The fixture opens the running game's
 * service a second time, so a test can put something there behind the game's back or read what has
 * really been saved. Time passes through restart and leave, which move the clock without playing
 * it. Several tests repeat a return with slightly shifted timing, because dialogs, answers and
 * scene changes can meet in any order.
 */
#include "NewPlayer.h"
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "engine/scene/World.h"
#include "foundation/app/GameController.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GamePlay.h"
#include "services/Services.h"
#include "ui/CanvasController.h"
#include "ui/ZO_DialogManager.h"
#include "ui/hud/TouchEffecct.h"

namespace {

struct PlayHub : NewPlayer {
    BackendServer service = OpenOwnService();
    // Has to stay below service, as members are set up in the order of their declaration. The
    // player's id is known by then, because the base class has already logged the newcomer in.
    const int64_t player = *service.accounts.FindNumber(ZO_PlayerData::playerId);

    void EnterAgain() {
        // Without this flag, loading would not count as the first entry. The 30 seconds afterwards
        // leave time for answers to arrive.
        ZO_GamePlay::firstEnter = true;
        ZO_GamePlay::OnLoadGamePlay();
        game.Advance(30);
    }
};

}  // namespace

TEST_F(PlayHub, GrantedEggsAreNeitherLostNorGivenTwice) {
    ZO_Wallet wallet = service.sections.Read<ZO_Wallet>(player, "WT");
    wallet.vC["MEM"] = 50;
    service.sections.Write(player, "WT", wallet);
    // Fetches the wallet that was just changed in the service; the game has no other way of
    // knowing about the 50.
    ZO_PlayerData::GetWallet(nullptr);
    game.Advance(1);
    EXPECT_EQ(ZO_PlayerData::GetWalletMoney("MEM"), 50);

    const double before = ZO_PlayerData::GetMoney("MEM");
    // Offline nothing may be paid, on the first good line the 50 are, and on the second they must
    // not come again. The gain is counted from before the loop, so a second payment would show as
    // 100.
    for (const bool reachable : {false, true, true}) {
        Services::Get().network.reachable = reachable;
        EnterAgain();
        ZO_CloudScript::UpdateWT();  // whatever needs the wallet next
        game.Advance(1);
        const double gained = ZO_PlayerData::GetMoney("MEM") - before;
        // The flag counts as 0 or 1, so the gain has to lie from 0 to below 10 while offline, and
        // from 50 to below 60 afterwards.
        EXPECT_GE(gained, 50 * reachable);
        EXPECT_LT(gained, 50 * reachable + 10);  // the fight drops one now and then
    }
    EXPECT_EQ(service.sections.Read<ZO_Wallet>(player, "WT").vC["MEM"], 0);

    const double diamonds = ZO_PlayerData::GetWalletMoney("DA");
    ZO_PlayerData::AddWalletMoney("DA", 5);
    ZO_CloudScript::UpdateWT();
    game.Advance(1);
    EXPECT_EQ(service.sections.Read<ZO_Wallet>(player, "WT").vC["DA"], diamonds + 5) << "later earnings still arrive";
}

TEST_F(PlayHub, MailIsKeptForAWeekAndThenForFiveMoreDaysOfPlay) {
    const auto sent = [](int seq, int64_t daysAgo) {
        return ZO_MailData{.seq = seq, .date = ToUnixMilliseconds(ServerClock::Now() - daysAgo * kTicksPerDay)};
    };
    ZO_PlayerData::mailBox.mailList = {sent(901, 8), sent(902, 6), sent(903, 0)};
    // Written to the service as well, so that the next start doesn't load an older mailbox over
    // this one.
    service.sections.Write(player, "MailBox", ZO_PlayerData::mailBox);
    // Looks at the test's own numbers, all above 900, and passes over mail that the game itself
    // sends.
    const auto left = [] {
        std::vector<int> numbers;
        for (const ZO_MailData& mail : ZO_PlayerData::mailBox.mailList)
            if (mail.seq > 900) numbers.push_back(mail.seq);
        return numbers;
    };
    // Mail 901 is 8 days old at first and 11 at the last check in the loop, its fourth day of
    // play. The restart after that makes it 12 and it is gone, while 902, by then 10 days old,
    // still has days of play left.
    for (int day = 1; day <= 4; ++day) {
        EXPECT_EQ(left(), (std::vector{901, 902, 903})) << day;
        Do("restart 86400; within 20 expect BattleHUD; wait 5");
    }
    EXPECT_EQ(left(), (std::vector{902, 903}));
}

TEST_F(PlayHub, AShortLookEveryEveningFindsTheMail) {
    // At 12:40 this is 20 minutes; with 300 seconds on top, the player is back at 13:05.
    const Ticks toTheHour = kTicksPerHour - ServerClock::Now() % kTicksPerHour;
    Do("leave " + std::to_string(toTheHour / kTicksPerSecond + 300) + "; wait 200");
    for (const int seq : {901, 902}) {
        // Read again before adding to it, so that changes the game has saved meanwhile aren't
        // overwritten.
        ZO_MailBox sent = service.sections.Read<ZO_MailBox>(player, "MailBox");
        sent.mailList.push_back({.seq = seq, .date = ToUnixMilliseconds(ServerClock::Now())});
        service.sections.Write(player, "MailBox", sent);
        // A laptop that wakes up has no line for a moment.
        Do("network off; leave 86000; wait 10; network good; wait 90");
        EXPECT_NE(FindFirst(ZO_PlayerData::mailBox.mailList, &ZO_MailData::seq, seq), nullptr) << seq;
    }
}

TEST_F(PlayHub, TimeAwayCountsFromTenMinutesToEightHours) {
    ZO_PlayerData::gamePlayData.clearStageId = 1507;
    // What one minute pays at this stage serves as the unit for the cases below.
    const float aMinute = ZO_PlayerData::OfflineReward(1, 0).front().second;
    const struct {
        double minutes;
        int counted;
    } cases[] = {{9.9, 0}, {10, 10}, {479, 479}, {6000, 480}};
    // Less than ten minutes pay nothing, ten pay in full, and 6000 are cut to 480, which is eight
    // hours.
    for (const auto& c : cases) {
        const double before = ZO_PlayerData::GetMoney("GD");
        ZO_GamePlay::PayTimeAway(Ticks(c.minutes * 60) * kTicksPerSecond);
        ZO_GamePlay::CheckOfflineReward();
        game.Advance(0.5);
        // Rounding to whole minutes absorbs the little that the fight earns in the half second.
        EXPECT_EQ(std::lround((ZO_PlayerData::GetMoney("GD") - before) / aMinute), c.counted) << c.minutes;
        EXPECT_EQ(World::Find("PopupOfflineReward") != nullptr, c.counted > 0) << c.minutes;
        if (c.counted) Do("back; wait 1");
    }
}

TEST_F(PlayHub, ANightIsToldThoughItsDialogIsClosedBeforeItIsSeen) {
    ZO_GamePlay::PayTimeAway(480 * kTicksPerMinute);
    ZO_GamePlay::CheckOfflineReward();
    while (ZO_DialogManager::CanShow("PopupOfflineReward")) game.Frame();
    // Closes the dialog in the very frame in which it stops being free to show, before the player
    // can have read it. It has to come back and tell of 8 hours and 0 minutes.
    ZO_DialogManager::Instance()->CloseAllPopUp();
    game.Advance(1);
    Do("see Label/str_TimeAway 8 0");
}

TEST_F(PlayHub, ANightIsPaidThoughTheDialogAboutAShortBreakWasAboutToOpen) {
    const double night = ZO_PlayerData::OfflineReward(480, 0).front().second;
    // The night begins at 20 different moments, 0 to 38 frames after the short break was
    // announced, so that one of them falls into the opening of its dialog.
    for (int frames = 0; frames < 40; frames += 2) {
        const double before = ZO_PlayerData::GetMoney("GD");
        ZO_GamePlay::PayTimeAway(20 * kTicksPerMinute);
        ZO_GamePlay::CheckOfflineReward();
        for (int i = 0; i < frames; ++i) game.Frame();
        game.Leave(8 * 3600);
        game.Advance(4);
        EXPECT_GE(ZO_PlayerData::GetMoney("GD") - before, night) << frames;
    }
}

TEST_F(PlayHub, TheDaysGreetingWaitsForTheScreenThatIsOpen) {
    // Both are due after a day away; the greeting must hold back until the reward's dialog is
    // closed.
    Do("console Tutorial 1000; wait 2; restart 86400; within 20 expect PopupOfflineReward; wait 8; absent PopupEvent");
    Do("back; expect PopupEvent");
}

TEST_F(PlayHub, TheDaysGreetingOutlivesAVisitThatEndsBeforeIt) {
    Do("console Tutorial 1000; wait 2; restart 86400; within 20 expect PopupOfflineReward; wait 8");  // and a kill
    // The greeting is still owed from the visit before, as nobody got to see it.
    Do("restart 3600; within 20 expect PopupOfflineReward; wait 8; network slow");
    game.Close();  // which closes all dialogs, and waits for answers
    Do("restart 3600; within 20 expect PopupOfflineReward; back; within 20 expect PopupEvent; wait 2");
    game.Close();
    // A minute away is too short for a reward, so the greeting comes without another dialog before
    // it. It was seen but not stamped, and is therefore shown again.
    Do("restart 60; within 30 expect PopupEvent");
}

TEST_F(PlayHub, TheDaysGreetingComesThoughTheDayBeganInTheGuide) {
    Do("wait 20; restart 60; within 20 expect BattleHUD; wait 8; absent PopupEvent");
    ZO_PlayerData::gamePlayData.tutorial = ZO_Constants::TUTORIAL_DONE;
    // Saved, because the restart would otherwise bring back the unfinished guide.
    ZO_PlayerData::Commit({.gamePlayData = true});
    Do("wait 2; restart 60; within 30 expect PopupEvent");
}

TEST_F(PlayHub, TheDaysGreetingComesThoughTheStorysSceneEndsJustThen) {
    const auto comeBack = [&] { Do("restart 86400; within 20 expect PopupOfflineReward; wait 5; back"); };
    Do("console Tutorial 1000; wait 2");
    comeBack();
    // Measures on an undisturbed return how many frames pass until the greeting opens.
    int frames = 0;
    for (; frames < 300 && !World::Find("PopupEvent"); ++frames) game.Frame();
    for (const int earlier : {3, 2, 1}) {
        comeBack();
        // Stops 3, 2 or 1 frames short of that moment: with 50 measured and 3 to spare, 47 are
        // played. The scene change then falls right into the opening.
        for (int i = earlier; i < frames; ++i) game.Frame();
        GameController::Instance().sceneController->RequestSceneChange(GameScenes::scGame, 0.1f);
        Do("wait 5; expect PopupEvent");
    }
}

TEST_F(PlayHub, TheDaysGreetingComesAgainOnceMidnightHasClosedItUnlessItWasStamped) {
    Do("console Tutorial 1000; wait 2");
    for (const bool isStamped : {false, true}) {
        // The midnight after the next one, so that a new day has surely begun on arrival. At 13:00
        // it is 35 hours away, and the restart below takes 40 seconds less than that.
        const Ticks now = ServerClock::Now(), midnight = (now / kTicksPerDay + 2) * kTicksPerDay;
        Do(Format("restart {0}; within 20 expect PopupOfflineReward; wait 5; back; expect PopupEvent; wait 1",
                  (midnight - now) / kTicksPerSecond - 40));
        if (isStamped) Do("press day1; wait 2; press confirmButton; wait 1");
        Do("within 40 absent PopupEvent; wait 8");
        // Midnight closes the greeting in both rounds. Left unstamped it comes again for the new
        // day, and stamped it stays away.
        Do(isStamped ? "absent PopupEvent" : "expect PopupEvent; press day1; wait 3");
    }
}

TEST_F(PlayHub, ANewcomerIsGivenOneGift) {
    EnterAgain();
    EnterAgain();
    const auto mails = service.sections.Read<ZO_MailBox>(player, "MailBox").mailList;
    // Counted in the service's mailbox, after entering two more times.
    EXPECT_EQ(std::ranges::count(mails, int(data_MailInfo::Type::NewUserEventGift), &ZO_MailData::type), 1);
}

TEST_F(PlayHub, NobodyHasToWaitForTheDailyChecks) {
    for (int twice = 0; twice < 2; ++twice) {  // the second time there is nothing to do
        // Given nothing to call back, both checks have to cope, whether or not there is something
        // to reset.
        EXPECT_NO_THROW(ZO_GamePlay::CheckResetDailyMission({}));
        EXPECT_NO_THROW(ZO_GamePlay::CheckResetBattleDataBattleCount({}));
    }
}

TEST_F(PlayHub, WhatTheSideModesPayIsSavedAtOnce) {
    const struct {
        void (*pay)();
        const char* code;
        double amount, diamonds;
    } cases[] = {
        {[] { ZO_GamePlay::RequestDungeonReward("ES", 1e6f, {}); }, "ES", 1e6, 0},
        {[] { ZO_GamePlay::RequestTribeTowerReward({.da = 30, .psw = 4}); }, "PSG", 4, 30},
        {[] { ZO_GamePlay::RequestAdeventureReward({.runePieceRed = 9, .da = 7}, 1, 1, true); }, "RUR", 9, 7},
    };
    // Lets the start settle, so that its own saving doesn't mix with what is measured.
    game.Advance(10);
    for (const auto& c : cases) {
        const double before = ZO_PlayerData::GetMoney(c.code);
        const double diamonds = ZO_PlayerData::GetWalletMoney("DA");
        c.pay();
        game.Advance(1);
        // Read from the service and not from memory, one second after the payment.
        const double saved = service.sections.Read<ZO_MainStoryPlayData>(player, "GamePlayData").GetMoney(c.code);
        EXPECT_NEAR(saved - before, c.amount, c.amount / 1000) << c.code;  // the fight goes on earning
        EXPECT_EQ(service.sections.Read<ZO_Wallet>(player, "WT").vC["DA"], diamonds + c.diamonds) << c.code;
    }
}

TEST_F(PlayHub, OnlyAOneTurnsTheTouchEffectOn) {
    const TouchEffecct& effect = *World::FindComponent<TouchEffecct>();
    // The 2 comes after the 1 on purpose: it has to turn the effect off again, not just fail to
    // turn it on.
    for (const int argument : {0, 1, 2}) {
        CanvasController::RaiseGameplayEvent(GameplayEventType::TouchEffect, argument);
        Do("tap 640 360");
        EXPECT_EQ(effect._particle->IsActive(), argument == 1) << argument;
    }
}
