/*
 * Checks that progress survives the ways in which a session can end or be interrupted: finished
 * stages, loss of focus, quitting, sleep, lost network, a sign-in elsewhere and operators'
 * commands. The fixture opens the backend's storage beside the running game, so a test can compare
 * what is stored with what the game holds in memory. Many tests earn or stage something, trigger
 * an ending, and then read the storage or restart the game. Time is moved by hand, and the end of
 * the game shows when a frame reports that no more follow.
 */
#include "NewPlayer.h"
#include "backend/AuthController.h"
#include "backend/ZO_PlayerData.h"
#include "battle/stage/GamePlayController.h"
#include "engine/data/CutPoint.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "foundation/app/GameController.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "services/Services.h"
#include "settings/AudioManager.h"
#include "tests/game/HubEvents.h"
#include "ui/CanvasController.h"
#include "ui/ZO_DialogManager.h"

namespace {

// The ways in which play is saved and ended.
struct Leaving : NewPlayer {
    // Must be declared before the player's number, which is looked up through it during
    // construction.
    BackendServer service = OpenOwnService();
    const int64_t player = *service.accounts.FindNumber(ZO_PlayerData::playerId);

    Leaving() { game.Advance(10); }  // for the uploads of the first entry
    ZO_MainStoryPlayData StoredProgress() {
        return service.sections.Read<ZO_MainStoryPlayData>(player, "GamePlayData");
    }
    // Not a mere question: it runs one more frame, and the saving on the way out happens inside
    // that call.
    bool HasQuit() { return !game.Frame(); }

    // Earns something after so many seconds. Has it reached the backend once that is done?
    bool IsSavedBy(const std::function<void()>& step, double secondsLater) {
        game.GetPlatform().Advance(secondsLater);
        game.Advance(1);
        // Earned only after the waiting, so an upload that the waiting itself sets off can't pass
        // for one made by the step.
        ZO_PlayerData::AddMoney("SoulStone", 1);
        step();
        game.Advance(1);
        return StoredProgress().GetMoney("SoulStone") == ZO_PlayerData::GetMoney("SoulStone");
    }
};

// Hears last of all that the machine falls asleep, and wakes it up in the morning.
class Night : public Component {
    COMPONENT(Night, Component)
    void OnPause(bool paused) override {
        // Waking up is reported here as well. Without this return it would start another night.
        if (!paused) return;
        Platform::Get().Advance(8 * 3600);
        Platform::Get().Pause(false);
    }
};

}  // namespace

// Also before a stage that the team can't win.
TEST_F(Leaving, AStageIsUploadedEveryHalfHour) {
    // The waits add up from the last upload, not from the last attempt. The first stage saves at
    // once, 9 minutes later nothing is due, and 9 + 22 = 31 minutes are past the half hour.
    const struct {
        double minutesAway;
        bool isSaved;
    } cases[] = {{0, true}, {9, false}, {22, true}};
    for (const auto end : {GameplayEventType::ClearStage, GameplayEventType::DefeatStage}) {
        const auto endStage = [=] { GamePlayController::RaiseGameplayEvent(end); };
        for (const auto& c : cases) EXPECT_EQ(IsSavedBy(endStage, c.minutesAway * 60), c.isSaved) << c.minutesAway;
        // Another 31 minutes, so that the second kind of ending also starts with an upload that is
        // due.
        game.GetPlatform().Advance(1860);
    }
}

TEST_F(Leaving, WhatAStagePaysOutlastsAKillThoughItIsLost) {
    for (const auto end : {GameplayEventType::ClearStage, GameplayEventType::DefeatStage}) {
        game.Advance(1);
        ZO_PlayerData::AddMoney("GD", 1000);
        const double gold = Purse::Owned(ItemType::Gold);
        GamePlayController::RaiseGameplayEvent(end);
        // Half a second is enough for the local copy, which must not wait for the half-hourly
        // upload.
        game.Advance(0.5);
        ZO_LocalSaveData copy;
        SaveData::Load("TAG_LOCAL_DATA", copy);
        // At least, because the end of the stage may add its own pay to the gold counted before.
        EXPECT_GE(copy.local_gamePlaydata.GetMoney("GD"), gold);
    }
}

