/*
 * Plays the dungeon, tower and adventure modes through scripted input and direct calls, and checks
 * what a run does to tickets, balances, progress, notices and scenes. The tests share one fixture
 * that raises a strong player. An Enter method drives the menus, Arrive steps frames until a run
 * has begun, and then a test kills one side, hurts the boss through its callback or lets the fight
 * run out. That order matters, because the helpers look up components that exist only while a mode
 * is loaded. Tower record, player data and server clock are global, so tests set them directly and
 * put back what would disturb the next step. A restart in the script shows what was really saved,
 * not just held in memory.
 */
#include "NewPlayer.h"
#include "backend/AuthController.h"
#include "backend/GameHost.h"
#include "backend/Staging.h"
#include "backend/ZO_PlayerData.h"
#include "battle/scenery/BotProfile.h"
#include "battle/scenery/auras/FxBuffAura.h"
#include "battle/stage/BattleRetreatButton.h"
#include "engine/data/CutPoint.h"
#include "engine/data/SaveData.h"
#include "engine/scene/World.h"
#include "foundation/app/GameController.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "modes/adventure/Adventure.h"
#include "modes/dungeon/BotDungeonBoss.h"
#include "modes/dungeon/Dungeon.h"
#include "modes/dungeon/DungeonBossHealthBar.h"
#include "modes/dungeon/DungeonLevelDungeonManager.h"
#include "modes/frame/ModeController.h"
#include "modes/frame/ModeTeam.h"
#include "modes/frame/WaveRunner.h"
#include "modes/tower/Tower.h"
#include "modes/tower/TribeRemainWaveText.h"
#include "monster/blessings/MainBuffController.h"
#include "program/InReach.h"
#include "records/tables/GameData.h"
#include "services/Services.h"
#include "ui/ZO_DialogManager.h"

namespace {

// GoogleTest builds a new fixture for each TEST_F, so the script in the constructor runs before
// every one of these tests and none inherits another's fixture members.
struct SideModes : NewPlayer {
    // Bound after NewPlayer is constructed and before the constructor body runs, so the tables
    // must hold the Fire row by then.
    const data_DungeonInfo& fire = *data_DungeonInfo::Find(data_DungeonInfo::Type::Fire);

    SideModes() {
        // The five tickets per mode are a number that the tests count with: three dungeon entries
        // leave 2, and a sweep of three leaves too few for a second one.
        Do("console Tutorial 1000; console SetStageClear 2900; console AddWalletMoney DT 5; "
           "console AddWalletMoney TT 5; console AddWalletMoney AT 5; console hlevel 2500; "
           "console AllMonster 2000 5; console AllWeapon 2000 5; wait 3");
    }

    void EnterDungeon() { Enter(fire); }
    // The dungeon's button carries the name of its type, which is why NameOf can serve as the
    // target of a press. The last press accepts the question that precedes the entry.
    void Enter(const data_DungeonInfo& dungeon) {
        Do(Format("press MenuBattle; press Menu_Dungeon; press {0}; press ButtonEnter; press acceptButton",
                  NameOf(dungeon.type)));
        Arrive();
    }
    // Picks a party of one chosen monster before entering. Tests that come here more than once
    // reset the tower record first, so that each pass starts from the same state.
    void EnterTower() {
        Do("press MenuBattle; press Menu_TribeTower; press ButtonChallenge; press Monster1021; press ButtonEnter;"
           "press acceptButton");
        Arrive();
    }
    void EnterAdventure() {
        Do("press MenuBattle; press Menu_Adventure; press Land1; press ButtonEnter");
        Arrive();
    }
    // Steps at most 600 frames. A controller alone is not enough, since it exists for a while with
    // a run count of 0, before the first run begins. A failed assertion ends this helper, not the
    // test that called it.
    void Arrive() {
        for (int i = 0; i < 600 && !(Controller() && Controller()->CountRuns() > 0); ++i) game.Frame();
        ASSERT_TRUE(Controller());
    }

