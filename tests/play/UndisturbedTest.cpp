/*
 * Plays scripted steps on a game past its tutorial and checks that open pages outlast what the
 * battle does behind them, and that notices, news and questions come when and where they can be
 * read. The fixture's constructor runs before each test body; the bodies then mix Do() steps with
 * raised events and direct writes to player data, ServerClock or the time zone. That state is
 * shared with the running game, so conditions are set before the step that has to react to them.
 */
#include "NewPlayer.h"
#include "backend/GameHost.h"
#include "community/chat/ChatManager.h"
#include "engine/scene/World.h"
#include "engine/widgets/InputField.h"
#include "events/daily/EventThreeMeals.h"
#include "foundation/app/GameController.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GamePlay.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupInstanceToast.h"

// What a player is reading stays open, and what they are told is so.
struct Undisturbed : NewPlayer {
    Undisturbed() { Do("console Tutorial 1000; wait 8"); }
};

TEST_F(Undisturbed, NoNewSceneClosesAPage) {
    // A team this strong wins on while the map is open. The check for a stage above 100 proves
    // that scenes really changed behind the page; a battle that stood still would pass without it.
    Do("console hlevel 3400; console GoStage 99; console SetStageClear 99; wait 2");
    Do("press Map; expect PopupWorldMap; wait 60; expect PopupWorldMap");
    EXPECT_GT(ZO_GamePlay::curStageId(), 100);

    // A team that repeats a stage comes just as far.
    Do("back; console AllMonster 2500 5; console GoStage 150; console SetStageClear 150; wait 4; press toggleRepeat");
    // The list is opened only after the long run, and the 170 that follow must not close it while
    // the repeats go on.
    Do("wait 1440; press MenuHunter; press Menu_Weapon; wait 170; expect PopupWeaponList");
}

TEST_F(Undisturbed, TheBackKeyLeavesAChoiceFirst) {
    Do("console SetStageClear 2901; console ChangePetLevel 12001 5; wait 3; press MenuMonster; press Menu_Pet; wait 1");
    // The first back ends only the choice of a formation, so the page is still expected half a
    // second later. The second back closes it.
    Do("press ButtonFormation; wait 0.5; back; wait 0.5; expect PopupPetDragonSkillList; back; wait 0.5");
    Do("absent PopupPetDragonSkillList");

    Do("console AllMonster 1000 0; console AdventureStage 39; press MenuBattle; press Menu_Adventure");
    // ButtonStart belongs to the region just sent to. One back takes that choice away and must
    // leave the list of regions standing.
    Do("press ButtonSearch; press Region1/ButtonSend; expect ButtonStart; back; absent ButtonStart; expect Region1");
    Do("back; absent PopupSearchList; back; press MenuBattle; press Menu_TribeTower; press ButtonChallenge");
    Do("expect ButtonEnter; back; absent ButtonEnter; expect ButtonChallenge; back; absent PopupTribeTower");
}

TEST_F(Undisturbed, TheQuestionForARatingWaitsUntilAPageIsLeft) {
    // Event and notice come before any page is open, so the question meets the notice first, then
    // the chat, then the mission list over the chat.
    GamePlayHub::RaiseGameplayEvent(GameplayEventType::RateUs);
    PopupInstanceToast::Show("Notice/str_NoPushHere");
    Do("wait 5; absent PopupRateUs; press Chat; press Mission; expect PopupMissionList; wait 2; absent PopupRateUs");
    // Leaving the mission list is not enough, as the chat under it is still open. Only CloseChat
    // sets the question free.
    Do("back; wait 3; absent PopupRateUs; press CloseChat; within 4 expect PopupRateUs");
}

TEST_F(Undisturbed, TheBackKeyLooksPastANotice) {
    Do("press Map; expect PopupWorldMap");
    // The notice is now the newest popup. Back must pass over it and close the map.
    PopupInstanceToast::Show("Notice/str_NoPushHere");
    Do("wait 0.3; expect PopupInstanceToast; back; wait 0.5; absent PopupWorldMap; absent PopupToast");
}

