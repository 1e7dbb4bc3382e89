/*
 * Runs the whole game inside the test on a temporary data folder and checks that what the player
 * owns survives its end. A typical test plays steps, notes values from the static ZO_PlayerData,
 * ends the game, perhaps harms the folder, starts anew on it and compares. The end is either a
 * closed window, which leaves time for uploads, or a plain reset or a copy of the folder taken in
 * play, which stands for a kill. Values must be noted before the next start, since the new game
 * fills the same static data. The later tests turn to rewards for time away, counted from the
 * dates and seconds given to the steps.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "NewPlayer.h"
#include "backend/AuthController.h"
#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GamePlay.h"
#include "hunter/costumes/Zo_CostumeAbilityManager.h"
#include "program/Game.h"
#include "program/PlayScript.h"
#include "program/cuts/OwnProcess.h"
#include "records/tables/Mails.h"
#include "services/Services.h"
#include "services/backend/BackendServer.h"
#include "shop/summon/Summoning.h"
#include "tests/TemporaryFolder.h"

namespace fs = std::filesystem;

// Ways to spoil a file, each with the name that the trace shows. The garbling opens the file for
// reading and writing, because opening it for writing alone would empty it first: so the first 20
// bytes are overwritten and what follows them stays as it was.
static const std::pair<const char*, void (*)(const fs::path&)> kHarms[] = {
    {"cut", [](const fs::path& file) { fs::resize_file(file, fs::file_size(file) / 2); }},
    {"emptied", [](const fs::path& file) { fs::resize_file(file, 0); }},
    {"garbled", [](const fs::path& file) { std::fstream(file, std::ios::in | std::ios::out) << std::string(20, '#'); }},
    {"deleted", [](const fs::path& file) { fs::remove(file); }},
};

// Progress is never lost, whatever happens to the window, the clock, the network or the data folder.
class Progress : public testing::Test {
protected:
    // The old game goes before the new one opens the folder, as a folder in use refuses a second
    // game. It isn't asked to quit, so a test that wants a proper end calls CloseWindow first. The
    // date sets how long the player was away: 12:03 after a game begun at 12:00 and played for 100
    // seconds leaves little more than a minute.
    void Start(const std::string& date = "2026-06-01T12:00:00Z") {
        game.reset();
        game.emplace(Game::Options{.data = data, .seed = 1, .date = date});
    }
    // Needs a started game. A failed step comes back as false, so the caller decides: ASSERT where
    // the rest leans on the steps, EXPECT where the test can go on and tell more.
    bool Do(const std::string& steps) { return PlayScript(steps).Run(*game); }
    // Quit only asks for the end; the game needs the time that Advance gives it to send what is
    // pending. Afterwards there is no game, so Start has to come before the next Do.
    void CloseWindow() {
        game->GetPlatform().Quit();
        game->Advance(10);
        game.reset();
    }
    // Reads the service's own database instead of the game's memory or local save, and so shows
    // what another device would get. The player must have an account there, as the number found is
    // used unchecked.
    ZO_MainStoryPlayData StoredProgress(const std::string& player) {
        BackendServer service({.databaseFile = data / "services.db"});
        return service.sections.Read<ZO_MainStoryPlayData>(*service.accounts.FindNumber(player), "GamePlayData");
    }

    // The order matters: data is made from root, and as members are destroyed in reverse, a game
    // still running at the end of a test is gone before its folder's owner.
    const TemporaryFolder root;
    const fs::path data = root / "data";
    std::optional<Game> game;
};

// The first game stays alive in the fixture while the second is built, so it is the shared folder
// that makes the constructor throw.
TEST_F(Progress, ASecondStartOnOneFolderIsRefused) {
    Start();
    EXPECT_THROW(Game({.data = data}), std::runtime_error);
}

// The values are taken before the close and compared with "at least", because the game runs on for
// a while after Quit and may earn more.
TEST_F(Progress, ClosingTheWindowUploadsEverything) {
    Start();
    ASSERT_TRUE(Do("newcomer Rowan; wait 100"));
    const std::string player = ZO_PlayerData::playerId, device = AuthController::GetDeviceId();
    const double gold = ZO_PlayerData::GetMoney("GD");
    const int stage = ZO_PlayerData::gamePlayData.clearStageId;
    CloseWindow();
    const ZO_MainStoryPlayData stored = StoredProgress(player);
    EXPECT_GE(stored.GetMoney("GD"), gold);
    EXPECT_GE(stored.clearStageId, stage);
    EXPECT_EQ(stored.device.find(device), std::string::npos) << "it is public, and the id signs a guest in";
}

// The line turns slow after the play, so the last upload has to cross it within the ten seconds
// that CloseWindow allows.
TEST_F(Progress, OnASlowLineClosingTheWindowUploadsEverything) {
    Start();
    ASSERT_TRUE(Do("newcomer Rowan; wait 100; network slow"));
    const std::string player = ZO_PlayerData::playerId;
    const double gold = ZO_PlayerData::GetMoney("GD");
    CloseWindow();
    EXPECT_GE(StoredProgress(player).GetMoney("GD"), gold) << "another device would go on without it";
}

// The state is asserted before the stones are added, to make sure that the game has noticed the
// loss of the line and that they are earned without one. The window closes with no wait after the
// line is back. Exactly 3 also means that they are not counted twice.
TEST_F(Progress, ClosingTheWindowAsTheLineReturnsUploadsEverything) {
    Start();
    ASSERT_TRUE(Do("newcomer Rowan; wait 100; network off; wait 25"));
    ASSERT_EQ(ZO_PlayerData::loginTrackerState, LoginTrackerState::Unknown);
    ZO_PlayerData::AddMoney("SoulStone", 3);
    const std::string player = ZO_PlayerData::playerId;
    ASSERT_TRUE(Do("network good"));
    CloseWindow();
    EXPECT_EQ(StoredProgress(player).GetMoney("SoulStone"), 3) << "another device would go on without it";
}

// With a loss of 1 no message gets through. CloseWindow isn't used, as its ten seconds could cut
// the wait short: here the game is given 20, and a clock that has moved by less than 15.2 shows
// that it stopped by itself. The gold must then come from what was kept in the folder.
TEST_F(Progress, WithoutAnAnswerTheWindowClosesAllTheSame) {
    Start();
    ASSERT_TRUE(Do("newcomer Rowan; wait 100"));
    Services::Get().network.loss = 1;
    const double gold = ZO_PlayerData::GetMoney("GD"), clicked = game->GetPlatform().Seconds();
    game->GetPlatform().Quit();
    game->Advance(20);
    EXPECT_LT(game->GetPlatform().Seconds() - clicked, 15.2);
    Start("2026-06-01T12:03:00Z");
    ASSERT_TRUE(Do("within 20 expect BattleHUD"));
    EXPECT_GE(ZO_PlayerData::GetMoney("GD"), gold);
}

// The game is dropped without Quit while the line is off. The first comparison proves that the
// service lacks the gold; without it, the second could pass though the next start had sent
// nothing.
TEST_F(Progress, WhatHasGrownWithoutALineIsSentAtTheNextStart) {
    Start();
    ASSERT_TRUE(Do("newcomer Rowan; wait 100; network off; console AddMoney GD 5000; wait 2"));
    const std::string player = ZO_PlayerData::playerId;
    const double gold = ZO_PlayerData::GetMoney("GD");
    game.reset();
    EXPECT_LT(StoredProgress(player).GetMoney("GD"), gold);
    Start("2026-06-01T12:03:00Z");
    ASSERT_TRUE(Do("within 20 expect BattleHUD"));
    EXPECT_GE(StoredProgress(player).GetMoney("GD"), gold) << "another device would go on without it";
}

// The expected ability is taken from the manager behind the page, which holds the rolls, and not
// from hunterData, where it has to turn up after the restart. Comparing both as JSON covers the
// whole ability at once.
TEST_F(Progress, ClosingTheWindowKeepsWhatAnOpenPageHolds) {
    Start();
    ASSERT_TRUE(
        Do("include tools/early-game.txt; console SetStageClear 900; console AddWalletMoney GC 5000; wait 3; "
           "press MenuHunter; press Menu_Costume; repeat 4 press ButtonChange"));
    ASSERT_TRUE(Do("wait 1"));
    const std::string rolled = ToJson(ZO_GamePlay::costumeabilityManager.costumeAbility());
    CloseWindow();
    Start("2026-06-01T12:03:00Z");
    ASSERT_TRUE(Do("within 20 expect BattleHUD"));
    EXPECT_EQ(ToJson(ZO_PlayerData::hunterData.costumeAbility), rolled);
}

// The folder is deleted for each network, so the summon count starts from nothing and 11 can come
// from this draw alone: 0 would be a lost draw, 22 one that was given twice. Copies are compared
// with those from before, as a newcomer may own some already. The callback is empty because the
// game is closed without waiting for the result.
TEST_F(Progress, ClosingTheWindowWaitsForASummonThatIsPaid) {
    const NetworkConditions networks[] = {{}, {.delay = 1}, {.delay = 6}, {.loss = 1}};
    for (const NetworkConditions& network : networks) {
        SCOPED_TRACE(network.delay);
        game.reset();
        std::filesystem::remove_all(data);
        Start();
        ASSERT_TRUE(Do("newcomer Rowan; console AddWalletMoney MG 10; wait 8"));
        const int before = CountMonsterCopies();
        Services::Get().network = network;
        Summoning::Draw(
            *data_GachaShopInfo::Find(GachaType::Type_11, GachaCategory::Monster, GachaMoneyType::Ticket_Monster),
            [](const Summoning::Result&) {});
        if (network.loss > 0) ASSERT_TRUE(Do("wait 40; network good"));  // every try has gone unanswered
        CloseWindow();
        Start("2026-06-01T12:03:00Z");
        ASSERT_TRUE(Do("within 20 expect BattleHUD"));
        EXPECT_EQ(ZO_PlayerData::GetGachaCount(GachaCategory::Monster), 11);
        EXPECT_EQ(CountMonsterCopies(), before + 11);
    }
}

// Takes one good folder and harms a single file of it at a time, in each of the four ways. Every
// round begins with a fresh copy, so that harms don't add up and a failure belongs to the file and
// harm in its trace.
TEST_F(Progress, NoHarmToOneFileCostsThePlayer) {
    Start();
    ASSERT_TRUE(Do("newcomer Rowan; wait 100"));
    const std::string player = ZO_PlayerData::playerId;
    const int stage = ZO_PlayerData::gamePlayData.clearStageId;
    CloseWindow();
    // Copied after the close, when no game is writing to the folder any more.
    fs::copy(data, root / "whole", fs::copy_options::recursive);

    // Harm to these files has to be told to the player in a notice that names the file. For others
    // no notice is asked for, but the game must still reach the battle with the same player and
    // stage.
    const std::set<std::string> needed = {"services.db", "platform.json", "Preferences.json", "TAG_LOCAL_DATA.json"};
    // The loop lists the copy and not the data folder, which is deleted and filled again inside
    // it.
    for (const auto& entry : fs::directory_iterator(root / "whole")) {
        const std::string name = entry.path().filename();
        for (const auto& [harm, inflict] : kHarms) {
            SCOPED_TRACE(name + " " + harm);
            game.reset();
            fs::remove_all(data);
            fs::copy(root / "whole", data, fs::copy_options::recursive);
            inflict(data / name);
            Start("2026-06-01T12:03:00Z");
            if (needed.contains(name)) EXPECT_TRUE(Do("within 20 see " + name + "; press acceptButton"));
            ASSERT_TRUE(Do("within 20 expect BattleHUD"));
            EXPECT_EQ(ZO_PlayerData::playerId, player);
            EXPECT_GE(ZO_PlayerData::gamePlayData.clearStageId, stage);
        }
    }
}

// The diamonds are added after the backup is known to exist, so the backup alone can't bring them
// back. They must return from what else the folder holds once the database is emptied.
TEST_F(Progress, WhatWasEarnedSinceTheBackupStaysWithIt) {
    Start();
    ASSERT_TRUE(Do("newcomer Rowan; wait 130"));
    ASSERT_TRUE(fs::exists(data / "services.db.backup"));
    ZO_PlayerData::AddWalletMoney("DA", 500);
    ZO_PlayerData::Commit({.gamePlayData = true});
    ASSERT_TRUE(Do("wait 5"));
    const double diamonds = ZO_PlayerData::GetWalletMoney("DA");
    // Copied while the game runs, as a crash would leave it. The copy takes the place of the data
    // folder by a rename, which needs the old folder out of the way first.
    fs::copy(data, root / "crashed", fs::copy_options::recursive);
    game.reset();
    fs::remove_all(data);
    fs::rename(root / "crashed", data);
    fs::resize_file(data / "services.db", 0);
    // The second start shows that the recovery was kept and isn't applied again: the amount must
    // be equal both times, neither less nor more.
    for (int starts = 0; starts < 2; ++starts) {
        Start("2026-06-01T12:05:00Z");
        EXPECT_TRUE(Do("within 20 expect BattleHUD; wait 5"));
        EXPECT_EQ(ZO_PlayerData::GetWalletMoney("DA"), diamonds);
    }
}

// With the account unreadable or wrong the game can't tell whose progress to load, so it has to
// ask. Choosing the profile must lead back to the same player and not to a new one.
TEST_F(Progress, WhoseGamesAccountIsLostIsAskedForIt) {
    Start();
    ASSERT_TRUE(Do("newcomer Rowan; wait 100"));
    const std::string player = ZO_PlayerData::playerId;
    CloseWindow();
    fs::copy(data, root / "whole", fs::copy_options::recursive);
    std::vector<std::pair<const char*, void (*)(const fs::path&)>> harms(std::begin(kHarms), std::end(kHarms));
    // Unlike the other harms this one leaves a well-formed file: it can be read, but names an
    // account that isn't this player's.
    harms.emplace_back("another device's", [](const fs::path& file) {
        std::ofstream(file) << R"({"gamesAccount":"0123456789ABCDEF0123","hasConsent":true})";
    });
    for (const auto& [harm, inflict] : harms) {
        SCOPED_TRACE(harm);
        game.reset();
        fs::remove_all(data);
        fs::copy(root / "whole", data, fs::copy_options::recursive);
        // The spare is harmed along with the file, or the game could take the account from it and
        // would have no need to ask.
        for (const char* copy : {"platform.json", "platform.json.spare"}) inflict(data / copy);
        Start("2026-06-01T12:03:00Z");
        EXPECT_TRUE(Do("within 20 expect PopupGamesProfile; press Rowan; within 20 expect BattleHUD"));
        EXPECT_EQ(ZO_PlayerData::playerId, player);
    }
}

// The harm is done to the database's write-ahead log, which matters after a crash, when it may
// hold changes that the database file doesn't have yet. An update is sent just before the copy to
// have fresh ones.
TEST_F(Progress, ALogThatIsHarmedAfterACrashIsNamed) {
    Start();
    ASSERT_TRUE(Do("newcomer Rowan; wait 200"));
    ZO_PlayerData::reservePacket.Add({.gamePlayData = true, .hunterData = true});
    ZO_PlayerData::UpdatePlayerData([](bool) {});
    ASSERT_TRUE(Do("wait 5"));
    const std::string player = ZO_PlayerData::playerId;
    const int stage = ZO_PlayerData::localData.local_gamePlaydata.clearStageId;
    fs::copy(data, root / "crashed", fs::copy_options::recursive);

    // Puts the crashed folder back, harms its log and starts, so each call begins from the same
    // crash.
    const auto startAfter = [&](void (*inflict)(const fs::path&)) {
        game.reset();
        fs::remove_all(data);
        fs::copy(root / "crashed", data, fs::copy_options::recursive);
        inflict(data / "services.db-wal");
        Start("2026-06-01T12:05:00Z");
    };
    // The first start harms nothing. As it brings no notice, the notices in the loop below are due
    // to the harm and not to the crash.
    startAfter([](const fs::path&) {});
    EXPECT_TRUE(Do("within 20 expect BattleHUD; absent PopupToast")) << "a crash alone costs nothing";
    for (const auto& [harm, inflict] : kHarms) {
        SCOPED_TRACE(harm);
        // The log is written over from its start: its second half is of no use anyway.
        const auto cutShort = [](const fs::path& file) { fs::resize_file(file, 1000); };
        // The names are compared as strings, since two char pointers would compare by address. The
        // plus turns the lambda into a plain function pointer, the type of inflict.
        startAfter(harm == std::string("cut") ? +cutShort : inflict);
        EXPECT_TRUE(Do("within 20 see services.db; press acceptButton; within 20 expect BattleHUD"));
        EXPECT_EQ(ZO_PlayerData::playerId, player);
        EXPECT_GE(ZO_PlayerData::gamePlayData.clearStageId, stage);
    }
}

// Goes through the life of a notice: shown at the first failure, silent once saving works, shown
// again when it fails again, not piled up, and still there after a restart.
TEST_F(Progress, AFileThatCannotBeWrittenIsNamedAtOnce) {
    Start();
    ASSERT_TRUE(Do("newcomer Rowan; wait 5"));
    // Writing to /dev/full fails as on a full disk. The link takes the name under which the new
    // file is written, before it replaces the old one. It can't be created where the name is
    // taken, so the link is removed before the disk is filled again.
    const auto fillDisk = [this] {
        fs::remove(data / "TAG_LOCAL_DATA.json.spare");  // its room would do
        fs::create_symlink("/dev/full", data / "TAG_LOCAL_DATA.json.new");
    };
    fillDisk();
    ZO_PlayerData::SaveLocalData();
    EXPECT_TRUE(Do("see TAG_LOCAL_DATA.json; see No space left; press acceptButton; wait 1"));

    fs::remove(data / "TAG_LOCAL_DATA.json.new");
    ZO_PlayerData::SaveLocalData();
    EXPECT_TRUE(Do("wait 1; absent PopupToast"));
    // Two failures with a good save between them, and neither notice is accepted. The single press
    // after the loop must clear the screen, so the second failure may not have added another
    // notice.
    for (int again = 0; again < 2; ++again) {
        fillDisk();
        ZO_PlayerData::SaveLocalData();
        EXPECT_TRUE(Do("wait 1; see TAG_LOCAL_DATA.json")) << "the disk is full again";
        fs::remove(data / "TAG_LOCAL_DATA.json.new");
        ZO_PlayerData::SaveLocalData();
    }
    EXPECT_TRUE(Do("press acceptButton; wait 2; absent PopupToast")) << "one notice is enough";
    // The disk is full before the start, so the failure comes while the title is still up. The
    // notice has to last until the battle.
    fillDisk();

    game.reset();
    Start("2026-06-01T12:05:00Z");
    EXPECT_TRUE(Do("within 20 expect BattleHUD; see TAG_LOCAL_DATA.json")) << "the title left no time to read it";
}

// The running game must write its files again from memory. The copy taken afterwards, with no
// proper close, has to be enough for a full start.
TEST_F(Progress, AFolderThatIsDeletedInPlayIsWrittenAnewAtOnce) {
    Start();
    ASSERT_TRUE(Do("newcomer Rowan; wait 100"));
    const std::string player = ZO_PlayerData::playerId;
    const int stage = ZO_PlayerData::gamePlayData.clearStageId;
    fs::remove_all(data);
    EXPECT_TRUE(Do("see Notice/str_FileDeleted; press acceptButton; wait 1"));
    // The deletion took with it whatever marked the folder as used, so the refusal shows that this
    // was restored as well.
    EXPECT_THROW(Game({.data = data}), std::runtime_error) << "it is still in use";
    fs::copy(data, root / "killed", fs::copy_options::recursive);
    game.reset();
    fs::remove_all(data);
    fs::rename(root / "killed", data);
    Start("2026-06-01T12:03:00Z");
    ASSERT_TRUE(Do("within 20 expect BattleHUD"));
    EXPECT_EQ(ZO_PlayerData::playerId, player);
    EXPECT_GE(ZO_PlayerData::gamePlayData.clearStageId, stage);
}

// A laptop may be opened and closed for days before anybody looks at the game.
TEST_F(Progress, EachBreakPaysThoughNobodyClosesTheDialog) {
    Start();
    // The first break brings up the dialog, which stays open from here on. The gold is noted after
    // it, so that first reward doesn't count below.
    ASSERT_TRUE(Do("newcomer Rowan; wait 100; leave 3600; expect PopupOfflineReward; wait 1"));
    // The pay for 480 minutes is the measure in these tests. The steps leave for 28860 seconds,
    // which is 481 minutes and so just over it.
    const double gold = ZO_PlayerData::GetMoney("GD"), night = ZO_PlayerData::OfflineReward(480, 0).front().second;
    for (int i = 0; i < 3; ++i) ASSERT_TRUE(Do("leave 28860; wait 5; expect PopupOfflineReward"));
    EXPECT_GE(ZO_PlayerData::GetMoney("GD") - gold, 3 * night);
}

// A laptop may be opened for a moment only, and the game closed before it has said what the night has brought.
TEST_F(Progress, EachBreakPaysThoughNobodyStaysForTheDialog) {
    Start();
    ASSERT_TRUE(Do("newcomer Rowan; wait 100"));
    const double gold = ZO_PlayerData::GetMoney("GD"), night = ZO_PlayerData::OfflineReward(480, 0).front().second;
    // Two nights of 481 minutes after a start at noon end shortly after 04:00 of the next day. The
    // start at 13:00 adds almost nine hours, a third night: hence 2.9 and not 1.9 below.
    ASSERT_TRUE(Do("leave 28860; wait 1; leave 28860; wait 1"));
    CloseWindow();
    Start("2026-06-02T13:00:00Z");
    EXPECT_TRUE(Do("within 20 expect PopupOfflineReward; wait 1"));
    EXPECT_GT(ZO_PlayerData::GetMoney("GD") - gold, 2.9 * night);
}

// In a battle, a laptop that has woken up doesn't say it before the end.
TEST_F(Progress, EachBreakPaysThoughTheGameIsKilledBetweenThem) {
    Start();
    ASSERT_TRUE(Do("newcomer Rowan; wait 100"));
    const double gold = ZO_PlayerData::GetMoney("GD"), night = ZO_PlayerData::OfflineReward(480, 0).front().second;
    // The second night begins half a second after the first has ended, before its dialog. A result
    // near 1 would mean that the restart had swallowed one of them.
    ASSERT_TRUE(Do("leave 28860; wait 0.5; restart 28860; within 20 expect PopupOfflineReward; wait 1"));
    EXPECT_NEAR((ZO_PlayerData::GetMoney("GD") - gold) / night, 2, 0.1);
}

// The game is killed at three moments after its start, before it has shown the dialog. The start
// is played twice and a third one follows, so three nights are due, whichever moment is tried.
// Deleting the folder gives the next round a new player.
TEST_F(Progress, EachBreakPaysThoughTheGameIsKilledAsItStarts) {
    for (const char* played : {"0.1", "1.9", "2.1"}) {
        Start();
        ASSERT_TRUE(Do("newcomer Rowan; wait 100"));
        const double gold = ZO_PlayerData::GetMoney("GD"), night = ZO_PlayerData::OfflineReward(480, 0).front().second;
        const std::string start =
            Format("restart 28860; within 20 expect BattleHUD; wait {0}; absent PopupOfflineReward;", played);
        ASSERT_TRUE(Do(start + start + "restart 28860; within 20 expect PopupOfflineReward; wait 1"));
        EXPECT_NEAR((ZO_PlayerData::GetMoney("GD") - gold) / night, 3, 0.1) << played;
        game.reset();
        fs::remove_all(data);
    }
}

// Each on its own, however little is played between them.
TEST_F(Progress, EachBreakPaysForItselfWhateverTheNextOneIs) {
    // Steps of a break with the minutes it should pay: 28860 seconds count as 480, and 3000
    // seconds are 50.
    const std::pair<std::string, int> breaks[] = {{"leave 28860;", 480},
                                                  {"leave 3000;", 50},
                                                  {"restart 28860; within 20 expect BattleHUD;", 480},
                                                  {"restart 3000; within 20 expect BattleHUD;", 50}};
    Start();
    ASSERT_TRUE(Do("newcomer Rowan; console Tutorial 1000; wait 100"));
    game->restsFight = true;
    const double aMinute = ZO_PlayerData::OfflineReward(1, 0).front().second;
    // Tries each pair of breaks in both orders, with a short and a longer play between: 4 x 4 x 2
    // = 32 rounds in one game. The gain is turned into minutes, so a night followed by 3000
    // seconds must give 480 + 50 = 530, within 2. The dialog is closed each time, so that the next
    // round waits for its own.
    for (const auto& [first, minutes] : breaks)
        for (const auto& [second, more] : breaks)
            for (const char* played : {"wait 0.5;", "wait 2.1;"}) {
                const double gold = ZO_PlayerData::GetMoney("GD");
                ASSERT_TRUE(Do(first + played + second + "within 20 press PopupOfflineReward/close; wait 2"));
                EXPECT_NEAR((ZO_PlayerData::GetMoney("GD") - gold) / aMinute, minutes + more, 2)
                    << first << played << second;
            }
}

// The player leaves for the title half a second after the start, before the dialog. It may not
// appear there during the 8 seconds of waiting, nor be forgotten: signing in has to bring it.
TEST_F(Progress, ANightIsToldAtTheNextEntryOfWhoeverSignsOutAtOnce) {
    Start();
    ASSERT_TRUE(Do("newcomer Rowan; wait 100; restart 28860; within 20 expect BattleHUD; wait 0.5"));
    ZO_GamePlay::GoTitleScene();
    EXPECT_TRUE(Do("wait 8; absent PopupOfflineReward; press SignIn; within 20 expect PopupOfflineReward"));
}

TEST_F(Progress, ANightAsleepPaysThoughTheGameIsKilledAsItWakes) {
    Start();
    ASSERT_TRUE(Do("newcomer Rowan; wait 100"));
    const double gold = ZO_PlayerData::GetMoney("GD"), night = ZO_PlayerData::OfflineReward(480, 0).front().second;
    // A sleep that is too short to be paid alone counts with the night, which so begins before the last save.
    ASSERT_TRUE(
        Do("leave 480; wait 1; console AddMoney WES 1; wait 1; leave 28860; wait 1; absent PopupOfflineReward;"
           "restart 28860; within 20 expect PopupOfflineReward; wait 1"));
    // The short sleep of 480 seconds is 8 minutes, about 0.02 of a night, so it stays inside the
    // margin whether it is paid or not.
    EXPECT_NEAR((ZO_PlayerData::GetMoney("GD") - gold) / night, 2, 0.1);
}

// For each of three finds, plays until it drops, copies the folder a second later with the game
// still running, and then opens each copy to see whether the find is in it.
TEST_F(Progress, WhatAStageHasDroppedOutlastsAKillBeforeItsEnd) {
    Start();
    ASSERT_TRUE(Do("newcomer Rowan; console Tutorial 1000; wait 100"));
    std::map<ItemType, double> found;
    for (const ItemType find : {ItemType::MonsterEggMystery, ItemType::RouletteTicket, ItemType::PotenStone}) {
        const double before = Purse::Owned(find);
        while (Purse::Owned(find) == before) {
            // The chances are set anew before each frame: 1 for the find that is wanted and 0 for
            // the other two, as the comparisons give true or false.
            ZO_Spec_Money& chances = ZO_BuffManager::specMoney;
            chances.total_chance_eggReward = find == ItemType::MonsterEggMystery;
            chances.total_chance_rouletteDrop = find == ItemType::RouletteTicket;
            chances.total_chance_potenStone = find == ItemType::PotenStone;
            game->Frame();
        }
        ZO_BuffManager::specMoney.total_chance_eggReward = 0;
        // The second gives the game time to save. The amount is read after it, so that it matches
        // the folder copied next.
        game->Advance(1);
        found[find] = Purse::Owned(find);
        CopyFolder(data, root / std::string(NameOf(find)));  // as a kill leaves it
    }
    for (const auto& [find, amount] : found) {
        game.reset();
        // Start isn't used because it always opens the data folder, and here each find has a
        // folder of its own.
        game.emplace(Game::Options{.data = root / std::string(NameOf(find)), .seed = 1});
        ASSERT_TRUE(Do("within 20 expect BattleHUD"));
        EXPECT_EQ(Purse::Owned(find), amount) << NameOf(find);
    }
}

// The slot is put in directly to have lines to lock. The copy is taken half a second after the
// press, so the lock must be on disk by then. Line2 is the second on the page, so the second of
// the four values is true.
TEST_F(Progress, ALockedLineOfACostumeOutlastsAKill) {
    Start();
    ASSERT_TRUE(Do("newcomer Rowan; console Tutorial 1000; console AddWalletMoney GC 20000; wait 6"));
    ZO_PlayerData::hunterData.costumeAbility.slots = {{.lv = 18}};
    ASSERT_TRUE(Do("press MenuHunter; press Menu_Costume; press ButtonChange; wait 2; press Line2/lock; wait 0.5"));
    CopyFolder(data, root / "killed");
    game.reset();
    game.emplace(Game::Options{.data = root / "killed", .seed = 1});
    ASSERT_TRUE(Do("within 20 expect BattleHUD"));
    EXPECT_EQ(ToJson(ZO_PlayerData::localData.local_costumeLockInfo.lockInfoList.at(0)), "[false,true,false,false]");
}

// The night is 28800 seconds, exactly 480 minutes. Two short absences follow at once, and the
// night must be paid in spite of them.
TEST_F(Progress, ANightIsPaidThoughThePlayerLeavesAgainAtOnce) {
    Start();
    ASSERT_TRUE(Do("newcomer Rowan; wait 100"));
    const double gold = ZO_PlayerData::GetMoney("GD");
    ASSERT_TRUE(Do("restart 28800; within 20 expect BattleHUD; leave 700; wait 1; restart 60; wait 20"));
    EXPECT_GE(ZO_PlayerData::GetMoney("GD") - gold, ZO_PlayerData::OfflineReward(480, 0).front().second);
}

// The first game saves a time in 2031 and the next runs in 2026. Were that time kept, later breaks
// would seem to end years before they began. So it must be no later than now after the second
// start, and two hours away must then pay again.
TEST_F(Progress, OneStartInTheFarFutureStopsNoLaterReward) {
    Start("2031-01-01T12:00:00Z");
    ASSERT_TRUE(Do("newcomer Rowan; wait 100"));
    CloseWindow();
    Start();
    ASSERT_TRUE(Do("within 20 expect PopupOfflineReward; wait 4; back"));  // nobody knows how long ago that was
    EXPECT_LE(ZO_PlayerData::gamePlayData.gameSaveTime, ServerClock::Now());
    EXPECT_TRUE(Do("restart 7200; within 30 expect PopupOfflineReward"));
}

TEST_F(Progress, TheNewPlayersGiftOutlastsAFailedUpload) {
    Start();
    ASSERT_TRUE(Do("newcomer Rowan; wait 5"));
    const auto gifts = [] {
        return std::ranges::count(ZO_PlayerData::mailBox.mailList, int(data_MailInfo::Type::NewUserEventGift),
                                  &ZO_MailData::type);
    };
    // The count is taken first because a newcomer may have the gift already. Clearing playRecord
    // and calling CheckGift brings it once more, this time with no line. One more at the end means
    // neither lost nor given twice.
    const auto before = gifts();
    ZO_PlayerData::gamePlayData.playRecord.clear();
    ASSERT_TRUE(Do("network off"));
    ZO_GamePlay::CheckGift();
    ASSERT_TRUE(Do("wait 2; network good; wait 120"));
    EXPECT_EQ(gifts(), before + 1);
}

// The stakes of a duel may have changed meanwhile, say.
TEST_F(Progress, WhatTheServiceRefusesKeepsNobodyOut) {
    Start();
    ASSERT_TRUE(Do("newcomer Rowan; wait 5"));
    ZO_PlayerData::UpdateUserStatistics(false, ZO_PlayerData::GetStatisticsKey_Stage(), 150);
    ASSERT_TRUE(Do("wait 1; network off"));
    // With the line off, this change can't reach the service before the game restarts a second
    // later. The start has to get to the battle whatever becomes of it.
    ZO_PlayerData::UpdateUserStatistics(true, GlobalStrings::KEY_STATISTICS_PVP, 7);
    ASSERT_TRUE(Do("wait 1; restart; within 20 expect BattleHUD"));
}