    // Adds up parts and not entries, so another copy of a monster that is already owned counts
    // too: entries with 3 and 1 parts give 4.
    static int CountMonsters() {
        int copies = 0;
        for (const ZO_MonsterData& monster : ZO_PlayerData::monsterInventory.monsters) copies += monster.parts;
        return copies;
    }
    // Looked up anew on each call because scene changes bring and remove it. Null means that no
    // mode is loaded, and several tests check for exactly that.
    static ModeController* Controller() { return World::FindComponent<ModeController>(); }
    // Dereferences the controller unchecked, so call it only after Arrive and before the mode is
    // left.
    static bool IsFighting() { return Controller()->state() == ModeController::State::Fighting; }
    // Side is a component that hands out its bots through Each: ModeTeam for the player's side,
    // WaveRunner for the enemies. It kills those in play at this moment; a wave that comes later
    // needs another call, which is why FightOut often receives it as its callback.
    template <class Side>
    static void Slay() {
        World::FindComponent<Side>()->Each([](Bot& bot) {
            if (bot.isPlaying()) bot.Die();
        });
    }
    // The seconds that it took.
    double FightOut(const std::function<void()>& eachFrame = [] {}) {
        // Measured on the game's clock, not the real one. The limit of 600 ends a fight that never
        // leaves the Fighting state, so a broken run fails its test instead of hanging.
        const double began = Time::now;
        while (IsFighting() && Time::now < began + 600) {
            // Runs before the frame, so whatever the callback kills or hurts is handled in the
            // frame that follows.
            eachFrame();
            game.Frame();
        }
        return Time::now - began;
    }
    // Counts the components of one type below the controller whose object is active, so hidden
    // ones left in the tree do not add to the number.
    template <class T>
    static size_t CountShown() {
        std::vector<T*> all;
        Controller()->GetObject().CollectInChildren(all);
        return std::ranges::count_if(all, [](T* each) { return each->GetObject().IsActive(); });
    }
};

TEST_F(SideModes, EveryWayOutWithoutAWinReopensTheLobbyAndChangesNothing) {
    // Pairs each way in with the popup that has to be open again after the run. With three ways
    // out this makes nine runs.
    const struct {
        void (SideModes::*enter)();
        const char* lobby;
    } modes[] = {{&SideModes::EnterDungeon, "PopupDungeonList"},
                 {&SideModes::EnterTower, "PopupTribeTower"},
                 {&SideModes::EnterAdventure, "PopupAdventure"}};
    for (const auto& mode : modes)
        for (const std::string way : {"press ButtonRetreat; press acceptButton", "back; press acceptButton", ""}) {
            SCOPED_TRACE(mode.lobby + (": " + way));
            // Without the reset, a later tower pass would start from the record and party that the
            // pass before it left.
            Tower::Record().Reset(ServerClock::Today().isoWeek);
            (this->*mode.enter)();
            game.Advance(0.8);
            // The empty string stands for defeat: the team is wiped out and the notice is awaited,
            // where the other two ways press buttons.
            if (way.empty()) Slay<ModeTeam>();
            Do(way.empty() ? "see Notice/str_TryAgain" : way);
            Do(std::string("within 10 expect ") + mode.lobby + "; wait 1; back; wait 1");
            EXPECT_EQ(Dungeon::ClearedLevel(fire) + Adventure::Progress(), 0);
        }
    EXPECT_EQ(Tower::Record().floor, 0);
    // Five tickets less the three dungeon entries, one for each way out. Leaving or losing does
    // not bring a ticket back here.
    EXPECT_EQ(Dungeon::Tickets(), 2);
}

// Or a ticket, of which the shop sells fifty a day, pays less than a second of the stages that lie behind them.
TEST_F(SideModes, DungeonsGoAsDeepAsTheStoryIsLong) {
    // The deepest level has to match the last stage of the story exactly. The reward for all five
    // bars must also stay finite there, which catches a formula that overflows to infinity or NaN.
    for (const data_DungeonInfo& dungeon : Tables().dungeonInfoList) {
        EXPECT_EQ(Dungeon::RecommendedStage(int(dungeon.maxDungeon)), ZO_Constants::MAX_STAGE_IN_WORLD);
        EXPECT_TRUE(std::isfinite(ZO_GamePlay::CalculateDungeonReward(dungeon, int(dungeon.maxDungeon), 5)));
    }
}

TEST_F(SideModes, ASweepBringsAMonsterForEachTicketWhateverIsDrawn) {
    constexpr int kHighestDrawFirst = 581291;
    // A fixed seed makes the draws repeat, so the test meets the same first draw each time it
    // runs.
    Platform::Get().random.Seed(kHighestDrawFirst);
    EXPECT_EQ(data_DungeonInfo::CalculateMonsterReward(fire.type, 30, 10).size(), 10);
}

// Whoever tries a hard area twenty times before the way back has minutes of the story's gold from it.
TEST_F(SideModes, WhatAPetStealsOutlastsAKillAfterALostRun) {
    EnterAdventure();
    ZO_GamePlay::RequestPetSkillTheftMoney(ItemType::Gold, 1000);
    // Read before the team falls, so the saved copy has to contain the theft although the run
    // itself is lost.
    const double gold = Purse::Owned(ItemType::Gold);
    Slay<ModeTeam>();
    Do("see Notice/str_TryAgain");
    // Stands in for a kill of the app: the device's save is read into a separate object, and
    // whatever exists only in memory would be missing from it.
    ZO_LocalSaveData copy;
    SaveData::Load("TAG_LOCAL_DATA", copy);
    EXPECT_EQ(copy.local_gamePlaydata.GetMoney("GD"), gold);
}

TEST_F(SideModes, TheLastFloorOffersItselfAgain) {
    Do(Format("console AllDungeonClear {0}", fire.maxDungeon));
    EnterDungeon();
    // One call breaks one bar however large the number is, so the loop needs as many calls as the
    // boss has lives, with time between them.
    for (int life = 0; life < Tables().constData.dungeonBossLife; ++life) {
        World::FindComponent<DungeonBossHealthBar>()->UpdateHealth(1e300);
        game.Advance(2);
    }
    Do("within 20 see Notice/str_TryAgain");
    // Stays at the maximum. A win on the last level must not count on to a level that the table
    // does not have.
    EXPECT_EQ(Dungeon::ClearedLevel(fire), int(fire.maxDungeon));
}

// While it loads, nobody hears the answer.
TEST_F(SideModes, TheDeviceKnowsThePriceOfABattleBeforeItIsPaid) {
    const int tickets = Dungeon::Tickets();
    // Called at the cut points that the game passes. It does nothing until the ticket has gone,
    // and from then on each arrival must find the device's copy up to date.
    onCutPoint = [&](CutPoint point) {
        if (point != CutPoint::Arrived || Dungeon::Tickets() == tickets) return;
        EXPECT_TRUE(IsDeviceCopyCurrent()) << "a kill would take the ticket";
    };
    EnterDungeon();
    // The callback refers to a local variable of this test, so it must not remain installed once
    // the test returns.
    onCutPoint = nullptr;
}

// Or gives the ticket back. Whoever leaves by choice reads that the broken bars pay nothing.
TEST_F(SideModes, ARunThatTheGameDoesNotOutlivePaysForTheBarsThatWereBroken) {
    game.restsFight = true;  // nothing else is earned
    // bars is how many the test breaks, paidBars how many it expects to be paid. They differ only
    // in the last row, where the player leaves by choice.
    const struct {
        const char* way;
        int bars, paidBars;
    } ends[] = {{"restart", 0, 0},
                {"restart", 2, 2},
                {"close", 2, 2},
                {"back; press acceptButton; within 10 expect PopupDungeonList; wait 1", 2, 0}};
    for (const auto& end : ends) {
        SCOPED_TRACE(end.way);
        // Taken before the entry, so the price is part of the comparison, while coins and monsters
        // are taken after it and show only what the run brings.
        const int tickets = Dungeon::Tickets();
        EnterDungeon();
        const double coins = Purse::Owned(ItemType::HunterCoin);
        const int monsters = CountMonsters();
        // Without this callback the team's hits do not reach the boss, so the bars broken below
        // are the only ones.
        World::FindComponent<BotDungeonBoss>()->onTakeDamage = nullptr;
        for (int bar = 0; bar < end.bars; ++bar) {
            World::FindComponent<DungeonBossHealthBar>()->UpdateHealth(1e300);
            game.Advance(2);
        }
        // The balance is compared exactly, so the expected pay is cut down to whole coins first.
        const double pay = std::trunc(ZO_GamePlay::CalculateDungeonReward(fire, 1, end.paidBars));
        // Only closing and the unpaid rows act here. A row that restarts with paid bars relies on
        // the restart below, and the first row therefore restarts twice, which must change nothing
        // further.
        if (end.way == std::string("close"))
            game.Close();
        else if (end.paidBars == 0)
            Do(end.way);
        Do("restart; within 20 expect BattleHUD; wait 8");
        EXPECT_EQ(Purse::Owned(ItemType::HunterCoin), coins + pay);
        // The comparison adds 1 or 0: a run with a paid bar brings one monster, whether two bars
        // were broken or more, and an unpaid run brings none.
        EXPECT_EQ(CountMonsters(), monsters + (end.paidBars > 0));
        // A restart before any bar is broken leaves the ticket count as it was before the entry.
        // Once bars are broken the ticket is spent, even if the player leaves unpaid.
        EXPECT_EQ(Dungeon::Tickets(), tickets - (end.bars > 0));
    }
}

// The team fights on until the battlefield is gone, and whoever signs in next is another player, perhaps.
TEST_F(SideModes, ABarThatBreaksAfterTheRunIsNotOwed) {
    game.restsFight = true;
    // Two ways for a run to be over while its battlefield still stands: going to the title, and a
    // raised clear event.
    void (*const ends[])() = {[] { ZO_GamePlay::GoTitleScene(); },
                              [] { DungeonHub::RaiseGameplayEvent(GameplayEventType::ClearStage); }};
    for (const auto& end : ends) {
        EnterDungeon();
        World::FindComponent<BotDungeonBoss>()->onTakeDamage = nullptr;
        game.Advance(1);
        const double coins = Purse::Owned(ItemType::HunterCoin);
        end();
        game.Frame();
        // Comes one frame after the end, while the boss is still there to be hit. The second
        // restart below would reveal coins that were noted as owed and paid at a later start.
        World::FindComponent<DungeonBossHealthBar>()->UpdateHealth(1e300);
        Do("wait 3; maybe press SignIn; within 20 expect BattleHUD; wait 8; restart; within 20 expect BattleHUD; wait "
           "8");
        // The pointer difference is the index of the row, which tells the two ends apart when the
        // check fails.
        EXPECT_EQ(Purse::Owned(ItemType::HunterCoin), coins) << &end - ends;
    }
}

TEST_F(SideModes, TenFloorsChainByThemselvesWithOneOfEverything) {
    const double diamonds = Purse::Owned(ItemType::Diamond);
    EnterTower();
    double promised = 0;
    const std::string_view helpOfOneFloor = NameOf(PassiveType::SkillBuff_Attack);
    // Raises a buff on the first floor only. Its object is found by name, and from the second
    // floor on it must be gone.
    TribeHub::RaiseGameplayEvent(GameplayEventType::ActiveSkillBuff, int(PassiveType::SkillBuff_Attack), 1);
    EXPECT_TRUE(World::Find(helpOfOneFloor));
    for (int floor = 1; floor <= 10; ++floor) {
        ASSERT_EQ(Controller()->CountRuns(), floor);
        EXPECT_EQ(World::Find(helpOfOneFloor) != nullptr, floor == 1) << floor;
        FightOut(Slay<WaveRunner>);
        // Summed from the reward table and not from the balance, so the final comparison is
        // independent of what was actually paid.
        promised += Tower::RewardsOf(floor, false)[0].amount;
        game.Advance(8);
    }
    // A floor that built its parts again without removing the old ones would show several of each
    // after ten floors.
    EXPECT_EQ(CountShown<TribeRemainWaveText>(), 1u);
    EXPECT_EQ(CountShown<BattleRetreatButton>(), 1u);
    EXPECT_EQ(CountShown<BotStatus>(), 2u);
    Do("restart; within 20 expect BattleHUD");
    // Read after the restart, so floor and diamonds come from what was saved along the way.
    EXPECT_EQ(Tower::Record().floor, 10);
    EXPECT_EQ(Purse::Owned(ItemType::Diamond), diamonds + promised);
}

TEST_F(SideModes, TheQuestionWhetherToLeaveEndsWithTheRun) {
    EnterTower();
    // Leaves the question open while the fight is won. It has to vanish with the run, then be
    // available again on back, and vanish once more when the rewards appear.
    Do("press ButtonRetreat; see Notice/str_RetreatTribe");
    FightOut(Slay<WaveRunner>);
    Do("within 1 absent PopupToast; back; see Notice/str_RetreatTribe; wait 2.5");
    Do("expect PopupRewardItem; absent PopupToast");
}

TEST_F(SideModes, AWaveThatWasDueDoesNotComeAfterAWipe) {
    EnterTower();
    game.Advance(0.6);
    const WaveRunner& waves = *World::FindComponent<WaveRunner>();
    Slay<WaveRunner>();
    // Brackets the pause between waves: 0.2 seconds after the last enemy falls it is still wave 1,
    // and after 0.45 it is wave 2.
    game.Advance(0.2);
    EXPECT_EQ(waves.curWave(), 1);
    game.Advance(0.25);
    EXPECT_EQ(waves.curWave(), 2);
    // The enemies go first, which makes the next wave due, and the team follows before another
    // frame runs. A full second is more than twice the pause measured above, so a wave still
    // coming would show.
    Slay<WaveRunner>();
    Slay<ModeTeam>();
    game.Advance(1);
    EXPECT_EQ(waves.curWave(), 2);
}

TEST_F(SideModes, AWaveComesAheadOfAMonsterThatHasRunOn) {
    EnterTower();
    game.Advance(0.6);
    // Ends up as a team member that is not the hunter. It is then moved 40 units ahead of where
    // the others stand.
    Bot* runner = nullptr;
    World::FindComponent<ModeTeam>()->Each([&](Bot& bot) {
        if (bot.monsterInfo()->monsterId != ZO_Constants::HUNTER_ID) runner = &bot;
    });
    ASSERT_TRUE(runner);
    runner->GetObject().SetPosition(runner->Position() + Vec3{40, 0, 0});
    Slay<WaveRunner>();
    int came = 0;
    // Coarser steps of a fifteenth of a second for the long fight that follows.
    game.GetPlatform().SetStep(1.0 / 15);
    FightOut([&] {
        World::FindComponent<WaveRunner>()->Each([&](Bot& enemy) {
            // Each also hands out enemies that are no longer in play, and they would be counted
            // again every frame.
            if (!enemy.isPlaying()) return;
            EXPECT_GT(enemy.Position().x, runner->Position().x);
            ++came;
            enemy.Die();  // at once, so that nothing holds the runner up while the others come
        });
    });
    // Proves that the position check above ran throughout the waves. A run without enemies would
    // otherwise pass.
    EXPECT_GT(came, 180);
}

TEST_F(SideModes, ANewWeekEndsTheClimbAndRaisesAnotherTower) {
    EnterTower();
    // Kept from before the week turns, because OfThisWeek answers for another week afterwards.
    const data_TribeTowerInfo* before = Tower::OfThisWeek();
    FightOut(Slay<WaveRunner>);
    Do("leave 600000; within 15 see Notice/str_NewSeasonNotice; press acceptButton; expect PopupTribeTower; wait 1");
    EXPECT_NE(Tower::OfThisWeek()->tribeType, before->tribeType);
    EXPECT_EQ(Tower::Record().floor, 0);
    EXPECT_TRUE(Tower::Record().mList.empty());
    // The new season has to accept a choice of difficulty again.
    EXPECT_TRUE(Tower::SetLevel(3));
}

// Or whoever heeds the lobby climbs below their strength, and further so from month to month.
TEST(Tower, ALaterLevelAsksForNoMoreThanWhatItsEnemiesGain) {
    // Compares neighbouring levels, from 5 with 6 up to 16 with 17: the rise in the recommended
    // stage may not exceed the rise in battle power on floor 1.
    for (int level = 5; level < 17; ++level)
        EXPECT_LE(Tower::RecommendedStage(level + 1) - Tower::RecommendedStage(level),
                  Tower::BattlePower(1, level + 1) - Tower::BattlePower(1, level));
}

// Past stage 10000 that asks for many more stages: whoever heeds the lobby is held to its level for the week.
TEST_F(SideModes, WhoeverHasComeAsFarAsATowerAsksHasBeatenFarStrongerEnemies) {
    // Monster and rating are fixed, so two results differ only through the stage that is passed
    // in.
    const auto health = [](int stage) {
        return ZO_GamePlay::GetLevelDataWildMonster(1021, data_MonsterInfo::Rating::C, stage, false).hpPoint;
    };
    // Ends at level 30, or earlier once the recommended stage lies beyond the story. Up to there
    // an enemy at the recommended stage must have more than ten times the health of one at the
    // power of floor 100.
    for (int level = 1; Tower::RecommendedStage(level) <= ZO_Constants::MAX_STAGE_IN_WORLD && level <= 30; ++level)
        EXPECT_GT(health(Tower::RecommendedStage(level)), 10 * health(Tower::BattlePower(100, level))) << level;
}

TEST_F(SideModes, AFloorCountsForTheGuideThoughItsSeasonIsOverBeforeTheStoryGoesOn) {
    const auto& mission = *data_GuideMissionInfo::FindByType(data_GuideMissionInfo::Types::TribeTowerClearStage);
    Do(Format("console GuideMission {0}; wait 1", mission.id));
    // Has to come before the floor is written: a season that began on entry would set the floor
    // back to 0.
    Tower::StartSeasonIfDue();
    // One below the goal, so a single win reaches it. With a condition of 10 the record starts at
    // 9.
    Tower::Record().floor = mission.condition - 1;
    EnterTower();
    FightOut(Slay<WaveRunner>);
    Do("leave 600000; within 15 see Notice/str_NewSeasonNotice; press acceptButton; expect PopupTribeTower;"
       "within 10 press PopupOfflineReward/close; wait 1; back; within 10 see Tutorial/str_TutorialDone");
}

// Whoever has fallen asleep over the tower wakes up with what the story has earned.
TEST_F(SideModes, TheStoryGoesOnWhenNobodyAnswers) {
    for (const char* meanwhile : {"network off", "network good; leave 600000"}) {
        Tower::Record().Reset(ServerClock::Today().isoWeek);
        EnterTower();
        FightOut(Slay<WaveRunner>);
        Do(meanwhile);
        // After 20 seconds the popup still waits in the tower's scene. After another 140 without a
        // press, the story must be running again.
        game.Advance(20);
        EXPECT_TRUE(World::Find("PopupToast")) << meanwhile;
        EXPECT_EQ(SceneController::NowScene(), GameScenes::scTribe);
        game.Advance(140);
        EXPECT_EQ(SceneController::NowScene(), GameScenes::scGame) << meanwhile;
        // The next pass starts from the menus, so popups that opened in the meantime have to go.
        ZO_DialogManager::Instance()->CloseAllPopUp();
    }
}

TEST_F(SideModes, AMaintenanceEndsNoGameWhosePlayerIsAsleep) {
    EnterDungeon();
    World::FindComponent<BotDungeonBoss>()->onTakeDamage = nullptr;  // it stands until the time is over
    game.CloseServices(true);
    // A run times out after about 60 seconds, so this covers the rest of the fight and the return
    // to the story. The game may end only when the notice is accepted below.
    game.Advance(300);
    ASSERT_FALSE(game.HasEnded());
    EXPECT_EQ(SceneController::NowScene(), GameScenes::scGame);
    Do("see Notice/str_MaintenanceNotify; press acceptButton; wait 3");
    EXPECT_TRUE(game.HasEnded());
}

TEST_F(SideModes, AMaintenanceIsToldOnceTheRunIsOver) {
    EnterDungeon();
    World::FindComponent<BotDungeonBoss>()->onTakeDamage = nullptr;
    game.CloseServices(true);
    // 45 seconds lie within the run's minute, so the notice has to be held back although the
    // services have already closed.
    Do("wait 45; unseen Notice/str_MaintenanceNotify");
    EXPECT_TRUE(IsFighting());
    Do("within 90 expect BattleHUD; within 30 see Notice/str_MaintenanceNotify");
}

TEST_F(SideModes, WhoeverTheOperatorThrowsOutFightsToTheEndAndKeepsWhatThatBrings) {
    const data_DungeonInfo& ice = *data_DungeonInfo::Find(data_DungeonInfo::Type::Ice);
    for (const data_DungeonInfo* dungeon : {&fire, &ice}) {
        const bool isCountdown = dungeon == &fire;  // else a kick
        // The countdown starts before the entry: 45 seconds pass here and 30 more inside the
        // dungeon, and the game must still be running after those 75. The kick, in contrast,
        // arrives when the run is already under way.
        if (isCountdown) GameController::Instance().AdminCall(GameController::AdminType::KICKALL, 1);
        if (isCountdown) game.Advance(45);
        Enter(*dungeon);
        const Ref<Bot> boss = World::FindComponent<BotDungeonBoss>();
        // Moves the callback out of the boss: the team's hits no longer count, yet the test can
        // still deal damage through its own copy when it wants the fight to end.
        const auto hurt = std::exchange(boss->onTakeDamage, nullptr);
        if (!isCountdown) OpenOwnService().accounts.Kick("");
        game.Advance(30);
        ASSERT_FALSE(game.HasEnded()) << isCountdown;
        FightOut([&] { hurt(1e30); });
        game.Advance(60);
        EXPECT_TRUE(game.HasEnded()) << isCountdown;
        // The win has to survive the forced end, so the cleared level is read only after a new
        // start.
        Do("restart; within 20 expect BattleHUD; wait 8");
        EXPECT_EQ(Dungeon::ClearedLevel(*dungeon), 1);
    }
}

TEST_F(SideModes, AnUpdateIsToldOnceTheRunIsOver) {
    EnterAdventure();
    ZO_GameData::GameContents.appVersion_android = "1.99.0";
    AuthController::NeedAppUpdate(true);
    // The update is already demanded when the run is left. The notice must stay away during the
    // fight and appear on the way back.
    Do("wait 1; unseen Notice/str_NotifyContentsUpdate; back; press acceptButton");
    Do("within 15 see Notice/str_NotifyContentsUpdate");
}

// The difficulty begins at 1 each week, and stays for all of it.
TEST_F(SideModes, WhoeverPressesOnAtALowDifficultyReadsForWhichOneTheyAreReady) {
    // The stage is far beyond what difficulty 1 asks for, so the question names both the chosen
    // level and the recommended one. At the recommended level, further down, the second hint must
    // be missing.
    Do("console SetStageClear 8000; press MenuBattle; press Menu_TribeTower; press ButtonChallenge;"
       "press Monster1021; press ButtonEnter; see Notice/str_TribeTowerFirstTime 1");
    Do(Format("see Notice/str_TribeTowerHigherLevel {0}; back; wait 1; back; wait 1", Tower::RecommendedLevel()));
    Do(
        Format("scroll to Level{0}; press Level{0}; press ButtonChallenge; press ButtonEnter;"
               "see Notice/str_TribeTowerFirstTime {0}; unseen Notice/str_TribeTowerHigherLevel",
               Tower::RecommendedLevel()));
}

TEST_F(SideModes, TheTowersDifficultyIsKeptWithoutAClimb) {
    // The level is chosen without starting a climb, then play goes on from a second device, so the
    // choice cannot come from the first device's own storage.
    Do("press MenuBattle; press Menu_TribeTower; wait 1; back; wait 1;"
       "press MenuBattle; press Menu_TribeTower; press Level2; back; wait 2;"
       "device second; wait 4; press Start; press Rowan; press GoOnHere; within 30 expect BattleHUD");
    EXPECT_EQ(Tower::Record().level, 2);
}

TEST_F(SideModes, AWeekThatTurnsBehindTheQuestionEmptiesThePartyAndStartsNoClimb) {
    Do("press MenuBattle; press Menu_TribeTower; press Level2; press ButtonChallenge; press Monster1021;"
       "press ButtonEnter; see Notice/str_TooHighDifficult; press acceptButton; see Notice/str_TribeTowerFirstTime 2");
    // The week turns while the question is open. Accepting it must not start a climb with a party
    // and level of the old week.
    ServerClock::shift += 7 * kTicksPerDay;
    Do("press acceptButton; see Notice/str_TribeTowerInit; wait 2; expect ButtonChallenge");
    // The shift is global and outlives this test, so it is put back before the checks, which read
    // the record directly.
    ServerClock::shift = 0;
    EXPECT_FALSE(Controller());
    EXPECT_FALSE(Tower::Record().play);
    EXPECT_EQ(Tower::Record().level, 1);
    EXPECT_TRUE(Tower::Record().mList.empty());
}

TEST_F(SideModes, OnlyBuffsWithoutAnEndAreCarriedIntoADungeon) {
    const auto hasBuff = [](const data_MonsterInfo& row) { return data_PassiveData::FindByBuffId(int(row.buffType)); };
    // Both ids come from the tables: the first monster buff that has a passive entry, and the
    // first pet skill marked as a buff. Each search must find a row, since its result is
    // dereferenced at once.
    const int lasting = int(std::ranges::find_if(Tables().monsterInfoList, hasBuff)->buffType);
    const auto isBuff = [](const data_PetSkillInfo& row) { return row.isBuff; };
    const int timed = int(std::ranges::find_if(Tables().petSkillInfoList, isBuff)->passive);
    // Pays and changes the scene directly, because EnterDungeon would step past the moment this
    // test needs.
    ASSERT_TRUE(Dungeon::PayEntry(fire, 1));
    GameController::Instance().sceneController->RequestSceneChange(GameScenes::scDungeon, 0.1f);
    // Stops as soon as the controller exists, while its run count is still 0. The buffs have to be
    // placed in this gap, so that the start of the run can sort them out.
    for (int i = 0; i < 600 && !Controller(); ++i) game.Frame();
    ASSERT_EQ(Controller()->CountRuns(), 0);
    // The first entry leaves expireTime at its default, which makes it the buff without an end;
    // the second would run out after 5.
    ZO_GamePlay::buffGame.skillBuffList = {{.buffId = lasting, .level = 1},
                                           {.buffId = timed, .level = 1, .expireTime = 5}};
    Arrive();
    ASSERT_EQ(ZO_GamePlay::buffGame.skillBuffList.size(), 1u);
    EXPECT_EQ(ZO_GamePlay::buffGame.skillBuffList[0].buffId, lasting);
}

TEST_F(SideModes, TheGlowOfABlessingEndsWithItInTheMiddleOfARun) {
    // Looks at the first team member in play. A missing aura counts as no glow, so the final check
    // holds whether the aura is hidden or removed.
    const auto glows = [] {
        const auto* aura = World::FindComponent<ModeTeam>()->FindPlaying()->GetObject().FindInChildren<FxBuffAura>();
        return aura && aura->GetObject().IsActive();
    };
    EnterTower();
    const int blessing = data_SoulBuffInfo::FindByType(PassiveType::Soul_Mirrowel_AttackPower)->id;
    ZO_PlayerData::hunterData.buffData.buffList = {{.buffId = blessing, .level = 1, .expireTime = 4}};
    // The list was replaced behind the controller's back, so it has to be told to read it again.
    // With an end at 4 the glow shows after 1 second and must be gone after 5.
    World::FindComponent<MainBuffController>()->OnUpdateDate();
    Do("wait 1");
    ASSERT_TRUE(glows());
    Do("wait 4");
    EXPECT_FALSE(glows());
}

TEST_F(SideModes, WithoutATicketTheDungeonLeadsToTheShop) {
    Do("console AllDungeonClear 1");
    // Sweeps the level just opened five times, which uses up all five tickets.
    ASSERT_TRUE(Dungeon::Sweep(fire, 1, 5));
    Do("press MenuBattle; press Menu_Dungeon; press Fire; press ButtonEnter; see Notice/str_NotEnoughDungeonTicket;"
       "press acceptButton; expect PopupShop; absent PopupDungeonLevelList");
    EXPECT_FALSE(Controller());
}

// A dungeon's page begins at the last level that was won, and each pays up to four times as much as the one before.
TEST_F(SideModes, WhoeverTakesTicketsToALevelLongOutgrownReadsWhichOneIsNext) {
    Do("console SetStageClear 3000; console AllDungeonClear 25; press MenuBattle; press Menu_Dungeon; press Gold;"
       "press ButtonSweep; see Notice/str_DungeonHigherLevel 26; back; wait 1;"
       "press ButtonEnter; see Notice/str_DungeonHigherLevel 26; see Notice/str_EnterDungeun 25; back; wait 1;"
       "press Level26; press ButtonEnter; see Notice/str_EnterDungeun 26; unseen Notice/str_DungeonHigherLevel;"
       "back; wait 1; back; wait 1; console AllDungeonClear 27; press Gold;"
       "press ButtonSweep; see Popup/str_ContinuousBattle; unseen Notice/str_DungeonHigherLevel");
    // The fields are written directly, without the menus. A result of 0 means that no level counts
    // as outgrown for such a player.
    for (const auto& [stage, hardest] : {std::pair(6710, 63), {9030, 85}, {10760, 97}}) {
        ZO_PlayerData::gamePlayData.clearStageId = stage;  // of players whose teams lose the level after that
        ZO_PlayerData::gamePlayData.dungeonFireClearId = hardest;
        EXPECT_EQ(Dungeon::OutgrownLevel(fire), 0) << stage;
    }
}

TEST_F(SideModes, ALateAnswerSweepsTheLevelThatWasAskedFor) {
    Do("console AllDungeonClear 6; press MenuBattle; press Menu_Dungeon; press Fire; press Level6; network slow;"
       "press ButtonSweep; wait 1");
    // Makes the page usable while the sweep of level 6 is still waiting for its answer, so another
    // level can be selected in between.
    GameHost::uncover();  // as another request does that fails
    Do("press Level5; within 9 press acceptButton; network good; see Popup/str_TitleRewardDungeon 6");
}

TEST_F(SideModes, TwoAnswersAtOncePayForOneRun) {
    NetworkConditions& network = Services::Get().network;
    const auto now = [] { return Platform::Get().Seconds(); };
    const int tickets = Dungeon::Tickets();
    Do("press MenuBattle; press Menu_Dungeon; press Fire; press ButtonEnter; network slow; expect acceptButton");
    // The moment at which the first answer is due, worked out from the delay in force when it was
    // asked.
    const double asked = now(), answered = asked + network.delay;
    Do("press acceptButton; wait 1");
    GameHost::uncover();  // as another request does that fails
    Do("press ButtonEnter; expect acceptButton");
    // Shortens the second request's delay to what is left of the first. Asked at 100 with a delay
    // of 5, the first is due at 105; a second press at 102 then gets a delay of 3, and both
    // answers arrive together.
    network.delay = answered - now();  // a line that was stuck brings all at once
    Do("press acceptButton");
    Arrive();
    EXPECT_EQ(Dungeon::Tickets(), tickets - 1);
}

TEST_F(SideModes, TheGuardianDiesAtTheFifthBarHoweverHardItIsHit) {
    EnterDungeon();
    const double coins = Purse::Owned(ItemType::HunterCoin);
    const Ref<Bot> boss = World::FindComponent<BotDungeonBoss>();
    const double seconds = FightOut([&] { boss->onTakeDamage(1e30); });
    // Five bars have four breaks between them, each with a shield of 0.8 seconds, so even endless
    // damage needs about 3.2 seconds.
    EXPECT_NEAR(seconds, 4 * 0.8, 0.3) << "each broken bar shields it for a moment";
    EXPECT_TRUE(boss->isDead());
    EXPECT_NEAR(Purse::Owned(ItemType::HunterCoin) - coins, ZO_GamePlay::CalculateDungeonReward(fire, 1, 5), 1);

    Do("repeat 30 key enter; expect PopupRewardItem");  // an impatient key pays no ticket
    const Button& goOn = FindInView("secondButton")->Get<Button>();
    EXPECT_TRUE(goOn.icon->GetObject().IsActive()) << "it takes another ticket";
    EXPECT_EQ(goOn.icon->sprite.Name(), "Money_DungeonTicket");
    Do("press secondButton; wait 1");
    EXPECT_EQ(ZO_GamePlay::dungeonPlayData.dungeonLevelId, 2);
    Do("restart; within 20 expect BattleHUD");
    EXPECT_EQ(Dungeon::ClearedLevel(fire), 1);
    // Five tickets less two: one for the first entry and one for going on to level 2.
    EXPECT_EQ(Dungeon::Tickets(), 3);
}

TEST_F(SideModes, ARunThatTimesOutPaysForItsBarsAndRecordsNothing) {
    EnterDungeon();
    const double coins = Purse::Owned(ItemType::HunterCoin);
    Bot& boss = *World::FindComponent<BotDungeonBoss>();
    const auto& enemies = *World::FindComponent<DungeonLevelDungeonManager>();
    const auto hurt = std::exchange(boss.onTakeDamage, nullptr);
    std::set<ENEMYSTATE> states;
    const double seconds = FightOut([&] {
        // Stops hurting after the second bar, so the clock ends the run and the pay is for exactly
        // two bars.
        if (enemies.clearCount() < 2) hurt(1e30);
        // Collected over the whole minute, to show that the boss walks, attacks and uses its skill
        // instead of standing still.
        states.insert(boss.enemyState());
    });
    EXPECT_NEAR(seconds, 60, 0.2);
    for (const ENEMYSTATE state : {ENEMYSTATE::WALK, ENEMYSTATE::ATTACK, ENEMYSTATE::SKILL})
        EXPECT_TRUE(states.contains(state)) << NameOf(state);
    EXPECT_EQ(Dungeon::ClearedLevel(fire), 0);
    EXPECT_NEAR(Purse::Owned(ItemType::HunterCoin) - coins, ZO_GamePlay::CalculateDungeonReward(fire, 1, 2), 1);
}

TEST_F(SideModes, APaidEntryArrivesThoughTheStoryReloads) {
    SceneController& scenes = *GameController::Instance().sceneController;
    ASSERT_TRUE(Dungeon::PayEntry(fire, 1));
    scenes.RequestSceneChange(GameScenes::scDungeon, 0.1f);
    game.Frame();
    // A request for the story comes one frame after the one for the dungeon. It must not replace a
    // scene that has already been paid for.
    scenes.RequestSceneChange(GameScenes::scGame, 0.1f);
    Arrive();
}

TEST_F(SideModes, WhoReadsThatTheLineIsDeadFightsOn) {
    EnterDungeon();
    World::FindComponent<BotDungeonBoss>()->onTakeDamage = nullptr;      // it stands until the time is over
    CanvasHub::RaiseGameplayEvent(GameplayEventType::EnterNetworkBusy);  // as at midnight
    // Accepting may only close the notice; the controller and its fight have to be there two
    // seconds later.
    Do("within 20 see Notice/str_NetworkOrServerFail; press acceptButton; wait 2");
    ASSERT_TRUE(Controller());
    EXPECT_TRUE(IsFighting());
}

TEST_F(SideModes, AStageWonRightBeforeTheEntryIsWon) {
    Do("console GoStage 200; wait 5");
    const int fought = ZO_GamePlay::StagePlayed();
    while (!ZO_GamePlay::stageCompleted) game.Frame();
    // Requested in the gap where the stage is marked as completed but the next has not begun. The
    // win must still move the story on by one.
    GameController::Instance().sceneController->RequestSceneChange(GameScenes::scAdventure, 0.1f);
    Arrive();
    EXPECT_EQ(ZO_GamePlay::StagePlayed(), fought + 1);
}

TEST_F(SideModes, AStageWonRightBeforeAnotherIsChosenIsWon) {
    Do("console GoStage 200; console SetStageClear 200; wait 5; press Map; press Land1; wait 1");
    while (ZO_GamePlay::stageCompleted) game.Frame();
    // Read only after the earlier completed flag has cleared, so it belongs to a stage that is
    // still being fought.
    const int fought = ZO_GamePlay::StagePlayed();
    while (!ZO_GamePlay::stageCompleted) game.Frame();
    Do("press minusTen; press go; wait 2");
    EXPECT_EQ(ZO_PlayerData::gamePlayData.clearStageId, fought + 1);
    // With 200 fought, the progress must be 201 although the player has jumped back to a stage
    // below 192.
    EXPECT_LT(ZO_GamePlay::StagePlayed(), fought - 8);
}

TEST_F(SideModes, WhatTheLoginRefusesIsNeitherPaidNorCounted) {
    // Done before the login state changes, so the floor that is checked below belongs to a season
    // that has begun.
    Tower::StartSeasonIfDue();
    ZO_PlayerData::loginTrackerState = LoginTrackerState::MultiLogin;
    EXPECT_FALSE(Tower::ClearFloor(1));
    EXPECT_FALSE(Adventure::ClearStage(0));
    EXPECT_FALSE(Dungeon::FinishRun(fire, 1, 5));
    EXPECT_FALSE(Dungeon::PayEntry(fire, 1));
    EXPECT_EQ(Tower::Record().floor + Adventure::Progress() + Dungeon::ClearedLevel(fire), 0);
    EXPECT_EQ(Dungeon::Tickets(), 5);

    // Who only can't be reached refuses nothing that has been won.
    ZO_PlayerData::loginTrackerState = LoginTrackerState::Unknown;
    // With the state unknown, spending a ticket is still refused, while wins that are already
    // fought out are booked.
    EXPECT_FALSE(Dungeon::PayEntry(fire, 1));
    EXPECT_TRUE(Tower::ClearFloor(1));
    EXPECT_TRUE(Dungeon::FinishRun(fire, 1, 5));
}

// Another device has taken over, and the run leads back to the story by itself.
TEST_F(SideModes, WhoIsSignedOutAsARunEndsComesToTheTitle) {
    // Varies the gap between sign-out and the end of the run from 0 to 4 frames, since both ask
    // for a different scene. Whichever comes in between, the login scene has to win.
    for (int frames = 0; frames < 5; ++frames) {
        SCOPED_TRACE(frames);
        GameController::Instance().sceneController->RequestSceneChange(GameScenes::scAdventure, 0.1f);
        Arrive();
        GameHost::goTitleScene("Notice/str_MultiLogin");
        for (int i = 0; i < frames; ++i) game.Frame();
        AdventureHub::RaiseGameplayEvent(GameplayEventType::ClearStage);
        game.Advance(3);
        ASSERT_EQ(SceneController::NowScene(), GameScenes::scLogin) << "a game without a player";
        Do("within 9 see Notice/str_MultiLogin; press acceptButton; press SignIn; within 20 expect BattleHUD; wait 1;"
           "absent PopupAdventure");
    }
}

TEST_F(SideModes, AWinWithoutALineSaysThatItIsKept) {
    EnterAdventure();
    Do("network off");
    FightOut(Slay<WaveRunner>);
    Do("within 10 see Notice/str_SavedLater; press acceptButton; see Label/str_Victory");
    // Counted at once although the line is down.
    EXPECT_EQ(Adventure::Progress(), 1);
}

TEST_F(SideModes, AGrantListsWhatTheBalancesGain) {
    Tower::StartSeasonIfDue();
    // Sets up both kinds of grant. Floors count from 1, so 40 can be swept and 41 is the next
    // climb; adventure stages count from 0, so with 30 cleared the next is number 30.
    Do("console AllDungeonClear 3; console AdventureStage 30; console TribeFloor 40");
    // The two climbing rows name no ticket. Their field is zero-initialised and has to equal
    // ItemType::None for the check below to skip the price.
    const struct {
        std::function<Granted(int)> grant;
        ItemType ticket;
    } cases[] = {{[&](int count) { return Dungeon::Sweep(fire, 3, count); }, ItemType::DungeonTicket},
                 {[](int count) { return Tower::Sweep(40, count); }, ItemType::TribeTowerTicket},
                 {Adventure::Sweep, ItemType::AdventureTicket},
                 {[](int) { return Tower::ClearFloor(41); }},
                 {[](int) { return Adventure::ClearStage(30); }}};
    for (const auto& c : cases) {
        std::map<ItemType, double> expected;
        for (const data_ItemType& item : Tables().itemTypeList) expected[item.type] = Purse::Owned(item.type);
        const Granted listed = c.grant(3);
        ASSERT_TRUE(listed);
        // Asked before the balances are compared, so a refused grant that still changed something
        // would be noticed as well.
        EXPECT_FALSE(c.grant(3)) << "two tickets are left, and a step is climbed once";
        // Monsters are not a balance in the purse, so they are left out of the sums.
        for (const data_RewardInfo& reward : *listed)
            if (reward.rewardType != ItemType::Monster) expected[reward.rewardType] += reward.amount;
        if (c.ticket != ItemType::None) expected[c.ticket] -= 3;
        for (const auto& [item, amount] : expected) EXPECT_NEAR(Purse::Owned(item), amount, 1) << NameOf(item);
    }
}

// As after four months of long days, or eleven of short ones: nobody grows any further.
static void TrainEverything() {
    ZO_HunterData& hunter = ZO_PlayerData::hunterData;
    for (const data_SkillInfo& skill : Tables().skillInfoList) {
        // A missing skill is added before its level is set. The lookup is repeated afterwards, as
        // growing the list can move its elements.
        if (!hunter.GetSkillData(skill.id)) hunter.skillDataList.push_back({skill.id});
        hunter.GetSkillData(skill.id)->level = skill.maxLevel;
    }
    hunter.costumeAbility.slots = {{.lv = 18, .abilities = {{1, 174}, {11, 176}, {12, 178}, {17, 180}}}};
    hunter.deckContainer.GetDecK(ZO_Deck::Type::MainStory1).botList = {4003, 5001, 5002};
    for (ZO_MonsterData& monster : ZO_PlayerData::monsterInventory.monsters)
        monster.ptLv = monster.skLv = monster.skScLv = monster.ccLv = 600;
    for (const data_DeckCollectInfo& group : Tables().deckCollectionInfoList)
        ZO_PlayerData::monsterInventory.RegisterCollection(int(group.deckType));
    // Names the two parts that were changed above, so that the training is there after the restart
    // that follows.
    ZO_PlayerData::Commit({.hunterData = true, .monsterInventory = true});
}

// Or its last lands, and what they pay, stay shut for ever.
TEST_F(SideModes, WhoeverHasTrainedEverythingWinsTheHardestAreas) {
    Do("marker qa; restart; newcomer Rowan; console Tutorial 1000; console SetStageClear 20999; console hlevel 10000; "
       "console AllMonster 7000 20; console AllUMonster 7000 20;"
       "console AllWeapon 7000 20; console ArtifactAll 100; console RuneUpgrade 21; console SetLabAllLevel 10;"
       "console SetMedal 14; console ChangeExp 200000000; wait 1");
    // Comes after the console commands, because it raises only monsters that are already in the
    // inventory, and before the restart that loads the result.
    TrainEverything();
    Do("restart; within 20 expect BattleHUD; wait 9; repeat 3 maybe back; maybe press denyButton");
    for (const int area : {79, 99}) {
        Do(Format("console AdventureStage {0}", area));
        int tries = 0;
        // Up to eight tries for each area, ending with the first win, since progress then no
        // longer equals the area.
        while (Adventure::Progress() == area && tries++ < 8) {
            // Ten areas make a land: 79 gives Land8 and 99 gives Land10.
            Do(Format("press MenuBattle; press Menu_Adventure; press Land{0}; press ButtonEnter", area / 10 + 1));
            Arrive();
            // No callback here, so the team has to win by its own strength.
            FightOut();
            // The presses are optional because a win and a defeat show different popups, and both
            // must lead back to the list.
            Do("wait 3; maybe press acceptButton; maybe press secondButton; within 60 expect PopupAdventure; wait 1;"
               "repeat 3 maybe press back; wait 1");
        }
        EXPECT_EQ(Adventure::Progress(), area + 1);
    }
}

TEST_F(SideModes, TheLastAdventureStageIsFollowedByNone) {
    // With 99 cleared, the hundredth and last stage is the next one, and it lies in Land10.
    Do("console AdventureStage 99; press MenuBattle; press Menu_Adventure; press Land10; press ButtonEnter");
    Arrive();
    FightOut(Slay<WaveRunner>);
    EXPECT_EQ(World::FindComponent<WaveRunner>()->curWave(), 50);
    // Entering again after the last win must leave the info popup open and load no mode.
    Do("within 10 expect PopupAdventure; press Land10; press ButtonEnter; wait 2; expect PopupAdventureInfo");
    EXPECT_EQ(Adventure::Progress(), 100);
    EXPECT_FALSE(Controller());
}

}  // namespace