TEST_F(Undisturbed, ANoticeCoversNothingThatIsRead) {
    // Moves an object's local rectangle to where the object stands, so that boxes from different
    // parents can be compared.
    const auto box = [](const Object& object) {
        const Box local = object.FindRect()->Local();
        const Vec2 at{object.Position().x, object.Position().y};
        return Box{at + local.min, at + local.max};
    };
    const struct {
        const char *steps, *read;
    } cases[] = {{"press Chat", "goChatBox"},
                 {"press CloseChat; console CallMega", "banner"},
                 {"wait 30; console CallMega; press MenuMonster", "banner"}};
    // The cases share one game: the second begins by closing the chat which the first has opened.
    for (const auto& c : cases) {
        Do(c.steps);
        // Two lines make the notice taller than usual. It is measured after 2 of its 3, and the
        // wait of 3 afterwards lets it go before the next case shows another.
        PopupInstanceToast::Show({.msg = "Your team fell\nat Greenmantle 730", .waitTime = 3});
        Do("wait 2");
        const auto* notice = World::FindComponent<PopupInstanceToast>();
        ASSERT_TRUE(notice);
        // Measures the parent of the text, not the text alone. The boxes may not even touch.
        EXPECT_LT(box(*notice->_textContents->GetObject().Parent()).max.y, box(*World::Find(c.read)).min.y) << c.read;
        Do("wait 3");
    }
}

TEST_F(Undisturbed, NewsThatCouldNotBeReadRunAfterwards) {
    // The news are held back however long the map is open, and run once it is closed. That they
    // are gone 15 later shows that they do not repeat without end.
    Do("press Map; console CallMega; wait 300; unseen News/str_SayThem; back; see News/str_SayThem");
    Do("wait 15; unseen News/str_SayThem");
}

TEST_F(Undisturbed, ANameCanBeWrittenOnWhenItWasNotRight) {
    Do("console AddWalletMoney DA 6000; press More; press Option; press toggleAccount; press rename; type Hazle");
    // After back, the keys go to the same field without a new press: "Hazle" loses two letters,
    // "Haz" is left, and "el" makes it "Hazel".
    Do("press BuyName; see Popup/str_ChangeNickNameOk; back; wait 0.5; key backspace; key backspace; type el");
    EXPECT_EQ(World::Find("inputFieldNickName")->Get<InputField>().text, "Hazel");
}

TEST_F(Undisturbed, ADefeatAfterABlessingNamesIt) {
    // Of 1800 only 5 are left, so the blessing runs out within the wait of 10 below, before the
    // fight at stage 300.
    ZO_PlayerData::hunterData.buffData.AddBuff({.buffId = 1, .level = 1, .expireTime = 1800, .useTime = 1795});
    GamePlayHub::RaiseGameplayEvent(GameplayEventType::ActiveSoulBuff);
    Do("console HunterAttack 1; console HunterDefense 1; console HunterHp 1; console AllMonster 1 0; wait 10");
    Do("console SetStageClear 299; console GoStage 300; within 90 expect PopupStageDefeat; wait 0.5");
    // Stage 300 was not cleared before, so its defeat must not name the blessing. The defeat that
    // follows the press of stageBefore has to.
    Do("unseen Notice/str_BlessingOverTip; press stageBefore; within 90 see Notice/str_BlessingOverTip");

    // The next morning, with a team that is right for the place.
    ZO_PlayerData::gamePlayData.SetPlayRecord(ZO_PlayRecord::ActiveMirrowelBuff_AttackPower);
    ZO_PlayerData::hunterData.deckContainer.GetDecK(ZO_Deck::Type::MainStory1).botList = {3011, 3012};
    // Both parts were written directly, past the game's own steps, so they are committed for the
    // restart to find them. No money was moved.
    ZO_PlayerData::Commit({.gamePlayData = true, .hunterData = true}, ZO_PlayerData::WalletChange::Stays);
    // 30000 seconds are a little over eight hours, long enough for an offline reward, which has to
    // be closed first.
    Do("wait 5; restart 30000; within 30 press PopupOfflineReward/close; within 90 see Notice/str_BlessingOverTip");
}

