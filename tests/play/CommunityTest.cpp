/*
 * Plays the community side of the game from start to end: chat, operator commands, coupons, mail
 * and ranking. Steps written as text drive the screen, while a second server object on the game's
 * own database plays other people and the operator. What it posts has to travel through the game's
 * services before the player sees it, which is why so many steps wait. Results are read from the
 * chat rows, the player's data, the dialogs or the database itself.
 */
#include <gtest/gtest.h>

#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "community/chat/ChatManager.h"
#include "community/mail/PopupMailList.h"
#include "community/ranking/PopupRankingList.h"
#include "engine/platform/DataFolder.h"
#include "engine/scene/World.h"
#include "foundation/app/GameController.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "program/Game.h"
#include "services/Deployment.h"
#include "services/Services.h"
#include "services/backend/BackendServer.h"
#include "shop/summon/PopupGachaResult.h"
#include "tests/TemporaryFolder.h"
#include "tests/play/PlaySteps.h"
#include "ui/CanvasController.h"
#include "ui/ZO_DialogManager.h"

namespace {

// A new player among the residents, with a second door to the service: that of other games and of the operator.
struct Community : testing::Test {
    const TemporaryFolder folder;
    Game game{{.data = folder.path, .seed = 1, .date = "2026-06-01T12:00:00Z"}};
    // Opens the database in the game's data folder and follows the game's clock, so both sides
    // agree on what is stored and when.
    BackendServer server{{.databaseFile = folder / "services.db",
                          .titleDataFolder = DataFolder() + "/titledata",
                          .utc = ServerClock::Now}};

    Community() { Do("newcomer Rowan; wait 1"); }

    // The default is evaluated where Do is called, so a failing step is reported at the test's own
    // line.
    void Do(const std::string& steps, std::source_location from = std::source_location::current()) {
        PlaySteps(game, steps, from);
    }
    void Restart() { Do("restart; within 20 expect BattleHUD; wait 2"); }

    void Post(ChatMessage message) {
        // Asked for at each message, since the local channel changes with the language.
        message.channelId = GetChatChannel(ChatTabType::Local);
        EXPECT_FALSE(server.Carry("Test", [&] { server.chat.Post(message); }));
    }
    void Announce(const std::string& text) { Post({.type = ChatMessage::kAdministrator, .text = text}); }
    void MonaSays(const std::string& text) {
        Post({.senderId = "M", .senderName = "Mona", .text = text, .metadata = {{"ChatType", "0"}, {"Rank", "3"}}});
    }
    ChatMessage NewestInChannel() { return server.chat.Newest(GetChatChannel(ChatTabType::Local)).front(); }
    static PanelChat& Box() { return *GameController::Instance().chatManager->chatBox; }
    // Matches part of a line. Numbered texts therefore end in a mark: "News 1!" isn't found in
    // "News 11!", but "News 1" would be.
    static int RowsWith(const std::string& text) {
        return int(std::ranges::count_if(Box().Rows(),
                                         [&](const ChatData& row) { return row.chatMessge.find(text) != text.npos; }));
    }

    static double Diamonds() { return ZO_PlayerData::GetWalletMoney("DA"); }
    void ReadFirstMail() { Do("press MailBox; press MailListItem; see Popup/str_RewardMailBox; wait 0.5; back"); }

    void OpenRanking() { Do("press More; press Ranking; expect RankingRankerItem; wait 1"); }
};

}  // namespace

// ---- chat