TEST_F(Leaving, WhoeverTurnsToAnotherWindowCanGoOnAtAnotherDevice) {
    // With the seconds that IsSavedBy itself spends, the second try comes about 22 seconds after
    // the last save and the third about 84.
    const struct {
        double secondsLater;
        bool isSaved;
    } cases[] = {{0, true}, {20, false}, {60, true}};
    const auto turnAway = [&] {
        game.GetPlatform().input.focused = false;  // for this frame
        // Called directly while the focus is still gone, since the next frame would read the input
        // anew.
        GameController::Instance().OnUpdate();
    };
    for (const auto& c : cases) EXPECT_EQ(IsSavedBy(turnAway, c.secondsLater), c.isSaved) << c.secondsLater;
}

TEST_F(Leaving, ADueReloadWaitsForTheScreenThatIsOpen) {
    // A reload destroys the controller and this reference then gives null, which is how the test
    // notices it.
    const Ref<GamePlayController> battle = World::FindComponent<GamePlayController>();
    ZO_DialogManager::Instance()->DoShowPopup("PopupWeaponList");
    ZO_GamePlay::gamePlayCache.monsterKillCountForReload = 1500;
    // In the first round the popup is open and the battle must survive the end of the stage. It is
    // closed at the end of that round, so the second one reloads.
    for (const bool isOpen : {true, false}) {
        game.Advance(1);
        GamePlayController::RaiseGameplayEvent(GameplayEventType::ClearStage);
        game.Advance(2);
        EXPECT_EQ(battle.Get() != nullptr, isOpen);
        ZO_DialogManager::Instance()->CloseAllPopUp();
    }
}

TEST_F(Leaving, TheGameQuitsOnlyOnceTheServiceHasEverything) {
    ZO_PlayerData::AddMoney("SoulStone", 3);
    ZO_PlayerData::AddWalletMoney("DA", 5);
    const double diamonds = ZO_PlayerData::GetWalletMoney("DA");
    Do("back; wait 0.5");
    Services::Get().network.reachable = false;
    // The failed save is reported, and confirming the notice leads back to the game instead of out
    // of it.
    Do("press acceptButton; see Notice/str_UpdateFail; wait 2; press acceptButton; wait 1");
    EXPECT_FALSE(HasQuit());

    Services::Get().network.reachable = true;
    Do("wait 21; back; press acceptButton; wait 2");
    EXPECT_TRUE(HasQuit());
    // Progress and wallet are separate sections in the storage, so each has to have arrived.
    EXPECT_EQ(StoredProgress().GetMoney("SoulStone"), 3);
    EXPECT_EQ(service.sections.Read<ZO_Wallet>(player, "WT").vC["DA"], diamonds);
}

// Its notice ends the game, which would stand there for a while after the "OK".
TEST_F(Leaving, NobodyWaitsForAnAnswerInAMaintenance) {
    game.CloseServices(true);
    ZO_PlayerData::UpdateUserStatistics(false, ZO_PlayerData::GetStatisticsKey_Stage(), 1);
    Do("within 30 see Notice/str_MaintenanceNotify");
    // Quitting takes place within the single frame of HasQuit, so the difference covers all the
    // time spent on the way out.
    const double end = game.GetPlatform().Seconds();
    game.GetPlatform().Quit();
    ASSERT_TRUE(HasQuit());
    EXPECT_LT(game.GetPlatform().Seconds() - end, 5);
}

TEST_F(Leaving, WhatAnOpenPageHoldsIsKeptThoughTheWindowCloses) {
    Do("console Tutorial 1000; console AddMoney GD 100000; wait 2; press MenuHunter; press Menu_Hunter");
    // Taken before the presses. The three levels are only staged when the window closes, so
    // closing has to carry them over.
    const int level = ZO_PlayerData::hunterData.lvAttack;
    Do("repeat 3 press ButtonAttack");
    game.Close();
    game.Restart(1);
    Do("within 30 expect BattleHUD; wait 2");
    EXPECT_EQ(ZO_PlayerData::hunterData.lvAttack, level + 3);
}