// Each defeat leads one stage back, but not over a region's border.
TEST_F(Undisturbed, ADefeatSaysWhereItLeads) {
    // Nothing has strengthened the new player's team here, so it loses these stages without being
    // weakened by the console.
    Do("console SetStageClear 305; console GoStage 300; within 90 see Notice/str_NextTry");
    Do("console SetStageClear 358; console GoStage 350; within 90 see Notice/str_GoToStage");
    Do("within 90 see Notice/str_GoToStageFarBehind");
}

// Behind a page that stays open all night, too. Who only reads one for a moment finds the team where it was.
TEST_F(Undisturbed, AHopelessStageIsLeftWithoutBeingAsked) {
    Do("console HunterAttack 1; console HunterDefense 1; console HunterHp 1; console AllMonster 1 0; wait 1");
    // After 60 the team must still be at 350. After 300 more it must be at 344 or lower, with the
    // map open all the while.
    Do("console SetStageClear 350; console GoStage 350; wait 2; press Map; wait 60; expect PopupWorldMap");
    EXPECT_EQ(ZO_GamePlay::StagePlayed(), 350);
    Do("wait 300; expect PopupWorldMap");
    EXPECT_LT(ZO_GamePlay::StagePlayed(), 345);
    // The notice about the retreat waits for the map to close, or nobody would read it.
    Do("back; within 5 see Notice/str_RepeatsMeanwhile");
}

TEST_F(Undisturbed, AWinNowAndThenKeepsNobodyAtAHopelessStage) {
    const std::string weaken = "console HunterAttack 1; console HunterDefense 1; console HunterHp 1; wait 1";
    // The defeats of these 110 have to be remembered. The test above shows that 60 alone leave a
    // team where it is, so the drop within the last 60 can only come if the few wins in between
    // have not wiped them out.
    Do("console AllMonster 1 0; console SetStageClear 350; console GoStage 350; " + weaken + "; press Map; wait 110");
    Do("console hlevel 5000; wait 30");
    const int reached = ZO_GamePlay::StagePlayed();
    EXPECT_GT(reached, 350);
    Do(weaken + "; wait 60; expect PopupWorldMap");
    EXPECT_LT(ZO_GamePlay::StagePlayed(), reached);
}

TEST_F(Undisturbed, TheFreeSummonComesBackByItself) {
    const auto isShown = [] { return World::Find("AdReward") != nullptr; };
    ZO_LimitedGoodsData& limits = ZO_PlayerData::GetLimitedGooldsData();
    // All three summons were last used 50 minutes ago. They are not ready yet, but are after 14
    // more, so the wait ends between 50 and 64 minutes.
    limits.adMon = limits.adWea = limits.adPet = ServerClock::Now() - 50 * kTicksPerMinute;
    // Raised only this once; the button must later appear without another event.
    GamePlayHub::RaiseGameplayEvent(GameplayEventType::CheckAdReward);
    EXPECT_FALSE(isShown());
    game.Advance(14 * 60);
    EXPECT_TRUE(isShown());
}

TEST_F(Undisturbed, ADefeatIsToldAsItWas) {
    // With an attack of 1 but much health and defense, the team neither wins nor falls, so the
    // stage ends by its time.
    Do("console HunterAttack 1; console HunterDefense 3000; console HunterHp 3000; console AllMonster 1 0");
    Do("console SetStageClear 400; console GoStage 300; within 90 see Popup/str_TimeRanOut");
    Do("within 0.1 unseen Notice/str_TimeRanOutTip; press tryAgain; wait 1");
    // This defeat happens behind the mission list and is told once the list is closed.
    Do("press Mission; wait 70; expect PopupMissionList; back; within 5 see Popup/str_TimeRanOut; wait 4");
    // Here a defeat behind the list is followed by wins with a stronger team. By the time the list
    // closes it is old news and must not be told.
    Do("press Mission; wait 70; console hlevel 9000; wait 110; back; wait 2; within 0.1 unseen Popup/str_TimeRanOut");
}

