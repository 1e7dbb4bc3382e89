/*
 * Plays duels between players who use one service in turn, and checks what happens to their teams,
 * points and tickets. Begin creates a player with two tickets and answers their id; a later Start
 * under the same name resumes that player from their own data folder. Challenge fetches a rival's
 * team and enters the fight, while steps run through Do work the lobby. Own and Opponents read the
 * two sides out of the world, so they need a duel in progress.
 */
#include <gtest/gtest.h>

#include "arena/duel/Duel.h"
#include "arena/duel/PvpPlayController.h"
#include "arena/duel/PvpTeams.h"
#include "backend/ZO_PlayerData.h"
#include "engine/widgets/Button.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "program/Game.h"
#include "services/Services.h"
#include "tests/TemporaryFolder.h"
#include "tests/play/PlaySteps.h"
#include "ui/CanvasController.h"

// Players on one service, one after the other.
class Duels : public testing::Test {
protected:
    void Do(const std::string& steps, std::source_location from = std::source_location::current()) {
        PlaySteps(*game, steps, from);
    }
    void Start(const std::string& name) {
        game.reset();
        game.emplace(Game::Options{.data = root / name, .services = root / "services"});
    }
    // Answers the player's id.
    std::string Begin(const std::string& name, int level) {
        Start(name);
        Do(Format("newcomer {0}; wait 5; console Tutorial 1000; console SetStageClear 150; console hlevel {1}", name,
                  level));
        Do(Format("console AllMonster {0} 0; console AddWalletMoney PT 2; wait 1", level));
        return ZO_PlayerData::playerId;
    }
    void Challenge(const std::string& id) {
        // The team may arrive after this call has returned, so the challenge is made in the
        // callback, with a copy of the id.
        ZO_GameData::GetPvpPlayerData(id, [=](const ZO_PvpPlayerData* team) { Duel::Challenge(id, *team); });
        Do("within 10 expect OpponentHUD; wait 0.6");
    }
    static double Tickets() { return ZO_PlayerData::GetWalletMoney("PT"); }
    static FighterList& Own() { return *World::FindComponent<PvpLevelHunterManager>(); }
    static FighterList& Opponents() { return *World::FindComponent<PvpLevelEnemyManager>(); }
    static double HealthOf(const FighterList& side, int monsterId) {
        double health = 0;
        // A side without this monster adds up to 0, so a test that expects equal sides must also
        // rule out 0 == 0.
        side.Each([&](Bot& bot) { health += bot.monsterInfo()->monsterId == monsterId ? bot.Stats().maxHealth : 0; });
        return health;
    }

    // Declared before game and so destroyed after it: the folder outlives the last game's
    // shutdown.
    const TemporaryFolder root;
    std::optional<Game> game;
};

TEST_F(Duels, EachMeetsTheOthersPresentTeamAndThePointsMove) {
    const std::string strong = Begin("Mona", 1);
    // The first visit falls at level 1, the second at level 500; Lisa has to meet the later team.
    Do("press MenuBattle; press Menu_Pvp; see \"1,200 pts\"; back; console hlevel 500; console AllMonster 500 0");
    Do("press MenuBattle; press Menu_Pvp; see Popup/str_DuelYou");

    const std::string weak = Begin("Lisa", 20);
    const double coins = ZO_PlayerData::GetMoney("HC");
    Challenge(strong);  // as from the ranking: Lisa has never been in the lobby
    const int shared = ZO_GamePlay::pvpEnemyData.deckList.at(0).id;
    for (const int id : {shared, int(ZO_Constants::HUNTER_ID)})
        EXPECT_GT(HealthOf(Opponents(), id), 3 * HealthOf(Own(), id)) << id;
    // A defeat takes 8 from 1200. Mona's victory below leads from 1200 to 1212, so being
    // challenged by Lisa has not moved her points.
    Do("within 120 see \"-8 pts\"; press confirmButton; within 10 see \"1,192 pts\"");
    EXPECT_EQ(Tickets(), 1);
    EXPECT_GE(ZO_PlayerData::GetMoney("HC"), coins + Duel::kHunterCoins);

    Start("Mona");
    Do("within 20 expect BattleHUD; wait 6");
    Challenge(weak);
    Do("within 120 see \"+12 pts\"; press confirmButton; within 10 see \"1,212 pts\"");
    Do("restart; within 20 expect BattleHUD");
    EXPECT_EQ(Duel::Points(), 1212);
    EXPECT_EQ(Tickets(), 1);
}