// Many a player goes to bed as soon as the boss has fallen.
TEST_F(Leaving, AStageThatIsWonAsTheWindowClosesIsWon) {
    // The loop below stops in the very frame in which the stage counts as won, so closing follows
    // before any later step could save it. It ends only if the team wins.
    const int fought = ZO_GamePlay::StagePlayed();
    while (!ZO_GamePlay::stageCompleted) game.Frame();
    game.Close();
    EXPECT_EQ(StoredProgress().clearStageId, fought + 1);
}

TEST_F(Leaving, ANightIsPaidThoughTheLidClosesRightAfterTheWindow) {
    const auto closeLid = [] { Platform::Get().Pause(true); };
    // The lid closes either just before the quit or in the middle of it, while a save is waiting
    // for its answer.
    for (const bool isSaving : {false, true}) {
        // Hung under the kept root, so it outlives changes of scene.
        World::Create("night", &World::KeptRoot()).Add<Night>();
        // Sends a save that is still unanswered after the 0.04 seconds below, so the quit finds
        // one under way.
        ZO_PlayerData::Commit({.gamePlayData = true});
        game.Advance(0.04);
        const Ticks evening = ServerClock::Now();
        if (isSaving)  // what is out is answered, and the last save follows
            onCutPoint = [=](CutPoint point) {
                if (point == CutPoint::BeforeAnswer) closeLid();
            };
        else
            closeLid();
        game.GetPlatform().Quit();
        ASSERT_TRUE(HasQuit());
        // Otherwise every later answer, even after the restart, would close the lid again.
        onCutPoint = nullptr;
        // Proves that the night really passed during the quit, without which the reward below
        // would mean nothing.
        EXPECT_GE(ServerClock::Now(), evening + 8 * kTicksPerHour) << isSaving;
        Do("restart; within 20 expect PopupOfflineReward; back; wait 1");
    }
}

TEST_F(Leaving, ANightIsPaidThoughItBeginsBetweenTwoScenes) {
    // The change leads through the empty scene. The loop stops there, where no battle exists to
    // notice the absence.
    GameController::Instance().sceneController->RequestSceneChange(GameScenes::scGame, 0);
    while (SceneController::NowScene() != GameScenes::scEmpty) game.Frame();
    game.Leave(8 * 3600);
    Do("within 20 expect PopupOfflineReward");
}

// They were paid there. The line comes a moment after the laptop has woken up.
TEST_F(Leaving, ANightIsNotPromisedToWhoeverHasGoneOnAtAnotherDevice) {
    bool isPromised = false;
    // Watches all the while and remembers a single sighting, since the popup could appear and be
    // gone again before the end.
    game.meanwhile = [&] { isPromised |= World::Find("PopupOfflineReward") != nullptr; };
    service.db.Run("UPDATE account SET tracker = tracker + 1 WHERE number = ?", player);
    // 28800 seconds are the eight hours of a night.
    Do("network off; leave 28800; wait 6; network good; within 20 expect SignIn");
    EXPECT_FALSE(isPromised);
}

TEST_F(Leaving, APingTellsWhetherTheServiceAnswers) {
    for (const bool reachable : {true, false}) {
        Services::Get().network.reachable = reachable;
        // Empty until an answer comes, so an unreachable service must be reported as false and not
        // just met with silence.
        std::optional<bool> answered;
        GameController::Instance().IEPing([&](bool yes) { answered = yes; });
        game.Advance(1);
        EXPECT_EQ(answered, reachable);
    }
}