TEST_F(Undisturbed, TheChatComesBackAndLosesNoLine) {
    Do("restart 60; within 30 expect BattleHUD; network off; wait 8; press Chat; maybe press acceptButton");
    // The line that could not be sent stays in the field, which is why a bare enter sends it
    // later.
    Do("see Label/str_ChatUnreached; press ChatInput; type hello camp; key enter; see Notice/str_ChatNotSent");
    Do("network good; wait 8; key enter; wait 2; see hello camp");
    ChatManager& chat = *GameController::Instance().chatManager;
    EXPECT_TRUE(chat.IsConnected());
    EXPECT_EQ(chat.chatBox->inputField->text, "");

    // Now the connection returns while somebody is still writing. That may neither empty the field
    // nor take the keys away from it.
    Do("network off; press ChatInput; type wait for me; key enter; see Notice/str_ChatNotSent; network good");
    Do("type , please");
    EXPECT_EQ(chat.chatBox->inputField->text, "wait for me, please");
}

TEST_F(Undisturbed, NewsSayWhenTheChatBeginsToAnswer) {
    Do("console CallMega; see News/str_SayThem; unseen News/str_AfterGuide");
    // The fixture has set the tutorial to 1000; setting it back to 1 brings the other news. The
    // wait lets the first news run out.
    Do("console Tutorial 1; wait 30; console CallMega; see News/str_AfterGuide");
}

TEST_F(Undisturbed, AnAccountMadeInWinterEatsBySummerTime) {
    const struct {
        const char* moment;
        int offset, hour;  // of the account; on the wall
    } cases[] = {{"2026-01-15T08:00:00Z", 1, 9},
                 {"2026-07-15T08:00:00Z", 1, 10},
                 {"2026-01-15T08:00:00Z", 2, 9},
                 {"2026-07-15T08:00:00Z", 2, 10},
                 {"2026-07-15T08:00:00Z", 9, 17}};
    // POSIX counts hours west of Greenwich, so CET-1 lies one hour east, with summer time from the
    // end of March to the end of October.
    setenv("TZ", "CET-1CEST,M3.5.0,M10.5.0/3", 1);
    // Offsets 1 and 2 are those of accounts made in winter and in summer; both follow the wall, 9
    // in January and 10 in July. An offset of 9 does not fit this zone, so it is used as it is: 8
    // + 9 = 17.
    for (const auto& c : cases) {
        ServerClock::Set(*FromIsoText(c.moment));
        ZO_PlayerData::gamePlayData.tOffset = c.offset;
        EXPECT_EQ(ServerClock::LocalDateTime().hour, c.hour) << c.moment << ' ' << c.offset;
    }
    // The zone belongs to the whole process and would otherwise stay for later tests.
    unsetenv("TZ");
}