TEST_F(Community, LinesGoBothWaysOnceEach) {
    MonaSays("Anybody here?");
    Do("within 1 see [3][Mona] Anybody here?; press Chat; press ChatInput; type Only me; key enter; wait 2");
    EXPECT_EQ(RowsWith("Anybody here?"), 1);
    EXPECT_EQ(RowsWith("Only me"), 1);
    EXPECT_EQ(NewestInChannel().senderName, "Rowan");
    EXPECT_EQ(NewestInChannel().metadata["Rank"], "10000000");

    // What is said during a join comes with the channel's history as well.
    const GameController& controller = GameController::Instance();
    const std::string here = controller.chatManager->Channel();
    controller.SubscribeChatChannel("tavern");
    game.Advance(1);
    // Joining another channel empties the rows of the old one.
    EXPECT_EQ(RowsWith("Only me"), 0);
    controller.SubscribeChatChannel(here);
    // One line per frame while the join is under way, so some may come both live and with the
    // history. Each must still make one row.
    for (int i = 0; i < 20; ++i) {
        MonaSays(Format("Line {0}.", i));
        game.Frame();
    }
    game.Advance(2);
    EXPECT_EQ(RowsWith("Only me"), 1);
    for (int i = 0; i < 20; ++i) EXPECT_EQ(RowsWith(Format("Line {0}.", i)), 1) << i;
}

TEST_F(Community, LinesCarryANewNameAtOnce) {
    // The name is changed on the server's side and in the player's data. The update of the profile
    // then has to carry it to the chat without a new sign-in.
    server.db.Run("UPDATE account SET name = 'Rowanberry' WHERE name = 'Rowan'");
    ZO_PlayerData::displayName = "Rowanberry";
    GameController::Instance().UpdateUserProfile();
    Do("wait 2");
    GameController::Instance().chatManager->SendChatMessage("hello", ChatType::Normal);
    Do("wait 2");
    EXPECT_EQ(NewestInChannel().senderName, "Rowanberry");
}

TEST_F(Community, ANoticeOpensTheChatAndIsSentToNobody) {
    GameController::Instance().SendNotice("For your eyes");
    Do("expect ChatInput; see For your eyes; wait 1");
    // The notice has its row on the screen, but the channel knows nothing of it.
    EXPECT_NE(NewestInChannel().text, "For your eyes");
}

TEST_F(Community, OutOfSightTheChatListensSeldomAndCatchesUpOnReturn) {
    GameController::Instance().OnPause(true);
    MonaSays("Asleep?");
    // Ten seconds aren't enough for the next look while paused, 31 in all are. On return the
    // missed line is there after a tenth of a second.
    game.Advance(10);
    EXPECT_EQ(RowsWith("Asleep?"), 0);
    game.Advance(21);
    EXPECT_EQ(RowsWith("Asleep?"), 1);

    MonaSays("Awake?");
    game.Advance(2);
    GameController::Instance().OnPause(false);
    game.Advance(0.1);
    EXPECT_EQ(RowsWith("Awake?"), 1);
}

TEST_F(Community, AChannelIsJoinedByItsIdExceptOnATestTitle) {
    const GameController& controller = GameController::Instance();
    controller.SubscribeChatChannel("tavern");
    game.Advance(1);
    EXPECT_EQ(controller.chatManager->Channel(), "tavern");

    // On this title the wanted "market" is ignored, and the channel from the constants table is
    // joined.
    Services::Get().backend->titleId = Deployment::kTitleQa;
    controller.SubscribeChatChannel("market");
    game.Advance(1);
    EXPECT_EQ(controller.chatManager->Channel(), Tables().constData.chatChannel_Qa);
}

TEST_F(Community, AfterALostAnswerTheChatJoinsAgain) {
    const GameController& controller = GameController::Instance();
    const std::string home = GetChatChannel(ChatTabType::Local);
    NetworkConditions& network = Services::Get().network;
    Do("press Chat");
    network.delay = 1;
    controller.SubscribeChatChannel("tavern");
    // With a delay of one second the answer is still on its way, so the break that follows loses
    // it and not the request.
    game.Advance(0.7);
    network = {.reachable = false};  // it has left the old channel, and doesn't hear so
    game.Advance(1);
    network = {};
    game.Advance(5);
    EXPECT_EQ(controller.chatManager->Channel(), "tavern");

    controller.SubscribeChatChannel(home);
    game.Advance(1);
    // Going home once more shows that the chat is truly listening there, and not just that it
    // holds the right name.
    MonaSays("Back again?");
    game.Advance(1);
    EXPECT_EQ(RowsWith("Back again?"), 1);
}