TEST_F(Leaving, APurchaseIsFollowedByEmptyWrites) {
    int writes = 0;
    BackendBridge::OnBackendCallbackSuccess.AddStatic(this, [&](const std::string&, BackendApiMethods method, auto) {
        writes += method == BackendApiMethods::UpdateUserData;
    });
    // A first try that is awaited writes once and reports success. An unawaited one that starts at
    // 1 writes three times, as tries 1, 2 and 3 would, and reports nothing. At 4 the tries are
    // used up: no write, and the answer is false.
    const struct {
        int tryCount;
        bool isAwaited;
        int writes;
        std::optional<bool> answer;
    } cases[] = {{0, true, 1, true}, {1, false, 3, {}}, {4, true, 0, false}};
    for (const auto& c : cases) {
        writes = 0;
        std::optional<bool> answer;
        std::function<void(bool)> action;
        if (c.isAwaited) action = [&](bool success) { answer = success; };
        GameController::DoPurchaseUpdate(c.tryCount, action);
        game.Advance(1);
        EXPECT_EQ(writes, c.writes) << c.tryCount;
        EXPECT_EQ(answer, c.answer) << c.tryCount;
    }
    // The event is static and the handler refers to a local counter, so it must be gone before the
    // test returns.
    BackendBridge::OnBackendCallbackSuccess.RemoveStatic(this);
}

TEST_F(Leaving, APausedGameStandsStillWhileItsScreensGoOn) {
    GameController::Instance().SetPaused(true);
    const int kills = ZO_GamePlay::gamePlayCache.monsterKillCount;
    Do("press Journal; expect PopupWorldMap; back; absent PopupWorldMap");
    game.Advance(20);
    EXPECT_EQ(ZO_GamePlay::gamePlayCache.monsterKillCount, kills);
    GameController::Instance().SetPaused(false);
    // The same 20 seconds without the pause must bring kills, or the standstill above could be
    // mere chance.
    game.Advance(20);
    EXPECT_GT(ZO_GamePlay::gamePlayCache.monsterKillCount, kills);
}

TEST_F(Leaving, AGameThatIsTooOldIsToldAndMayBeSignedOut) {
    ZO_GameData::GameContents.appVersion_android = "1.99.0";
    EXPECT_TRUE(AuthController::NeedAppUpdate(true));
    // Waits longer than the 5.5 seconds after which the second call below has signed the player
    // out, so staying in the game is no matter of timing.
    Do("see Notice/str_NotifyContentsUpdate; inspect; press Common/str_Confirm; see Notice/str_NotYet; wait 6");
    EXPECT_EQ(SceneController::NowScene(), GameScenes::scGame);

    EXPECT_TRUE(AuthController::NeedAppUpdate(false, true));
    Do("see Notice/str_NotifyContentsUpdate; wait 5.5");
    EXPECT_EQ(SceneController::NowScene(), GameScenes::scLogin);
}

TEST_F(Leaving, OperatorsCommandOneThingAtATime) {
    using Command = GameController::AdminType;

    GameController& controller = GameController::Instance();
    // With the value 1 the kick comes after about a minute. At 30 seconds the next command
    // replaces it, and 30 + 40 seconds later the game must still run.
    controller.AdminCall(Command::KICKALL, 1);
    game.Advance(30);
    HubEvents<CanvasController> told;
    controller.AdminCall(Command::MEGAPHONE, 0);
    game.Advance(40);
    EXPECT_EQ(told[GameplayEventType::HandleMegaPhone], 1);
    EXPECT_FALSE(HasQuit()) << "the later command has taken the kick's place";

    // Spoils the value in memory, so only contents fetched again can bring back the old one.
    const int pvpWin = std::exchange(ZO_GameData::GameContents.pvpWin, -1);
    controller.AdminCall(Command::GAMECONTENT, 0);
    game.Advance(11);
    EXPECT_EQ(ZO_GameData::GameContents.pvpWin, pvpWin);

    controller.AdminCall(Command::KICKALL, 1);
    // The minute runs out during the five hours away. A kick that is long overdue must lapse and
    // not strike on waking.
    Do("wait 30; leave 18000; wait 60");
    EXPECT_FALSE(HasQuit()) << "that was hours ago";

    // The operator is spared and comes first, because the other round ends the game. The checks at
    // 59 and about 61 seconds enclose the minute.
    for (const bool isOperator : {true, false}) {
        ZO_PlayerData::isGM = isOperator;
        controller.AdminCall(Command::KICKALL, 1);
        game.Advance(59);
        EXPECT_FALSE(HasQuit());
        game.Advance(2);
        EXPECT_EQ(HasQuit(), !isOperator);
    }
}