TEST_F(Duels, AMirrorImageIsJustAsStrong) {
    Begin("Mona", 100);
    Do("console AllMonster 100 5");
    ZO_PlayerData::hunterData.deckContainer.GetDecK(ZO_Deck::Type::PVP1).botList = {4001, 5011};
    ZO_PvpPlayerData mirror = ZO_PlayerData::MakePvpPlayerData();
    // Neither id is a monster that could be fielded, so both must be skipped: two monsters and the
    // hunter make the 3 counted below.
    for (const int noMonster : {-1, int(ZO_Constants::HUNTER_ID)}) mirror.deckList.push_back({.id = noMonster});
    Duel::Challenge("other", mirror);
    Do("within 10 expect OpponentHUD; wait 0.6");
    EXPECT_EQ(Opponents().CountPlaying(), 3);
    for (const int id : {4001, 5011, int(ZO_Constants::HUNTER_ID)}) {
        EXPECT_GT(HealthOf(Own(), id), 1) << id;
        EXPECT_DOUBLE_EQ(HealthOf(Opponents(), id), HealthOf(Own(), id)) << id;
    }

    // Both sides fall within a second: the player has won.
    Own().Each([](Bot& bot) { bot.Die(); });
    game->Advance(0.5);
    Opponents().Each([](Bot& bot) { bot.Die(); });
    Do("within 10 see \"+12 pts\"");
}

TEST_F(Duels, AChangedTeamIsPublishedAtOnce) {
    const std::string me = Begin("Mona", 100);
    Do("press MenuBattle; press Menu_Pvp; press ButtonTeam; press ButtonReset; press FilterDark");
    Do("press monsterList/gloomling; press ButtonConfirm; wait 3");
    // The answer is ignored here; two seconds later the overload without a callback finds what has
    // arrived. It gives null when it has nothing, hence the ASSERT before the pointer is used.
    ZO_GameData::GetPvpPlayerData(me, [](const ZO_PvpPlayerData*) {});
    game->Advance(2);
    ASSERT_TRUE(ZO_GameData::GetPvpPlayerData(me));
    const std::vector<ZO_PvpDeckItem>& team = ZO_GameData::GetPvpPlayerData(me)->deckList;
    ASSERT_EQ(team.size(), 1u);
    EXPECT_EQ(data_MonsterInfo::Find(team[0].id)->monsterRes, "gloomling");

    Do("back; press MenuBattle; press Menu_Pvp; see Popup/str_DuelYou");
    EXPECT_FALSE(ZO_GameData::GetPvpPlayerData(me)) << "each visit reads the teams anew";
}

TEST_F(Duels, ARetreatCostsTheTicketAndNoPoints) {
    Begin("Mona", 100);
    Do("press MenuBattle; press Menu_Pvp; wait 1; press ButtonBattle; within 10 expect OpponentHUD; wait 0.5");
    // One of the two tickets is gone half a second into the fight, so the charge falls at the
    // start and not at the result.
    EXPECT_EQ(ZO_PlayerData::GetWalletForReadOnly().GetWalletMoney("PT"), 1) << "the service has taken it";
    Do("press ButtonRetreat; wait 0.5");
    World::Find("acceptButton")->Get<Button>().Click();
    while (World::FindComponent<PvpPlayController>()->state() == ModeController::State::Fighting) game->Frame();
    // A defeat announced after the retreat has already ended the fight must not take points
    // either.
    PvpPlayController::RaiseGameplayEvent(GameplayEventType::PvpDefeat);
    Do("within 10 see Popup/str_DuelYou");
    EXPECT_EQ(Duel::Points(), 1200);
    EXPECT_EQ(Tickets(), 1);
}