TEST_F(Community, ListAndTickerKeepOnlyTheNewest) {
    for (int i = 1; i <= 70; ++i) Announce(Format("News {0}!", i));
    Do("wait 1");
    // Of 70 lines the last 60 stay, so News 11 is the oldest one left. The ticker keeps ten, News
    // 61 to 70, and starts with 61.
    EXPECT_EQ(Box().Rows().size(), 60u);
    EXPECT_EQ(RowsWith("News 11!"), 1);
    ASSERT_EQ(Box().topScrollPanel->Waiting().size(), 10u);
    Do("press Chat; wait 1");
    EXPECT_NE(Box().topScrollPanel->text->text.find("News 61!"), std::string::npos);
    // Back closes the chat. It must not reach the game behind it and raise a question there.
    Do("back; absent ChatInput; absent PopupToast");
}

TEST_F(Community, OfOldCommandsOnlyACountdownThatGoesOnActs) {
    Do("wait 60");
    Announce("@MEGAPHONE#ANDROID");
    Do("within 12 see Phrase of the day");
    // The countdown takes two minutes from the announcement, not from the sign-in. 60 seconds, the
    // restart and 40 more don't reach the end, and another 25 do.
    Announce("@KICKALL#ANDROID#2");
    Do("wait 60");
    Restart();
    // The megaphone's line lies in the history by now and isn't run through the ticker again.
    EXPECT_TRUE(Box().topScrollPanel->Waiting().empty());
    game.Advance(40);
    EXPECT_FALSE(game.HasEnded());
    game.Advance(25);
    EXPECT_TRUE(game.HasEnded());

    Restart();
    // The old command is still in the channel's history, but its time has passed, so the new
    // session goes on.
    game.Advance(130);
    EXPECT_FALSE(game.HasEnded()) << "it is over";
    Announce("@KICKALL#ANDROID#2");
    // This command calls off the countdown before it. The loop checks that once as it arrives and
    // once after a restart, when both are read from the history.
    Announce("@GAMECONTENT#ANDROID");
    for (const char* when : {"live", "from the history"}) {
        game.Advance(130);
        EXPECT_FALSE(game.HasEnded()) << "called off, " << when;
        Restart();
    }
}

TEST_F(Community, TheOperatorHasTheEventsReadAnew) {
    Do("wait 20");
    ASSERT_FALSE(ZO_GameData::clientEventDataList.empty());
    // Emptied by hand, so events can be there again only if the command had them read. It works in
    // small letters and with an unknown target.
    ZO_GameData::clientEventDataList.clear();
    Announce("@gamecontent#anything");
    Do("wait 12");
    EXPECT_FALSE(ZO_GameData::clientEventDataList.empty());
}

TEST_F(Community, AGameMasterSaysNothingAndIsNotKicked) {
    ZO_PlayerData::isGM = true;
    Announce("@KICKALL#ANDROID#1");
    // The notice with its one minute is shown, but 70 seconds later the game still runs.
    Do("press Chat; press ChatInput; type Unheard; key enter; see Notice/str_AdminKICKALL 1; wait 70");
    EXPECT_EQ(RowsWith("Unheard"), 0);
    EXPECT_FALSE(game.HasEnded());
}

TEST_F(Community, TheChatFollowsTheLanguageAndItsTabs) {
    MonaSays("In English");
    Do("wait 1; press More; press Option; press toggleEtc; press \"Deutsch\"; press buttonChangeLangue");
    Do("press acceptButton; absent PopupOption; wait 5");
    MonaSays("Auf Deutsch");
    Do("wait 1");
    EXPECT_EQ(RowsWith("In English"), 0);
    EXPECT_EQ(RowsWith("Auf Deutsch"), 1);
    // Tabs are changed faster than the slow network answers. The last one chosen must win,
    // whichever answer comes last.
    Do("press Chat; network slow; press TabGlobal; press TabLocal; press TabGlobal; network good; wait 15");
    EXPECT_EQ(RowsWith("In English"), 1);
    EXPECT_EQ(RowsWith("Auf Deutsch"), 0);
}