TEST_F(Undisturbed, TheNextMealIsNamedByTheClockOnTheWall) {
    // In the first zone, 02:40 UTC is 08:10 on the wall, so the next meal is at 09:00, which is
    // 03:30 UTC. At 09:10 a meal is already on, and the answer is the present moment.
    const struct {
        const char *zone, *moment;
        int offset;
        const char* dinner;  // the last day on which it was had there
        const char* next;
    } cases[] = {{"IST-5:30", "2026-01-15T02:40:00Z", 5, "", "2026-01-15T03:30:00Z"},
                 {"IST-5:30", "2026-01-15T03:40:00Z", 5, "", "2026-01-15T03:40:00Z"},
                 {"EST5EDT,M3.2.0,M11.1.0", "2026-01-15T23:12:00Z", -5, "2026-01-14", "2026-01-15T23:12:00Z"},
                 {"EST5EDT,M3.2.0,M11.1.0", "2026-01-15T23:12:00Z", -5, "2026-01-15", "2026-01-16T14:00:00Z"},
                 {"EST5EDT,M3.2.0,M11.1.0", "2026-01-16T00:12:00Z", -5, "2026-01-15", "2026-01-16T14:00:00Z"}};
    for (const auto& c : cases) {
        setenv("TZ", c.zone, 1);
        ServerClock::Set(*FromIsoText(c.moment));
        ZO_PlayerData::gamePlayData.tOffset = c.offset;
        auto& bought = ZO_PlayerData::GetLimitedGooldsData();
        // The day in the key is the day on the wall. In the last case UTC already has the 16th,
        // but in New York it is 19:12 on the 15th, so that dinner counts as had and the next meal
        // is at 09:00 the following morning.
        bought.limitedGoodsList = {{Format("item_meal_18@{0}", c.dinner), LimitedType::Infinity, 1}};
        EXPECT_EQ(ToIsoText(EventThreeMeals::NextMeal()), c.next) << c.moment;
    }
    unsetenv("TZ");
}

TEST_F(Undisturbed, WhatHasNoAnswerIsNeitherForgottenNorPretended) {
    Do("console AddWalletMoney GC 5000; console SetStageClear 2900; console ChangeExp 90000; wait 4");
    // The request goes out on a dead line, and its page is left before an answer can come.
    Do("press More; press Artifact; network off; press ButtonSearch; repeat 8 press minus; press ButtonAccept; wait "
       "12; back; wait 1");
    // Opened again, the page must say that the digging goes on, neither offering it anew nor
    // showing a result.
    Do("press Artifact; wait 1; press ButtonSearch; see Notice/str_StillDigging; wait 3");
    Do("back; press MenuMonster; press Menu_Lab; press Node101/ButtonUpgrade; see "
       "Notice/str_InternetDisconntedContents");
    // The result arrives by itself once the line is back, though the page that asked for it is
    // long closed.
    Do("press acceptButton; back; network good; within 60 expect PopupArtifactResult");
}

// Else the answer would act on what is chosen by then: another monster was awakened, another level swept.
TEST_F(Undisturbed, NobodyChoosesAnewWhileAnAnswerIsAwaited) {
    Do("console AllDungeonClear 6; console AddWeapon 24001 9; console AddMoney PSG 1000; console AddMoney MEM 20");
    Do("console AddWalletMoney DA 90000; console AddWalletMoney DT 5; wait 1");
    const struct {
        const char *way, *ask;
    } cases[] = {
        {"press MenuHunter; press Menu_Weapon; press Weapon24001; press TabPoten", "press ButtonPoten"},
        {"press MenuBattle; press Menu_Dungeon; press Fire; press Level6", "press ButtonSweep"},
        {"press More; press Inventory; press MonsterEggMystery; press ButtonOpen", "press acceptButton"},
        {"press MenuHunter; press Menu_Hunter; press TabLooks", "press ButtonBuy[3]"},
    };
    for (const auto& [way, ask] : cases) {
        SCOPED_TRACE(way);
        Do(way);
        // The line is slowed only after the page has settled, so that just the answer to this one
        // request is late.
        Do(std::string("wait 0.5; network slow; ") + ask + "; wait 1");
        // The cover must outlast a release that belongs to another request, and still go once its
        // own answer has come.
        CanvasHub::RaiseGameplayEvent(GameplayEventType::LeaveNetworkBusy);  // as any other answer does
        EXPECT_TRUE(GameHost::isCovered());
        Do("wait 12; network good");
        EXPECT_FALSE(GameHost::isCovered());
        // Brings the game back to where each way begins, with its first press on a menu.
        ZO_DialogManager::Instance()->CloseAllPopUp();
        Do("wait 3");
    }
}
