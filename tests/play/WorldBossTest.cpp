/*
 * Plays the daily world boss from its lobby to the reward: what a battle deals, costs and scores,
 * who may enter and when, and what is left of a battle cut short by a restart, a dead line,
 * midnight or a sign-out. The fixture gives the steps in the order they need: OpenLobby, Enter,
 * then EndAndReturn or Restart. Many tests deal damage straight through Enemies().OnTakeDamage
 * instead of fighting. Record(), Score() and Diamonds() read the player data anew at each call, so
 * the same checks work before and after a restart.
 */
#include "NewPlayer.h"
#include "arena/worldboss/WorldBossPlayController.h"
#include "arena/worldboss/ZO_BattleDataManager.h"
#include "arena/worldboss/battle/BotWorldBoss.h"
#include "arena/worldboss/battle/WorldBossLevelDungeonManager.h"
#include "arena/worldboss/battle/WorldBossLevelHunterManager.h"
#include "arena/worldboss/skills/BotSkill.h"
#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "battle/scenery/CameraController.h"
#include "engine/scene/Pool.h"
#include "engine/scene/World.h"
#include "engine/view/MainCamera.h"
#include "foundation/app/GameController.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/WorldBossDamageCalculator.h"
#include "records/tables/GameData.h"
#include "ui/CanvasController.h"
#include "ui/ZO_DialogManager.h"

namespace {

using Days = ZO_BattleDataManager;

// A player who has just reached the world boss, with a team that fits that stage.
struct WorldBoss : NewPlayer {
    WorldBoss() : NewPlayer({.residents = true}) {
        // 500 is the lowest cleared stage that EntryRules lets in, and 3000 diamonds pay for many
        // battles at 200 each.
        Do("wait 5; console Tutorial 1000; console SetStageClear 500; console AddWalletMoney DA 3000");
        Grow(2500);  // in place of the bonuses that a player has by then
    }

    void Grow(int level) {
        Do(Format("console hlevel {0}; console AllMonster {0} 0; console AllWeapon 100 0", level));
        // Written after the console commands, so that the boss team is these three whatever the
        // commands do to it.
        ZO_PlayerData::hunterData.deckContainer.GetDecK(ZO_Deck::Type::WorldBoss1).botList = {3001, 3011, 3021};
    }
    void OpenLobby() {
        // Closes what is open and gives it a second to go, so that the lobby does not open over
        // the remains of another page.
        ZO_DialogManager::Instance()->CloseAllPopUp();
        game.Advance(1);
        CanvasController::RaiseGameplayEvent(GameplayEventType::OpenWorldBoss);
        game.Advance(1);
    }
    void Enter() { Do("press ButtonBattle; press acceptButton; within 10 expect Skill1; wait 1"); }
    void EndAndReturn() {
        // Ends the battle at once; waiting for its own time would take up to 95 seconds.
        WorldBossPlayController::RaiseGameplayEvent(GameplayEventType::WorldBossPlayEnd);
        Do("press ButtonClose; within 15 expect ButtonBattle; wait 2");
    }
    void Restart(int secondsAway = 0) {
        // The wait before the restart lets the last step finish. Tests that want the game killed
        // in the middle of a battle call restart themselves.
        Do(Format("wait 2; restart {0}; within 30 expect BattleHUD; wait 8", secondsAway));
    }