TEST_F(Community, ACouponPaysOnceAndIsNeverSaid) {
    // During the tutorial a coupon is refused but not used up: the same code pays below.
    Do("press Chat; press ChatInput; type WILDPACT; key enter; see Notice/str_CannotEventEventOnTutorial");
    ZO_PlayerData::gamePlayData.tutorial = ZO_Constants::TUTORIAL_DONE;
    // Small letters and the exclamation mark don't matter: this counts as the same code.
    Do("press ChatInput; type Wildpact!; key enter; see Notice/str_CouponReward; wait 0.5; back");
    EXPECT_FALSE(ZO_GameData::GetNewsData(ZO_TitleNewsData::PatchNotice)) << "the banner goes on offering it";
    Do("press ChatInput; type WILDPACT; key enter; see Notice/str_ChatCareOverLapEvent");
    // The coupon's 500 alone. A second payment would make it 1000, and the welcome mail with its
    // own 500 is still unread.
    EXPECT_EQ(Diamonds(), 500);
    EXPECT_NE(NewestInChannel().senderName, "Rowan");
}

TEST_F(Community, NoGoodCouponIsCalledWrongBecauseTheServiceHasJustClosed) {
    ZO_PlayerData::gamePlayData.tutorial = ZO_Constants::TUTORIAL_DONE;
    Do("press Chat; press ChatInput");
    // The service closes before the code is sent and opens again eight seconds after. The player
    // must hear that it didn't work, not that the code is invalid.
    game.CloseServices(true);
    Do("type WILDPACT; key enter; wait 8");
    game.CloseServices(false);
    // A box may or may not have come up in the meantime, so the press is optional.
    Do("wait 40; maybe press acceptButton; see Notice/str_ChatCareWrong; unseen Notice/str_InvalidCouponCode");
}

TEST_F(Community, TheBestSummonsAreToldToAll) {
    PopupGachaResult::Show({.resultList = {3001, 5001}});
    Do("wait 2");
    // Two results, but a single line: only the better kind is worth telling. It has another chat
    // type than ordinary talk and also runs through the ticker.
    EXPECT_EQ(RowsWith("Rowan summoned"), 1);
    EXPECT_EQ(NewestInChannel().metadata["ChatType"], "1");
    EXPECT_EQ(Box().topScrollPanel->Waiting().size(), 1u);
}

TEST_F(Community, SigningOutEndsTheChatAndForgetsThePresents) {
    // Without presents at the start, finding none after signing out would prove nothing.
    ASSERT_FALSE(ZO_GamePlay::mailController.newPresents.empty()) << "the welcome mail";
    Do("console Tutorial 1000; within 10 see Phrase of the day; press Chat");
    ZO_GamePlay::GoTitleScene();
    EXPECT_FALSE(GameController::Instance().chatManager->IsConnected());
    EXPECT_TRUE(ZO_GamePlay::mailController.newPresents.empty());
    Do("absent Chat; within 2 unseen Phrase of the day; wait 5; press SignIn; within 20 expect BattleHUD; wait 2; "
       "press Chat");
    // A new session must hear the channel again, and have one row for the line and not two.
    MonaSays("Back again?");
    Do("wait 1");
    EXPECT_EQ(RowsWith("Back again?"), 1);
}

// ---- mail

TEST_F(Community, TheWelcomeMailIsPaidBeforeThePageCloses) {
    ReadFirstMail();
    Do("wait 1");
    // Only a second after the reading. The new session takes its data from the service, so the
    // payment and the removal must both have arrived there.
    Restart();
    EXPECT_EQ(Diamonds(), 500);
    EXPECT_TRUE(ZO_PlayerData::mailBox.mailList.empty());
}