// Once one of their own has fallen, players could undo a defeat.
TEST_F(Duels, ADuelThatTheGameDoesNotOutliveGivesItsTicketBackWhileAllStand) {
    Begin("Mona", 100);
    for (const bool allStand : {true, false}) {
        Do("press MenuBattle; press Menu_Pvp; wait 1");
        const double tickets = Tickets();
        Do("press ButtonBattle; within 10 expect OpponentHUD; wait 1");
        if (!allStand) Own().FindPlaying()->Die();
        Do("restart; within 20 expect BattleHUD; wait 8");
        // !allStand counts as 0 or 1: from two tickets the first round must come back to 2, and
        // the second, in which one of their own has died, to 1.
        EXPECT_EQ(Tickets(), tickets - !allStand);
    }
}

TEST_F(Duels, ARivalWhoseTeamNeverComesCostsNoTicket) {
    Begin("Mona", 1);
    Do("press MenuBattle; press Menu_Pvp; see \"1,200 pts\"; wait 1");
    Begin("Lisa", 1);
    Do("press MenuBattle; press Menu_Pvp; expect ButtonBattle; wait 1");
    const double tickets = Tickets();
    Do("network off; press ButtonBattle; within 20 see Notice/str_FailedToGetInfo; network good; wait 5");
    Do("expect PopupPvpLobby");
    EXPECT_EQ(Tickets(), tickets);
}

TEST_F(Duels, TheListShowsThePlayerAsSoonAsTheServiceKnowsThePoints) {
    Begin("Mona", 1);
    Do("press MenuBattle; network slow; press Menu_Pvp; wait 8; network off; wait 8");  // the team is written
    Do("network good; press ButtonAskAgain; see \"Rank 1\"; within 30 see Popup/str_DuelYou");
}

TEST_F(Duels, AListAskedForWithoutThePointsIsReadAgainThoughTheyArriveFirst) {
    Begin("Mona", 1);
    // A reference into the running game's network, so the assignments below take effect at once
    // and decide in which order the answers come in.
    double& delay = Services::Get().network.delay;
    delay = 12;
    ZO_PlayerData::UpdatePlayerData();  // the points have to wait for it
    Do("wait 0.5");
    delay = 0.05;
    Do("press MenuBattle; press Menu_Pvp; wait 1");
    delay = 14;
    Do("wait 7");  // the list has been asked for
    delay = 6;
    Do("within 30 see Popup/str_DuelYou");
}

TEST_F(Duels, AGameThatDoesNotKnowItsPointsAsksForThem) {
    Begin("Mona", 1);
    Do("press MenuBattle; press Menu_Pvp; see \"1,200 pts\"; back; wait 1");
    // Forgets the points on the player's side alone; the next visit has to fetch the 1200 again.
    ZO_PlayerData::userStatistics.clear();  // their answer was lost
    Do("press MenuBattle; press Menu_Pvp; wait 4");
    EXPECT_EQ(Duel::Points(), 1200);
}

TEST_F(Duels, WhatIsRefusedCostsNothing) {
    const std::string me = Begin("Mona", 100);
    const auto isRefused = [&](const std::string& id) {
        const double tickets = Tickets();
        // The team can be empty, since no fight is to come of it. A refusal must leave both the
        // tickets and the screen as they were.
        Duel::Challenge(id, {});
        game->Advance(2);
        return Tickets() == tickets && !World::Find("OpponentHUD");
    };
    EXPECT_TRUE(isRefused(me));
    ZO_GameData::GameContents.pvpOpen = false;
    EXPECT_TRUE(isRefused("other"));
    Do("press MenuBattle; press Menu_Pvp; see Notice/str_NotYet");
    ZO_GameData::GameContents.pvpOpen = true;
    // Duels are open again and both tickets are spent, so this refusal has to come from the empty
    // wallet.
    ZO_PlayerData::SpendWalletMoney("PT", 2);
    EXPECT_TRUE(isRefused("other"));
}