TEST_F(Leaving, TheTitleSaysWhyItIsThere) {
    // Here the player is signed in elsewhere, further down the session itself is gone. Both lead
    // to the title, but each has its own notice.
    service.db.Run("UPDATE account SET tracker = tracker + 1 WHERE number = ?", player);  // another device signs in
    Do("within 30 expect SignIn; wait 9; see Notice/str_MultiLogin; press acceptButton; press SignIn");
    Do("within 20 expect BattleHUD; unseen Notice/str_MultiLogin");
    service.db.Run("DELETE FROM session WHERE account = ?", player);  // it is a month old
    Do("within 30 expect SignIn; wait 9; see Notice/str_SignInExpired; press acceptButton; press SignIn");
    Do("within 20 expect BattleHUD");
}

TEST_F(Leaving, ClosingTheWindowAfterAnotherSignInStaysSignedInHere) {
    Do("network off; wait 25");
    ZO_PlayerData::AddMoney("SoulStone", 3);
    service.db.Run("UPDATE account SET tracker = tracker + 1 WHERE number = ?", player);
    Do("network good");
    game.GetPlatform().Quit();
    ASSERT_TRUE(HasQuit());
    // Reaches the battle without pressing SignIn, so the login must have been kept, and with it
    // what was earned offline.
    Do("restart; within 20 expect BattleHUD");
    EXPECT_EQ(ZO_PlayerData::GetMoney("SoulStone"), 3);
}

TEST_F(Leaving, AnOperatorsKickKeepsWhatAnOpenPageHolds) {
    Do("press MailBox; press MailListItem; see Popup/str_RewardMailBox");
    service.accounts.Kick("");
    game.Advance(26);
    ASSERT_TRUE(HasQuit());
    Do("restart; within 20 expect BattleHUD");
    // Reward and mail belong together: the diamonds must have arrived and the mail must be gone,
    // so it can't be claimed again.
    EXPECT_EQ(ZO_PlayerData::GetWalletMoney("DA"), 500);
    EXPECT_TRUE(ZO_PlayerData::mailBox.mailList.empty());
}

TEST_F(Leaving, SigningOutLeavesNothingToTheNextPlayer) {
    GamePlayController::RaiseGameplayEvent(GameplayEventType::ActiveSkillBuff, int(PassiveType::SkillBuff_Attack), 1);
    // Makes sure that there is a buff to clear, or the check for an empty list below would pass by
    // itself.
    ASSERT_FALSE(ZO_GamePlay::buffGame.skillBuffList.empty());
    // Read before safe mode is turned on, so that the comparison at the end shows whether its
    // effect on the sound was undone.
    const float volume = AudioManager::MusicVolume();
    GamePlayController::RaiseGameplayEvent(GameplayEventType::TurnOnSafeMode);
    AudioManager::PlayMusic(AudioManager::MusicName::BGM_Boss);
    ZO_GamePlay::repeatPlay = true;
    ZO_GamePlay::nextAvatarUpdatetime = ServerClock::Now() + kTicksPerMinute;
    ZO_GamePlay::GoTitleScene();
    game.Advance(3);

    EXPECT_EQ(Scenes::Name(), "scLogin");
    EXPECT_EQ(ZO_PlayerData::playerId, "");
    EXPECT_EQ(AuthController::GetStoredLogin(), AuthController::LoginType::ReloadGoogle);
    EXPECT_FALSE(ZO_GamePlay::repeatPlay);
    EXPECT_EQ(ZO_GamePlay::nextAvatarUpdatetime, 0) << "the next player's team would stay unpublished for a minute";
    EXPECT_TRUE(ZO_GamePlay::buffGame.skillBuffList.empty());
    EXPECT_FALSE(GameController::Instance().safeMode);
    EXPECT_EQ(AudioManager::MusicVolume(), volume);
    // Silences the engine behind the manager's back and asks for the same track as before. A
    // manager that still believed it to be playing could ignore the request, and nothing would be
    // heard.
    Sounds::StopMusic();
    AudioManager::PlayMusic(AudioManager::MusicName::BGM_Boss);
    EXPECT_TRUE(Sounds::IsMusicPlaying()) << "the title's music would go on through a boss stage";
}