TEST_F(Community, ReadingAllSumsWalletAndProgressMoney) {
    Do("console GenMail 501 300 Mail/str_Gift; console GenMail 513 123456789 Mail/str_Gift; wait 1");
    // 300 from the new mail and 500 from the welcome mail make 800.
    Do("press MailBox; press ReadAll; see 800; wait 0.5; back; press back; wait 2");
    Restart();
    EXPECT_EQ(Diamonds(), 800);
    // At least this much, since the fights go on and bring in more gold.
    EXPECT_GE(ZO_PlayerData::GetMoney("GD"), 123456789);
}

TEST_F(Community, APaidMailThatTheServiceStillHasStaysHidden) {
    ZO_MailController& mails = ZO_GamePlay::mailController;
    mails.Init();
    ASSERT_TRUE(mails.ReadAll());
    // A copy of the staged reading, put back below to hand in the same jobs a second time. The
    // mail must still pay 500 and not 1000.
    const MailJobs jobs = mails.jobInfo;
    Do("network off");
    mails.UpdateData();
    mails.jobInfo = jobs;
    mails.UpdateData();
    EXPECT_EQ(Diamonds(), 500);
    // The network comes back only after a long break, so the removal has to be kept and repeated
    // until it gets through.
    Do("wait 40; network good");
    Restart();
    EXPECT_TRUE(ZO_PlayerData::mailBox.mailList.empty());
    auto stored = server.db.Ask("SELECT COUNT(*) FROM section WHERE value LIKE '%\"type\":67%'");
    // A COUNT gives one row in any case, so the result of Next needs no check.
    stored.Next();
    EXPECT_EQ(stored.Int(0), 0) << "the removal was asked for again";
}

TEST_F(Community, TheGiftOfAStageIsShownWhenItArrives) {
    ZO_GamePlay::ClearNewStage(100);
    Do("within 6 expect PopupNewPresent");
}

TEST_F(Community, ARefusedReadingShowsNoReward) {
    Do("press MailBox; wait 1");
    // Set after the page has opened, so it is the reading itself that is refused.
    ZO_PlayerData::loginTrackerState = LoginTrackerState::Invalid;
    Do("press MailListItem; wait 0.5");
    EXPECT_FALSE(ZO_DialogManager::Instance()->GetDialog("PopupRewardItem"));
}

// ---- ranking

TEST_F(Community, APlayerFarDownFindsTheOwnRowAmongNeighbours) {
    ZO_PlayerData::gamePlayData.clearStageId = 400;
    ZO_GameData::UpdateStageClearRecord(400);
    Do("wait 1");
    OpenRanking();
    EXPECT_GT(ZO_GameData::GetLeaderBoard(ZO_PlayerData::GetStatisticsKey_Stage()).size(), 70u);
    // The button brings the own row into view, far below the first ones. A tap on it opens no
    // player info.
    Do("press myInfo; wait 1; press \"Rowan\"; wait 3; absent PopupStagePlayerInfo");
}

TEST_F(Community, WhoPlaysOnBelowTheBestStageIsRankedByThatOne) {
    // The fights start again at 150 although 200 is cleared. The ranking must report 200 and not
    // the stage being played.
    Do("console hlevel 3400; console GoStage 150; console SetStageClear 200; wait 60");
    EXPECT_EQ(ZO_PlayerData::GetStatistics(ZO_PlayerData::GetStatisticsKey_Stage()), 200);
}