    // A reference to the live record: tests also write through it, for instance to set battleCount
    // or dayOffset.
    static ZO_WorldBossBattleData& Record() { return ZO_PlayerData::battleData.worldBossData; }
    static double Diamonds() { return ZO_PlayerData::GetWalletMoney("DA"); }
    static int Score() { return ZO_PlayerData::GetStatistics(Days::GetRecordKey()); }
    template <class T>
    static T& Find() {
        // The result is dereferenced unchecked, so the component must be in the scene: battle
        // types can only be asked for after Enter or GoWorldBoss.
        return *World::SceneRoot().FindInChildren<T>();
    }
    static WorldBossLevelDungeonManager& Enemies() { return Find<WorldBossLevelDungeonManager>(); }
    static int CountRewardMails() {
        // Counts by range, both ends included, and so relies on the reward types lying side by
        // side in the enum.
        return int(std::ranges::count_if(ZO_PlayerData::mailBox.mailList, [](const ZO_MailData& mail) {
            return mail.type >= int(data_MailInfo::Type::Wb_Grade1_Normal) &&
                   mail.type <= int(data_MailInfo::Type::Wb_Grade10_Elite);
        }));
    }
};

TEST_F(WorldBoss, ADayFromTheFirstBattleToItsReward) {
    OpenLobby();
    Enter();
    int most = 0;
    // Looks ten times a second for six seconds and keeps the highest count, as minions may fall
    // between two looks.
    for (int tenths = 0; tenths < 60; ++tenths) {
        game.Advance(0.1);
        most = std::max(most, int(Enemies().CountPlaying()));
    }
    EXPECT_GT(most, 1) << "minions have come";
    Do("press Skill1; press Skill2; press Skill3");
    Do("within 95 see WorldBoss/str_Damage");
    EXPECT_GT(Enemies().RageLevel(), 1);
    // The score is the total damage converted by GetStaticsValue, not the raw number.
    EXPECT_EQ(Score(), WorldBossDamageCalculator::GetStaticsValue(Enemies().TotalDamage()));
    Do("press ButtonClose; within 15 see Popup/str_WorldBossCurRank; press TabRanking; wait 2");
    const int position = ZO_GameData::GetMyLBEntry(Days::GetRecordKey())->position;
    EXPECT_GT(position, 3);
    // The position counts from 0, so position + 1 is the rank, and it must be smaller than the
    // number of entries.
    EXPECT_LT(position + 1, int(ZO_GameData::GetLeaderBoard(Days::GetRecordKey()).size())) << "somebody is behind";

    Restart(24 * 3600);
    EXPECT_EQ(Record().battleCount, 0);
    EXPECT_EQ(Score(), 0);
    ASSERT_EQ(CountRewardMails(), 1);
    const int grade = int(data_WorldBossRankerRewardInfo::FindByRank(position + 1)->state);
    // The mail's type is the first grade's type plus the state of the reward row, so a state of 0
    // means the mail for grade 1.
    EXPECT_TRUE(FindFirst(ZO_PlayerData::mailBox.mailList, &ZO_MailData::type,
                          int(data_MailInfo::Type::Wb_Grade1_Normal) + grade));
    // A second day passes, this time without a battle, and the count of mails must stay at 1.
    Restart(24 * 3600);
    EXPECT_EQ(CountRewardMails(), 1) << "nothing for a day without a battle";
}

TEST_F(WorldBoss, WhoeverMeetsItWithAWeakerTeamThanInTheStagesReadsSo) {
    Do("console MonsterLevel 3001 100; console MonsterLevel 3011 100; wait 1");
    ZO_DeckContainer& decks = ZO_PlayerData::hunterData.deckContainer;
    decks.GetDecK(ZO_Deck::Type::MainStory1).botList = {4001, 4011, 4021};
    decks.GetDecK(ZO_Deck::Type::WorldBoss1).botList = {3001, 3011};
    OpenLobby();
    // The warning stands in the same question that starts the battle. Denying it leaves the lobby
    // open for the second try.
    Do("press ButtonBattle; see Notice/str_WeakBossTeam; see Notice/str_DoBattleWorldBoss; press denyButton");
    // The same team as in the stages, so the warning must be gone.
    decks.GetDecK(ZO_Deck::Type::WorldBoss1).botList = {4001, 4011, 4021};
    Do("press ButtonBattle; see Notice/str_DoBattleWorldBoss; unseen Notice/str_WeakBossTeam");
}

// One with a tank has more power, and deals less damage.
TEST_F(WorldBoss, ATeamWithoutATankIsNoWeakerOne) {
    ZO_DeckContainer& decks = ZO_PlayerData::hunterData.deckContainer;
    decks.GetDecK(ZO_Deck::Type::MainStory1).botList = {5001, 5012, 4003};
    // The two teams differ in their second member only, so that member alone decides whether the
    // warning comes.
    decks.GetDecK(ZO_Deck::Type::WorldBoss1).botList = {5001, 5011, 4003};
    OpenLobby();
    Do("press ButtonBattle; see Notice/str_DoBattleWorldBoss; unseen Notice/str_WeakBossTeam");
}

TEST_F(WorldBoss, TheEveningsBestIsPaidInTheMorningThoughTheLineWasDead) {
    OpenLobby();
    Enter();
    // A small score is posted while the line is good. If only this one were known in the morning,
    // the reward would be too low.
    Enemies().OnTakeDamage(10);
    EndAndReturn();
    Enter();
    Enemies().OnTakeDamage(1e50);
    // Cut before the battle ends, so the great score cannot be posted in the evening and has to
    // outlast the restart to be paid as grade 1.
    Do("network off");
    WorldBossPlayController::RaiseGameplayEvent(GameplayEventType::WorldBossPlayEnd);
    Do("within 10 see WorldBoss/str_Damage");
    Restart(24 * 3600);
    EXPECT_EQ(Score(), 0);
    ASSERT_EQ(CountRewardMails(), 1);
    EXPECT_TRUE(
        FindFirst(ZO_PlayerData::mailBox.mailList, &ZO_MailData::type, int(data_MailInfo::Type::Wb_Grade1_Normal)));
}

// The ranks begin anew at a quarter past midnight.
TEST_F(WorldBoss, WhoSignsInBeforeTheRanksBeginAnewNeedNotBeatYesterdaysBest) {
    const auto restartAt = [this](int hour, int minute) {
        const Calendar now = ServerClock::Today();
        // Minutes until the wanted time, over midnight if need be: from 20:00 to 0:04 it is 4 * 60
        // + 4 - 0 = 244. Within the same hour, the wanted minute has to lie ahead.
        Restart(((hour - now.hour + 24) % 24 * 60 + minute - now.minute) * 60);
    };
    const auto fight = [this](double seconds) {
        OpenLobby();
        Enter();
        game.Advance(seconds);
        EndAndReturn();
        return Score();
    };
    restartAt(20, 0);
    const int best = fight(20);
    // Signs in twice before a quarter past, when the ranks still hold yesterday's best.
    restartAt(0, 4);
    restartAt(0, 8);
    // From 0:08 this leads past 0:30, the first minute in which EntryRules allows a battle.
    game.Advance(24 * 60);
    // A fight of one second must give today's own low score; yesterday's best may not stand in its
    // place.
    EXPECT_LT(fight(1), best);
    const int mails = CountRewardMails();
    Restart(24 * 3600);
    // That low score earns its own mail the next morning, beside those already there.
    EXPECT_EQ(CountRewardMails(), mails + 1);
}

TEST_F(WorldBoss, ABattleThatTheGameHardlyBeginsCostsNothing) {
    for (const int spent : {0, 1}) {
        Record().battleCount = spent;  // the second one costs diamonds
        OpenLobby();
        // Read before Enter, which is where a paid battle takes its diamonds.
        const double diamonds = Diamonds();
        Enter();
        // Only about four seconds of battle, against more than twelve in the tests below, where
        // the battle leaves a score.
        Do("wait 3; restart; within 30 expect BattleHUD; wait 8");
        EXPECT_EQ(Record().battleCount, spent);
        EXPECT_EQ(Diamonds(), diamonds);
    }
}

// Once a day, or each battle that goes badly could be undone.
TEST_F(WorldBoss, ABattleInWhichTheGameIsKilledCountsAndComesBackOnceADay) {
    const auto enterAndDie = [this] {
        OpenLobby();
        Enter();
        Do("wait 12; restart; within 30 expect BattleHUD; wait 8");
    };
    for (const int spent : {0, 1}) {  // the second one costs diamonds
        // Takes away the mark of the day, so that the second round gets its battle back too.
        ZO_PlayerData::gamePlayData.ClearPlayRecord(ZO_PlayRecord::GotBossBattleBack);
        Record().battleCount = spent;
        const double diamonds = Diamonds();
        enterAndDie();
        EXPECT_EQ(Record().battleCount, spent);
        EXPECT_EQ(Diamonds(), diamonds);
        // The battle is given back, but what it dealt still counts.
        EXPECT_GT(Score(), 0);
    }
    // The mark is set by now, so this battle stays spent: the count goes from 1 to 2, with no
    // second gift.
    enterAndDie();
    EXPECT_EQ(Record().battleCount, 2);
}

// Or whoever has two devices could undo each battle after all.
TEST_F(WorldBoss, ABattleThatCameBackIsKnownAtTheNextDevice) {
    OpenLobby();
    Enter();
    Do("wait 12; restart; within 30 expect BattleHUD; wait 8");
    // The second device has nothing of its own and takes over the player from the first, which has
    // already had a battle back.
    Do("device second; wait 4; restart; wait 4; press Start; press Rowan; press GoOnHere; within 30 expect BattleHUD");
    Do("wait 8");
    OpenLobby();
    // The score of the battle that was killed has to be known here too.
    Do("unseen Popup/str_WorldBossNonScore");
    Enter();
    Do("wait 12; restart; within 30 expect BattleHUD; wait 8");
    // Killed in the same way, but the gift of the day was used on the other device, so this one
    // counts.
    EXPECT_EQ(Record().battleCount, 1);
}

TEST_F(WorldBoss, ABattleThatCameBackIsKnownThoughTheClockIsPutRight) {
    OpenLobby();
    Enter();
    Do("wait 12; restart; within 30 expect BattleHUD; wait 8");
    Platform& machine = game.GetPlatform();
    // Puts the clock half an hour ahead, in microseconds, while the game runs; the wait then gives
    // it time to notice.
    machine.SetUtcMicroseconds(machine.UtcMicroseconds() + 1800 * int64_t(1'000'000));
    Do("wait 60");
    // The battle was given back, so battleCount does not tell that there was one. HasFought has to
    // know it all the same.
    EXPECT_TRUE(Days::HasFought());
}

TEST_F(WorldBoss, ABattleThatMidnightCutsShortIsYesterdays) {
    OpenLobby();
    Enter();
    // Moves the server's time on by a day in the middle of the battle, so that it ends on another
    // day than it began.
    ServerClock::shift += kTicksPerDay;  // the machine has slept
    Do("wait 12; restart 86400; within 30 expect BattleHUD; wait 8");
    EXPECT_FALSE(Days::HasFought()) << "what is known may be yesterday's score";
}

TEST_F(WorldBoss, ABattleAfterOneThatWasCutShortKeepsItsScore) {
    OpenLobby();
    Enter();
    Do("wait 12; restart; within 30 expect BattleHUD; wait 8");
    // The score of the killed battle, which was given back; the next one is therefore the first to
    // count.
    const int dealt = Score();
    EXPECT_GT(dealt, 0);

    OpenLobby();
    Enter();
    // A retreat posts nothing, and the restart after it must not take its damage for that of a
    // battle that was cut short.
    Do("wait 30; back; press acceptButton; within 15 expect ButtonBattle");
    EXPECT_EQ(Score(), dealt) << "a retreat takes none";
    Restart();
    EXPECT_EQ(Score(), dealt) << "and brings none";
    EXPECT_EQ(Record().battleCount, 1);
}

TEST_F(WorldBoss, ABattleThatSomebodySignsOutOfIsNotTheNextPlayers) {
    OpenLobby();
    Enter();
    // Only asks for the title; the battle runs on until the scene has changed, and can still keep
    // a score in between.
    ZO_GamePlay::GoTitleScene();
    Days::KeepScore(1e30);  // it goes on until the title is there
    Do("wait 3; press SignIn; within 20 expect BattleHUD");
    // A restart is when a kept score is counted, so this is where 1e30 would reach the player who
    // has signed in since.
    Restart();
    EXPECT_EQ(Score(), 0);
}

TEST_F(WorldBoss, AScoreStandsInTheLobbyThoughItIsStillOnItsWay) {
    OpenLobby();
    Enter();
    Enemies().OnTakeDamage(5e9);
    Do("network off");
    EndAndReturn();
    // Without a line the lobby shows the score it knows itself, and no rank, since that can only
    // come from the server.
    Do("see Popup/str_WorldBossCurScore 5B; see Popup/str_WorldBossNonRank");
    Do("network good; within 60 see Popup/str_WorldBossCurRank");

    // The ranking is read again before it has heard of the second one.
    Enter();
    Enemies().OnTakeDamage(9e9);
    Do("network off");
    WorldBossPlayController::RaiseGameplayEvent(GameplayEventType::WorldBossPlayEnd);
    // The line returns shortly before the lobby opens, so the ranking read there may still hold
    // 5B. The lobby has to show the 9B that it knows of.
    Do("wait 4; network good; press ButtonClose; within 15 expect ButtonBattle");
    Do("see Popup/str_WorldBossCurScore 9B; within 60 see Popup/str_WorldBossCurRank");
}

TEST_F(WorldBoss, NobodyWaitsLongForARankThatDoesNotCome) {
    OpenLobby();
    Enter();
    Enemies().OnTakeDamage(5e9);
    // Everything sent is lost though the line is not off, so no error ends the wait; the game must
    // give up by itself within 20 seconds.
    Services::Get().network.loss = 1;
    WorldBossPlayController::RaiseGameplayEvent(GameplayEventType::WorldBossPlayEnd);
    Do("within 20 expect PopupWorldBossResult");
}

TEST_F(WorldBoss, OneBattleIsFreeTwoArePaidAndTheBestCounts) {
    OpenLobby();
    const double diamonds = Diamonds();
    Enter();
    Enemies().OnTakeDamage(5e9);
    EndAndReturn();
    const int best = Score();
    EXPECT_EQ(Diamonds(), diamonds);

    Enter();
    Enemies().OnTakeDamage(1e5);
    EndAndReturn();
    // The first battle was free and the second costs 200. Its lower score leaves the best one as
    // it is.
    EXPECT_EQ(Diamonds(), diamonds - 200);
    EXPECT_EQ(Score(), best);

    // The story's reload must not take the place of what was paid for.
    Do("press ButtonBattle; see Notice/str_DoBattleWorldBossDia; wait 0.5");
    // Clicked directly rather than through Do, as the lines below have to step in at the very
    // frame in which the change of scene is requested.
    World::Find("acceptButton")->Get<Button>().Click();
    while (GameController::Instance().sceneController->requestScene != GameScenes::scWorldBoss) game.Frame();
    // A rival request right after the one for the battle. The battle that was paid for must still
    // begin.
    GameController::Instance().sceneController->RequestSceneChange(GameScenes::scGame, 0);
    Do("within 10 expect Skill1; wait 1");
    // More than the best so far, so that a retreat which posted its damage would show in the
    // score.
    Enemies().OnTakeDamage(9e10);
    Do("press ButtonRetreat; press acceptButton; within 15 expect ButtonBattle");
    Do("press ButtonBattle; see Notice/str_ExceedWorldBossCount");
    Restart();
    EXPECT_EQ(Score(), best) << "a retreat posts nothing";
    EXPECT_EQ(Record().battleCount, 3);
    // Two paid battles at 200 each; the retreat from the third gives nothing back.
    EXPECT_EQ(Diamonds(), diamonds - 400);
}

TEST_F(WorldBoss, EntryRules) {
    using enum Days::Refusal;
    constexpr auto Normal = Days::Difficult::Normal, Elite = Days::Difficult::Elite;
    OpenLobby();
    // The whole division drops the time of day, so the minutes below count from the start of the
    // current day.
    const Ticks midnight = ServerClock::Now() / kTicksPerDay * kTicksPerDay;
    // Minute 30 is 0:30 and 1434 is 23:54, the first and the last with a battle; 1500 is one
    // o'clock on the next day. Stages 500 to 1399 play Normal, and from 1400 on it is Elite.
    const struct {
        int minute, stage;
        Days::Difficult chosen;
        Days::Refusal refusal;
    } cases[] = {
        {29, 500, Normal, RanksAreCounted},
        {30, 500, Normal, None},
        {1434, 1399, Normal, None},
        {1435, 500, Normal, RanksAreCounted},
        {1500, 500, Normal, NewDay},
        {600, 499, Normal, StageTooLow},
        {600, 1399, Elite, OtherDifficulty},
        {600, 1400, Normal, OtherDifficulty},
        {600, 1400, Elite, None},
    };
    for (const auto& c : cases) {
        ServerClock::Set(midnight + c.minute * kTicksPerMinute);
        ZO_PlayerData::gamePlayData.clearStageId = c.stage;
        // Clears the difficulty chosen for the day, so that CheckEntrance takes it from the stage
        // again. Otherwise the choice of one case would hold for the next.
        Record().difficult = 0;
        Days::CheckEntrance();
        EXPECT_EQ(Days::CheckBattle(c.chosen), c.refusal) << c.minute << " " << c.stage;
    }
    ServerClock::Set(midnight + 1434 * kTicksPerMinute);
    OpenLobby();
    // Entry ends at 23:55. Opening the lobby has taken a few seconds of the last minute, so the
    // time left begins with 00:5.
    Do("see 00:5");  // so long one can still enter

    ZO_PlayerData::gamePlayData.clearStageId = 5000;
    Record().difficult = int(Normal);
    EXPECT_FALSE(Days::CheckEntrance()) << "the day keeps its difficulty";
    Record().battleCount = 1;
    // Leaves exactly 199 diamonds, one less than a second battle costs. The refusal must touch
    // neither the count nor the diamonds.
    ZO_PlayerData::AddWalletMoney("DA", 199 - Diamonds());
    EXPECT_FALSE(Days::GoBattle());
    EXPECT_EQ(Record().battleCount, 1);
    EXPECT_EQ(Diamonds(), 199);
}

TEST_F(WorldBoss, ALobbyLeftOpenOverMidnightStartsNoBattle) {
    OpenLobby();
    // Makes the record yesterday's without moving the clock, as if midnight had passed with the
    // lobby open.
    --Record().dayOffset;
    Do("press ButtonBattle; see Notice/str_StartWorldBossFail; press acceptButton; wait 3; absent ButtonBattle");
    EXPECT_EQ(Record().battleCount, 0);
}

TEST_F(WorldBoss, SkillsThatWereLostAreNotMadeAnewAtLevelOne) {
    // The coins come before the first visit, which must make the skills all the same.
    Do("console AddWalletMoney WC 10");
    OpenLobby();
    ASSERT_FALSE(Record().wb_SkillData.empty()) << "coins alone prove no earlier visit";
    Do("back; wait 2");
    Record().wb_SkillData.clear();
    OpenLobby();
    // A visit has been made, so an empty list means a loss. The lobby stays shut and leaves the
    // list empty, as new skills at level one could take the place of the real ones.
    Do("absent ButtonBattle");
    EXPECT_TRUE(Record().wb_SkillData.empty());
}

TEST_F(WorldBoss, TheConsoleEntersPastTheRulesAndTheLairComes) {
    Do("console GoWorldBoss; within 10 expect ButtonRetreat; wait 1");
    // The battle was entered without the lobby, so none is spent.
    EXPECT_EQ(Record().battleCount, 0);
    // Exactly one: the lair has come, and has not been spawned twice.
    EXPECT_EQ(Pool::Find(GlobalStrings::POOL_BG_WORLDBOSS)->CountLive(), 1);
}

TEST_F(WorldBoss, ABookFromTheOpenLobbyRaisesASkillForGood) {
    Do("console AddWalletMoney WC 100");  // before the first visit
    OpenLobby();
    Do("press TabSkills; press ButtonShop; wait 1; press item_world_03/ButtonBuy; press acceptButton; wait 3");
    ZO_DialogManager::Instance()->CloseTopDialog();
    Do("wait 1; back; wait 1");
    // The book adds one part to a skill, so the skill it was for is the one whose parts are 1.
    const auto bought = std::ranges::find(Record().wb_SkillData, 1, &ZO_WorldBossSkillData::parts);
    ASSERT_NE(bought, Record().wb_SkillData.end());
    // Copied, because the iterator does not outlive the restart below.
    const int id = bought->id;
    Do("scroll to \"1/1\"; press \"1/1\"; see Lv.2");
    // Raising the skill has used up its only part, so a second try must fail.
    EXPECT_FALSE(ZO_GamePlay::battleDataManager.DoEnchantSkill(id));
    Do("press Slot1; press WorldBossSkillSetListItem[3]; back");
    Restart();
    // After the restart the skill has level 2 and no parts left, so both were saved.
    EXPECT_EQ(ToJson(*ZO_PlayerData::battleData.FindSkill(id)), ToJson(ZO_WorldBossSkillData{id, 2, 0}));
    EXPECT_EQ(Record().wb_SelectedSkills, (std::vector{103, 102, 101}));
}

TEST_F(WorldBoss, TheBossWaitsAndRagesOneStepAHit) {
    OpenLobby();
    // Does the steps of Enter without its last wait, in which the boss would leave the state of
    // spawning that is checked below.
    Do("press ButtonBattle; press acceptButton; within 10 expect cinder_warden");
    const BotWorldBoss& boss = Find<BotWorldBoss>();
    const auto levelOf = [](int level) {
        return ZO_GamePlay::GetLevelDataWorldBossMonster(data_MonsterInfo::Rating::WorldBoss, level);
    };
    // Attack divided by that of level 1 gives the factor which buffs add. It must come back
    // unchanged when the boss rages.
    const double buff = boss.Stats().attackPower / levelOf(1).attackPoint;
    EXPECT_LT(buff, 1.5);
    EXPECT_EQ(boss.enemyState(), ENEMYSTATE::SPAWNING);

    const int first = Days::TodaysBoss().rageNormal;
    // This damage reaches just the first step of rage.
    Enemies().OnTakeDamage(levelOf(first).hpPoint);
    EXPECT_EQ(Enemies().RageLevel(), 1);
    // Enough damage for several steps, but one hit raises the rage by one only.
    Enemies().OnTakeDamage(levelOf(first + 5).hpPoint);
    EXPECT_EQ(Enemies().RageLevel(), 2);
    EXPECT_DOUBLE_EQ(boss.Stats().attackPower, buff * levelOf(first + 1).attackPoint);
    // Even a hit of 1 takes the next step, since the total already covers it.
    Enemies().OnTakeDamage(1);
    EXPECT_EQ(Enemies().RageLevel(), 3);
}

TEST_F(WorldBoss, TheBossStaysInSightOfWhoeverIsLeft) {
    ZO_PlayerData::hunterData.deckContainer.GetDecK(ZO_Deck::Type::WorldBoss1).botList = {3001, 4003};
    Do("console GoWorldBoss; within 10 expect ButtonRetreat; wait 3");
    const auto& team = Find<WorldBossLevelHunterManager>();
    const BotWorldBoss& boss = Find<BotWorldBoss>();
    // Takes the team apart one by one: each round looks at the first who is still playing and then
    // lets that one die, until FindPlaying returns null.
    for (Bot* first; (first = team.FindPlaying()); first->Die()) {  // the last one shoots from afar
        game.Advance(3);
        const Box view = MainCamera::View().View();
        // The boss needs 2.5 to its right inside the view, and the member 1 to the left.
        EXPECT_LT(boss.Position().x + 2.5f, view.max.x) << first->monsterInfo()->monsterRes;
        EXPECT_GT(first->Position().x - 1, view.min.x) << first->monsterInfo()->monsterRes;
    }
}

TEST_F(WorldBoss, SkillsHitReloadAndRunOut) {
    OpenLobby();
    Enter();
    // Alone with the boss, so that only the player's skills count.
    Find<WorldBossLevelHunterManager>().OnCleanUpDungeon();
    Do("wait 2");
    // Runs the steps and returns the damage dealt meanwhile as a multiple of one hunter skill hit,
    // so 1.5 means one and a half hits.
    const auto dealtBy = [&](const char* steps) {
        const double before = Enemies().TotalDamage();
        Do(steps);
        return (Enemies().TotalDamage() - before) / BotSkill::GetHunterSkillDamage();
    };
    EXPECT_NEAR(dealtBy("press Skill1; wait 1"), 1, 0.05);
    EXPECT_EQ(Find<BotWorldBoss>().botEffect(), data_MonsterInfo::SkillEffect::Stun);
    EXPECT_NEAR(dealtBy("press Skill3; wait 1"), 1.5, 0.05);
    // Pressed one second after its first use, Skill3 does nothing. After 15 more it works again,
    // so it reloads within 16.
    EXPECT_EQ(dealtBy("press Skill3; wait 15"), 0) << "it reloads";
    EXPECT_NEAR(dealtBy("press Skill3; wait 16"), 1.5, 0.05);
    // It has had time to reload once more, so only the limit of two uses can hold it back.
    EXPECT_EQ(dealtBy("press Skill3; wait 1"), 0) << "two uses a battle";
}

TEST_F(WorldBoss, EverySkillDoesWhatItSays) {
    OpenLobby();
    Enter();
    const Bot& boss = Find<BotWorldBoss>();
    Bot& member = *Find<WorldBossLevelHunterManager>().FindPlaying();
    // Takes half the health away, or the healing of skill 102 would have nothing to raise.
    member.DoTakeDamage(-1, -1, member.CurHealth() / 2, DamageState::None);
    const struct {
        int skillId;
        std::function<double()> rises;
    } cases[] = {
        {102, [&] { return member.CurHealth(); }},
        {104, [] { return ZO_BuffManager::specHunterBattle.attackSpeed; }},
        {105, [&] { return member.Stats().ccRegister; }},
        {106, [&] { return member.Stats().dashSpeed; }},
        {108, [&] { return boss.Stats().debuff_ArmorBreak; }},
    };
    for (const auto& [skillId, rises] : cases) {
        const double before = rises();
        // Spawned straight from the pool, so neither slots nor reloading nor the number of uses
        // play a part.
        Object& use = *Pool::Find(GlobalStrings::POOL_WORLD_BOSS_SKILL_EFFECT)->Spawn("BotSkill");
        use.SetPosition(Find<CameraController>().GetObject().Position());
        use.Get<BotSkill>().Initialize(ZO_WorldBossSkillLevelData::Of(*data_WorldBossSkillInfo::FindById(skillId), 1),
                                       Find<CameraController>());
        game.Advance(0.5);
        EXPECT_GT(rises(), before) << skillId;
    }
}

TEST_F(WorldBoss, ABattleWithoutARankEndsAndTakesNoBuffAlong) {
    // Such a player gets no rank and no score, so the battle must not wait for either.
    ZO_PlayerData::isGM = true;
    OpenLobby();
    // Puts 104, the skill that quickens the attack, in the first slot, so that Skill1 sets off the
    // wind.
    ZO_GamePlay::battleDataManager.DoChangeSkillSet({104, 102, 103});
    Enter();
    const auto hasWind = [] {
        return FindFirst(ZO_GamePlay::buffGame.skillBuffList, &ZO_Buff::buffId,
                         int(PassiveType::WorldBossSkill_MonmoWind));
    };
    Do("wait 2; press Skill1; wait 1");
    EXPECT_TRUE(hasWind());
    WorldBossPlayController::RaiseGameplayEvent(GameplayEventType::WorldBossPlayEnd);
    Do("see Popup/str_WorldBossNonRank; press ButtonClose; within 15 expect ButtonBattle");
    // The buff list is the one the story uses too, so the wind must be gone once the battle is
    // left.
    EXPECT_FALSE(hasWind());
    EXPECT_EQ(Score(), 0);
}

TEST_F(WorldBoss, WhatALateAnswerBringsCoversNoBattle) {
    // Each entry ends with a request sent on a slow line; the dialog is what its answer opens.
    struct {
        const char *buy, *dialog;
    } purchases[] = {
        {"press AdReward; press ButtonDia; wait 1; network slow; press ButtonSummon", "PopupGachaResult"},
        {"press BigSale; press TabWorldBoss; press item_world_03/ButtonBuy; wait 1; network slow; press acceptButton",
         "PopupNewArtifact"},
        {"press More; press Artifact; press ButtonSearch; wait 1; network slow; press ButtonAccept",
         "PopupArtifactResult"},
        {"press Chat; press ChatInput; network slow; type WILDPACT; key enter", "PopupRewardItem"}};
    Do("console AddWalletMoney WC 200; console AddWalletMoney GC 2000; wait 1");
    for (const auto& [buy, dialog] : purchases) {
        // The slow line is cut before the answer is through, so the request is still open when the
        // battle begins.
        Do(Format("{0}; wait 1; network off; wait 9; back", buy));
        OpenLobby();
        Enter();
        // The answer arrives during the battle, and its dialog must hold back.
        Do(Format("network good; wait 45; absent {0}", dialog));
        WorldBossPlayController::RaiseGameplayEvent(GameplayEventType::WorldBossPlayEnd);
        Do(Format("press ButtonClose; within 15 expect {0}; wait 1", dialog));
        ZO_DialogManager::Instance()->CloseAllPopUp();
        // Gives the next round a fresh battle, as the four rounds together need more than a day
        // allows.
        Do("console ResetWorldBoss; wait 2; maybe press More; wait 1");
    }
}

TEST_F(WorldBoss, TheGiftForAStageThatIsWonOnTheWayCoversNoBattle) {
    OpenLobby();
    // Won after the lobby has opened and before the battle, so the gift is due just as the scene
    // changes.
    ZO_GamePlay::ClearNewStage(600);
    Enter();
    Do("wait 4; absent PopupNewPresent");
    WorldBossPlayController::RaiseGameplayEvent(GameplayEventType::WorldBossPlayEnd);
    Do("press ButtonClose; within 15 expect PopupNewPresent");
}

TEST_F(WorldBoss, AResultThatNobodyClosesKeepsNobodyFromTheStory) {
    OpenLobby();
    Enter();
    WorldBossPlayController::RaiseGameplayEvent(GameplayEventType::WorldBossPlayEnd);
    // Nothing is pressed here: the result has to close by itself and lead back to the lobby.
    Do("see WorldBoss/str_Damage; within 150 expect ButtonBattle");
}

}  // namespace