TEST_F(Community, TheBossTabShowsTheOwnBossRank) {
    const std::string board = ZO_PlayerData::GetStatisticsKey_WorldBoss_Elite();
    ZO_PlayerData::gamePlayData.clearStageId = 1400;
    ZO_PlayerData::UpdateWorldBossRecord(200, board);  // 42,949 damage, packed
    Do("wait 1");
    OpenRanking();
    // 42,949 is shown as 42K, so damage is cut and not rounded up.
    Do("press TabBoss; wait 1; unseen Popup/str_RankingNoBoss; see \"Damage: 42K\"; press myInfo; wait 1; press "
       "\"Rowan\"");
    EXPECT_TRUE(ZO_GameData::GetMyLBEntry(board));

    // 46,800 seconds are 13 hours. The game starts at noon, so it is past one in the morning when
    // the player returns, and up to three dialogs may want closing.
    Do("back; leave 46800; wait 8; repeat 3 maybe press close; wait 8; repeat 3 maybe press close");  // a new day
    Do("press Ranking; expect RankingRankerItem; press TabBoss; wait 1; see Popup/str_RankingNoBoss");
}

TEST_F(Community, ATapOpensATeamOnBothTabs) {
    OpenRanking();
    Do("press RankingRankerItem; expect PopupStagePlayerInfo; wait 0.5; back");
    // A row of the list needs its record fetched first, so the dialog isn't there after 1.5
    // seconds and comes later.
    Do("press RankingListItem; wait 1.5; absent PopupStagePlayerInfo; expect PopupStagePlayerInfo; wait 0.5; back");
    Do("press TabBoss; wait 1; press RankingListItem; expect PopupPvpPlayerInfo; wait 0.5; back");
    // Without this record the boss tab falls back to the team of the stages.
    server.db.Run("DELETE FROM section WHERE key = 'pvpPlayerData'");
    Do("press RankingListItem[2]; expect PopupStagePlayerInfo");
}

TEST_F(Community, ABlockedControlOfTheRankingSaysThatItIsToCome) {
    OpenRanking();
    // Calls the handler by its name, with an empty argument, as a template would bind it.
    World::FindComponent<PopupRankingList>()->FindHandler("OnClickBlock")({});
    Do("see Notice/str_NotYet");
}

TEST_F(Community, TheWaitForARecordEndsInTimeOrWithItsScreen) {
    OpenRanking();
    // With a timeout of 30 seconds the network won't end the wait in time. The screen's own limit
    // does, between 8 and 10 seconds.
    Services::Get().network.delay = Services::Get().network.timeout = 30;
    Do("press RankingListItem; wait 8; absent PopupToast; within 2 see Notice/str_FailedToGetInfo; wait 0.5; back");
    Do("press RankingListItem[2]; wait 1");
    ASSERT_TRUE(CanvasController::IsCovered());
    // Closing the screen ends its wait as well. Otherwise the overlay would cover the game until
    // the answer came.
    ZO_DialogManager::Instance()->CloseAllPopUp();
    Do("wait 0.5");
    EXPECT_FALSE(CanvasController::IsCovered());
}

TEST_F(Community, EachListIsReadAnewWhenItsOwnTimeHasPassed) {
    // Returns a reference, so that the changed name lands in the stored list and not in a copy.
    const auto bossList = []() -> auto& {
        return ZO_GameData::GetLeaderBoard(ZO_PlayerData::GetStatisticsKey_WorldBoss_Elite());
    };
    OpenRanking();
    Do("press TabBoss; wait 1");
    bossList().at(0).displayName = "Yesterday";
    // Seeing the changed name after switching tabs proves that the list came from memory. After
    // 301 seconds on the other tab it is fetched again and the name is gone.
    Do("press TabStage; wait 1; press TabBoss; see Yesterday; press TabStage; leave 301; press TabBoss; wait 1");
    EXPECT_NE(bossList().at(0).displayName, "Yesterday");
}

TEST_F(Community, ThePhraseOfTheDayIsToldAsNews) {
    ZO_PlayerData::gamePlayData.tutorial = ZO_Constants::TUTORIAL_DONE;
    Do("press Chat; press ChatInput; type Up before the boars; key enter; wait 3");
    // The news takes the place of the typed words, so the channel's rows don't give the phrase
    // away.
    EXPECT_EQ(RowsWith("Rowan found the phrase of the day!"), 1);
    EXPECT_EQ(RowsWith("Up before the boars"), 0);
}
