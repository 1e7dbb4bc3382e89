/*
 * Starts whole games one after another against a service kept in a temporary folder, and checks
 * who is signed in, what was tapped and what was told. Start ends the running game and opens
 * another on a device folder; ComesIn then lets time pass and taps what is offered until the game
 * scene is reached. The database outlives the games, so two device folders meet the same accounts.
 * Failures come from the network settings, from hooks at cut points and from writing to the
 * database as its operator.
 */
#include <gtest/gtest.h>

#include "backend/AuthController.h"
#include "backend/BackendAuthentication.h"
#include "backend/GameHost.h"
#include "backend/ZO_PlayerData.h"
#include "backend/login/LoginController.h"
#include "engine/data/CutPoint.h"
#include "engine/data/Preferences.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/text/Localisation.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "program/Game.h"
#include "program/PlayScript.h"
#include "program/cuts/OwnProcess.h"
#include "services/Services.h"
#include "services/backend/BackendServer.h"
#include "tests/TemporaryFolder.h"
#include "ui/dialogs/PopupToast.h"

namespace fs = std::filesystem;
using LoginType = AuthController::LoginType;

namespace {

// Somebody who starts the game again and again on one device, and taps whatever is offered.
struct SigningIn : testing::Test {
    // Holds the service's database and a subfolder for each device. Declared before the game, it
    // is destroyed after it, so the files are still there while the game closes.
    const TemporaryFolder folder;
    std::unique_ptr<Game> game;
    std::string name = "Rowan";
    std::string taps, messages;
    int steps = 0, lastStep = 1000;  // successes on the result bus, and after which the network is gone

    ~SigningIn() override { End(); }

    // Another start on the same device finds what the last one stored there; a new device name
    // begins with an empty folder but the same accounts.
    void Start(const std::string& device = "phone", uint64_t seed = 1) {
        End();
        game = std::make_unique<Game>(Game::Options{.data = folder / device, .services = folder.path, .seed = seed});
        ServerClock::Set(0);  // as in a process of its own
        taps = messages = "";
        steps = 0;
        Reach(lastStep > 0);
        BackendBridge::OnBackendCallbackSuccess.AddStatic(
            this, [this](const std::string&, BackendApiMethods, MessageDisplayStyle) {
                // Equality cuts the network once: with lastStep 3 it goes at the third success,
                // and when ComesIn has brought it back, the fourth cuts nothing.
                if (++steps == lastStep) Reach(false);
            });
    }
    BackendServer Operator() const { return BackendServer({.databaseFile = folder / "services.db"}); }
    void End() {
        BackendBridge::OnBackendCallbackSuccess.RemoveStatic(this);
        game.reset();
    }
    static void Reach(bool reachable) { Services::Get().network.reachable = reachable; }

    bool Tap(const char* name) {
        Object* button = World::Find(name);
        if (!button) return false;
        // A space follows each name, also the last, and a button that is not found leaves no
        // record. The expected strings in the tests depend on both.
        taps += std::string(name) + ' ';
        button->Get<Button>().Click();
        return true;
    }
    // A message is read before it is closed.
    bool Read() {
        // textContents is looked up by name in the whole world, so it counts only while a toast is
        // open. An empty text is left for a later round.
        Object* text = World::Find("PopupToast") ? World::Find("textContents") : nullptr;
        if (!text || text->Get<Text>().text.empty()) return false;
        messages += text->Get<Text>().text + '\n';
        return Tap("acceptButton");
    }
    void GiveName() {
        Object* field = World::Find("inputFieldNickName");
        if (!field || World::Find("PopupToast")) return;
        field->Get<InputField>().SetText(name);
        Tap("TakeName");
    }
    // Whether the game scene is reached. By the time that a message is read, the network is there again.
    bool ComesIn(double patience = 100) {
        for (double waited = 0; waited < patience; waited += 0.5) {
            game->Advance(0.5);
            if (Scenes::Name() == "scGame") return true;
            // Comes before the tap on the message, so that what the tap sets going finds the
            // network again.
            if (World::Find("PopupToast")) Reach(true);
            // The first tap that succeeds ends the chain, so a round presses at most one of these,
            // with messages before anything else.
            Read() || Tap("Start") || Tap("SignIn") || Tap("Skip") || Tap("GoOnHere") || Tap("NewPlayer");
            GiveName();
        }
        return false;
    }
};

}  // namespace

TEST_F(SigningIn, ANewcomerTapsOnceAndGivesANameAndIsInByItselfFromThenOn) {
    Start();
    ASSERT_TRUE(ComesIn());
    EXPECT_EQ(taps, "Start Skip Skip Skip Skip Skip TakeName acceptButton ");
    EXPECT_EQ(ZO_PlayerData::displayName, "Rowan");

    Start();
    EXPECT_TRUE(ComesIn());
    EXPECT_EQ(taps, "");
    EXPECT_EQ(ZO_PlayerData::displayName, "Rowan");
}

// Whatever step the network is lost after, the player is told, and comes in by what is offered then.
TEST_F(SigningIn, EveryStepMayFail) {
    Start();
    ASSERT_TRUE(ComesIn());
    for (const bool isNew : {true, false}) {
        int told = 0;
        // steps begins at 1 merely to enter the loop. It goes on while the last run had at least
        // as many successes as the next cut needs: after a run with 12, the cut after 12 is still
        // tried, the one after 13 is not.
        for (lastStep = 0, steps = 1; steps >= lastStep; ++lastStep) {
            name = "Rowan" + std::to_string(lastStep);
            // For a new player the name is also the device folder, so nothing stored is found;
            // otherwise the phone's account is used again and again.
            Start(isNew ? name : "phone");
            EXPECT_TRUE(ComesIn()) << "after step " << lastStep << ": " << messages << taps;
            game->Advance(4);
            EXPECT_EQ(Scenes::Name(), "scGame") << "after step " << lastStep << ": " << messages << taps;
            told += !messages.empty();
        }
        EXPECT_GE(told, 8) << isNew;
    }
}

// Each of them is only a read, or carried out once.
TEST_F(SigningIn, ASingleLostAnswerEndsNoSignInThatHasBegun) {
    Start();
    ASSERT_TRUE(ComesIn());
    int sent = 1;
    // sent is counted anew in each run and is also the loop's bound, so the loop ends once every
    // message of the last run has had its turn.
    for (int lost = 1; lost <= sent; ++lost) {
        Start();
        sent = 0;
        onCutPoint = [&](CutPoint point) {
            if (point != CutPoint::BeforeMessage || ZO_PlayerData::playerId.empty()) return;
            // Loss is 1 for the message whose number equals lost and 0 for the others: with lost
            // at 3, the first two pass, the third is lost and the fourth passes.
            if (Scenes::Name() != "scGame") Services::Get().network.loss = ++sent == lost;
        };
        EXPECT_TRUE(ComesIn()) << lost;
        onCutPoint = nullptr;
        EXPECT_EQ(messages, "") << lost;
    }
    EXPECT_GE(sent, 8);
}

// What a kill leaves of the first minute leads back into the game, and what a kill leaves of that.
TEST_F(SigningIn, ANewcomerMayBeKilledAtAnyMoment) {
    const TemporaryFolder killed;
    const bool triesAll = std::getenv("CUTS") != nullptr;
    int moments = 0;
    // Plays one folder to the game scene and 20 seconds on, and copies it at every stride-th cut
    // point; a stride of 0 copies nothing. Such a copy stands for what a kill at that moment would
    // leave on disk.
    const auto play = [&](const fs::path& services, int stride) {
        game = std::make_unique<Game>(Game::Options{.data = services / "phone", .services = services, .seed = 1});
        int passed = 0;
        onCutPoint = [&](CutPoint) {
            // Testing stride first avoids a division by zero. With 5, the cut points 0, 5, 10 and
            // so on are copied.
            if (stride && passed++ % stride == 0) CopyFolder(services, killed / std::to_string(moments++));
        };
        taps = messages = "";
        EXPECT_TRUE(ComesIn()) << messages << taps;
        game->Advance(20);
        onCutPoint = nullptr;
        EXPECT_FALSE(game->HasEnded());
        EXPECT_TRUE(messages.empty() ||
                    messages == Localisation::Translate("Popup/str_ChangeNickNameDoneNewUser", name, 1000) + "\n")
            << messages;
        game.reset();
        // Opened after the game is gone. One account must be there, so a start that was cut off
        // and taken up again has not made a second player.
        BackendServer server({.databaseFile = services / "services.db"});
        auto accounts = server.db.Ask("SELECT COUNT(*) FROM account WHERE resident_stage IS NULL");
        accounts.Next();
        EXPECT_EQ(accounts.Int(0), 1);
    };
    play(folder.path, triesAll ? 1 : 5);
    const int first = moments;
    // moments grows while this loop runs, because resumed games are copied too. Copies numbered
    // from first on are played with stride 0 and add no more, which ends the loop.
    for (int moment = 0; moment < moments; ++moment) {
        SCOPED_TRACE(moment);
        const fs::path left = killed / std::to_string(moment);
        play(left, moment < first ? (triesAll ? 25 : 50) : 0);
        fs::remove_all(left);
    }
}

// No name would ever be taken.
TEST_F(SigningIn, ANewcomerWhomAnOperatorSendsAwayIsNotAskedForANameForEver) {
    Start();
    ASSERT_TRUE(PlayScript("within 30 press Start; repeat 5 press Skip; expect TakeName").Run(*game));
    Operator().accounts.Kick("");
    EXPECT_FALSE(ComesIn(20));
    EXPECT_TRUE(game->HasEnded());
    Start();
    EXPECT_TRUE(ComesIn());
}

TEST_F(SigningIn, NothingGoesOnBehindTheMessageThatItFailed) {
    Start();
    ASSERT_TRUE(ComesIn());
    Start();
    int stepsUntilFailure = 0;
    BackendBridge::OnBackendCallbackSuccess.AddStatic(
        this, [&](const std::string&, BackendApiMethods method, MessageDisplayStyle) {
            if (method != BackendApiMethods::GetPlayerDataTotal1) return;
            // The equality at the end needs Start's listener to have counted this success already,
            // so steps includes it here. A later success would raise steps above the noted value.
            stepsUntilFailure = steps;
            BackendBridge::BackendErrorCallback({});  // something else fails in the same moment
        });
    game->Advance(10);
    EXPECT_GT(stepsUntilFailure, 0);
    EXPECT_EQ(steps, stepsUntilFailure);
}

// A page of the last session, or one of its timers, may still have something to save.
TEST_F(SigningIn, NothingIsUploadedBeforeAllIsRead) {
    Start();
    ASSERT_TRUE(ComesIn());
    ZO_PlayerData::gamePlayData.tutorial = ZO_Constants::TUTORIAL_DONE;
    ZO_PlayerData::missionData.seasonMissions = {{.id = int(data_MissionInfo::Type::HunterEnchant), .count = 7}};
    ZO_PlayerData::Commit({.gamePlayData = true, .mission = true});
    game->Advance(5);
    Start();
    int asked = 0;
    // Asks for a save at two answers in the middle of signing in. Both must have come, once each,
    // and the mission count of 7 committed before must be found again afterwards.
    BackendBridge::OnBackendCallbackSuccess.AddStatic(
        this, [&](const std::string&, BackendApiMethods method, MessageDisplayStyle) {
            if (method != BackendApiMethods::GoodMorning && method != BackendApiMethods::GetPlayerDataTotal1) return;
            ZO_PlayerData::Commit({.gamePlayData = true});
            ++asked;
        });
    EXPECT_TRUE(ComesIn()) << messages;
    game->Advance(10);
    EXPECT_EQ(asked, 2);
    EXPECT_EQ(messages, "");
    EXPECT_FALSE(game->HasEnded());
    EXPECT_GE(ZO_PlayerData::missionData.GetMissionCount(int(data_MissionInfo::Type::HunterEnchant)), 7);
}

// The clock could not be read, or another device has taken over, just as the game opens.
TEST_F(SigningIn, WhoSignsOutWhileTheGameOpensIsAtTheTitle) {
    Start();
    ASSERT_TRUE(ComesIn());
    // The sign-out strikes 0 to 5 frames after the game scene was requested, so it meets the
    // change of scene at different points.
    for (int frames = 0; frames < 6; ++frames) {
        SCOPED_TRACE(frames);
        Start();
        const auto opens = [] {
            const SceneController* scenes = World::FindComponent<SceneController>();
            return scenes && scenes->requestScene == GameScenes::scGame;
        };
        while (!opens()) game->Frame();
        for (int i = 0; i < frames; ++i) game->Frame();
        GameHost::goTitleScene("Notice/str_GetTimeFail");
        bool hasPlayedWithoutPlayer = false;
        const auto look = [&] { hasPlayedWithoutPlayer |= ZO_PlayerData::playerId.empty(); };
        ZO_GamePlay::firstEntered.AddStatic(this, look);
        game->Advance(3);
        ZO_GamePlay::firstEntered.RemoveStatic(this);
        EXPECT_FALSE(hasPlayedWithoutPlayer);
        EXPECT_EQ(Scenes::Name(), "scLogin");
        EXPECT_TRUE(ComesIn()) << messages << taps;
    }
}

// That answer is missed seconds later, when the player may be in a battle that was paid for.
TEST_F(SigningIn, WhoSignsInOnceMoreStaysThoughTheClocksAnswerIsLost) {
    Start();
    ASSERT_TRUE(ComesIn());
    GameHost::goTitleScene("Notice/str_MultiLogin");
    constexpr double kTimeout = 10;
    // Minus one until the title data has been answered, then the number of messages sent since.
    int sentSinceTitleData = -1;
    double since = 0;
    // Registered under the counter's address and not this object, so it can be removed apart from
    // Start's own listener.
    BackendBridge::OnBackendCallbackSuccess.AddStatic(
        &sentSinceTitleData, [&](const std::string&, BackendApiMethods method, MessageDisplayStyle) {
            if (method == BackendApiMethods::GetTitleData_General) sentSinceTitleData = 0;
        });
    onCutPoint = [&](CutPoint point) {
        if (point != CutPoint::BeforeMessage || sentSinceTitleData < 0) return;
        const double now = Platform::Get().Seconds();
        // Notes when the first of these messages left. That one is lost, the following pass, and
        // from 9 seconds later, 0.9 of 10, everything is lost again, so a repetition fails as
        // well.
        if (++sentSinceTitleData == 1) since = now;
        // By the time that it is asked for again, nothing else matters.
        Services::Get().network.loss = sentSinceTitleData == 1 || now > since + 0.9 * kTimeout;
    };
    EXPECT_TRUE(ComesIn());
    game->Advance(4 * kTimeout);
    onCutPoint = nullptr;
    BackendBridge::OnBackendCallbackSuccess.RemoveStatic(&sentSinceTitleData);
    EXPECT_EQ(Scenes::Name(), "scGame");
}

// The next one may be another player's, with claims of their own.
TEST_F(SigningIn, ANoticeThatIsOpenKeepsNoOtherAway) {
    Start();
    ASSERT_TRUE(ComesIn());
    Start();
    Reach(false);
    while (SceneController::NowScene() != GameScenes::scLogin) game->Advance(0.02);
    PopupToast::ShowAfterOthers({.contentsMsg = "Good morning"});
    game->Advance(5);
    Reach(true);
    EXPECT_TRUE(ComesIn());
}

TEST_F(SigningIn, AnAttemptLeavesNothingToTheNextButTheDeviceCopy) {
    Start();
    ASSERT_TRUE(ComesIn());
    ZO_PlayerData::battlePassData.dataList = {{.id = "bd_bp_01", .rewardGold = 1}};
    // No save is asked for here. DoReload must empty the memory, and what is found again after
    // signing in has to come from the device copy.
    const int64_t exp = ZO_PlayerData::gamePlayData.exp += 100'000;
    LoginController::DoReload();
    EXPECT_TRUE(ZO_PlayerData::battlePassData.dataList.empty());
    ASSERT_TRUE(ComesIn());
    EXPECT_GE(ZO_PlayerData::gamePlayData.exp, exp);
    EXPECT_EQ(ZO_PlayerData::battlePassData.dataList.size(), 1u);
}

TEST_F(SigningIn, OverABadLine) {
    for (int player = 0; player < 12; ++player) {
        name = "Rowan" + std::to_string(player);
        for (int start = 0; start < 2; ++start) {
            // Players get seeds 1 to 12. The first start of each is a newcomer's, the second finds
            // the account stored on the device.
            Start(name, player + 1);
            Services::Get().network = {.delay = 0.5, .jitter = 1, .loss = 0.25};
            EXPECT_TRUE(ComesIn(600)) << name << ": " << messages << taps;
        }
    }
}

// Where the player lives is never answered, so the consent that some countries' laws want is asked for; its service is
// down.
TEST_F(SigningIn, WithoutTheConsentService) {
    struct Silent final : GeolocationService {
        void Lookup(std::function<void(const std::string&)>) override {}
    };
    struct Broken final : ConsentService {
        void UpdateInformation(bool, OnDone done) override { done("down"); }
        void LoadAndShowFormIfRequired(OnDone dismissed) override { dismissed("down"); }
        bool CanRequestAds() const override { return false; }
        void LoadForm(OnDone done) override { done("down"); }
        void ShowForm(OnDone dismissed) override { dismissed("down"); }
    };
    Start();
    Services::Get().geolocation = std::make_unique<Silent>();
    // exchange hands out the working service, so it can be put back after two messages have been
    // read. The country remains unanswered to the end.
    auto consent = std::exchange<std::unique_ptr<ConsentService>>(Services::Get().consent, std::make_unique<Broken>());
    for (int i = 0; i < 2; ++i) {
        game->Advance(10);
        EXPECT_TRUE(Read());
    }
    Services::Get().consent = std::move(consent);
    EXPECT_TRUE(ComesIn()) << messages << taps;
}

TEST_F(SigningIn, ByEveryRouteThatTheDeviceRemembers) {
    Start();
    ASSERT_TRUE(ComesIn());
    const std::string player = ZO_PlayerData::playerId;
    BackendAuthentication::LinkCustomID("mine");
    game->Advance(1);

    // The stored route, the stored id and the taps it takes to come in. An unknown id is told
    // first, hence acceptButton before Start, while an empty one leads to Start without a message.
    const struct {
        LoginType stored;
        const char *customId, *taps;
    } cases[] = {
        {LoginType::Google, "", ""},
        {LoginType::Custom, "mine", ""},
        {LoginType::Custom, "", "Start "},
        {LoginType::Custom, "nobody's", "acceptButton Start "},
        {LoginType::ReloadCustom, "mine", "SignIn "},
        {LoginType::ReloadGoogle, "", "SignIn "},
        {LoginType::ReloadGameCenter, "", "SignIn acceptButton Start "},  // there is none here
        {LoginType::GameCenter, "", "Start "},
        {LoginType::None, "", "Start "},
    };
    for (const auto& c : cases) {
        AuthController::SetStoredLogin(c.stored);
        Preferences::Set("LoginArg", std::string(c.customId));
        Start();
        EXPECT_TRUE(ComesIn()) << NameOf(c.stored);
        EXPECT_EQ(taps, c.taps) << NameOf(c.stored) << messages;
        EXPECT_EQ(ZO_PlayerData::playerId, player) << NameOf(c.stored);
    }
}

TEST_F(SigningIn, ASecondDeviceAsksBeforeItTakesOver) {
    Start();
    ASSERT_TRUE(ComesIn());
    const std::string player = ZO_PlayerData::playerId;
    BackendAuthentication::LinkCustomID("mine");
    game->Advance(1);
    Start("tablet");
    // Set after Start, so that it applies to the tablet, and before the first frame, so that the
    // sign-in finds it.
    AuthController::SetStoredLogin(LoginType::Custom);
    AuthController::SetCustomId("mine");
    EXPECT_TRUE(ComesIn());
    EXPECT_EQ(taps, "GoOnHere ");
    EXPECT_EQ(ZO_PlayerData::playerId, player);
}

TEST_F(SigningIn, WhatTheOtherDeviceDoesUntilItIsReplacedCounts) {
    Start();
    ASSERT_TRUE(ComesIn());
    BackendServer service = Operator();
    const int64_t account = *service.accounts.FindNumber(ZO_PlayerData::playerId);
    Start("tablet");
    const auto playOnThere = [&](const std::string&, BackendApiMethods method, MessageDisplayStyle) {
        // At this answer the phone has not been replaced yet, so its progress still counts. ver is
        // raised together with the stage, as for a newer save, and stage 7 must be what the tablet
        // loads.
        if (method != BackendApiMethods::CheckDevice) return;
        auto progress = service.sections.Read<ZO_MainStoryPlayData>(account, "GamePlayData");
        ++progress.ver;
        progress.clearStageId = 7;
        service.sections.Write(account, "GamePlayData", progress, true);
    };
    BackendBridge::OnBackendCallbackSuccess.AddStatic(this, playOnThere);
    ASSERT_TRUE(PlayScript("press Start; press Rowan").Run(*game));
    ASSERT_TRUE(ComesIn());
    EXPECT_EQ(ZO_PlayerData::gamePlayData.clearStageId, 7);
}

TEST_F(SigningIn, AnotherFolderMayChooseAProfileThatTheServiceKnows) {
    Start();
    ASSERT_TRUE(ComesIn());
    const std::string player = ZO_PlayerData::playerId;
    Start("tablet");
    EXPECT_TRUE(PlayScript("press Start; inspect; press close; press Start; press Rowan").Run(*game));
    EXPECT_TRUE(ComesIn());
    // Presses made by a PlayScript do not pass through Tap, so GoOnHere is the one entry although
    // Start and Rowan were pressed too.
    EXPECT_EQ(taps, "GoOnHere ");
    EXPECT_EQ(ZO_PlayerData::playerId, player);

    name = "Robin";
    Start("laptop");
    EXPECT_TRUE(ComesIn());
    EXPECT_TRUE(taps.starts_with("Start NewPlayer Skip")) << taps;
    EXPECT_NE(ZO_PlayerData::playerId, player);
}

TEST_F(SigningIn, GoesOnWithoutTheNews) {
    Start();
    ASSERT_TRUE(ComesIn());
    Start();
    while (steps < 4) game->Frame();
    // The loss surrounds a single call and is taken back right after it, so the news fails and the
    // rest of the sign-in does not.
    Services::Get().network = {.loss = 1, .timeout = 0.01};
    ZO_GameData::GetTitleNews();
    Services::Get().network = {};
    EXPECT_TRUE(ComesIn());
    EXPECT_EQ(messages, "");
}

TEST_F(SigningIn, ProgressThatCannotBeReadIsToldAndLeavesTheDeviceCopyAlone) {
    Start();
    ASSERT_TRUE(ComesIn());
    ZO_PlayerData::gamePlayData.clearStageId = 7;
    ZO_PlayerData::KeepOnDevice();
    BackendServer service = Operator();
    const int64_t account = *service.accounts.FindNumber(ZO_PlayerData::playerId);
    const std::string good = service.sections.ReadText(account, "GamePlayData");
    // The game is closed before the section is cut to 40 characters of broken JSON, so that it
    // cannot write a whole one over it.
    End();
    service.sections.WriteText(account, "GamePlayData", good.substr(0, 40), true);
    Start();
    game->Advance(5);
    // Mended while the failure message stands, so the attempt after it succeeds. The stage 7 kept
    // on the device must win over the service's older progress.
    service.sections.WriteText(account, "GamePlayData", good, true);
    EXPECT_TRUE(ComesIn());
    EXPECT_EQ(messages, Localisation::Translate("Notice/str_LoginFail") + '\n');
    EXPECT_EQ(ZO_PlayerData::gamePlayData.clearStageId, 7);
}

TEST_F(SigningIn, StopsAtDataThatGotLostOnTheWayUnlessTheDeviceHasIt) {
    const struct {
        const char* section;
        const char* json;
        bool stops;
    } cases[] = {{"Lab", "{}", false},
                 {"MonsterInventory", R"({"ver":3,"monsters":[]})", true},
                 {"WeaponInventory", R"({"ver":3,"weapons":[]})", true},
                 {"HunterData", R"({"ver":3,"lvAttack":0})", true}};
    // Four sections with and without a device copy make eight players. The digit behind the
    // shortened section keeps their names and folders apart, such as WeaponIn1 and WeaponIn2.
    for (const bool hasCopy : {true, false})
        for (const auto& c : cases) {
            name = std::string(c.section).substr(0, 8) + (hasCopy ? "1" : "2");
            Start(name);
            ASSERT_TRUE(ComesIn());
            game->Advance(30);
            ZO_PlayerData::gamePlayData.tutorial = ZO_Constants::TUTORIAL_DONE;
            ZO_PlayerData::reservePacket.Add({.gamePlayData = true, .mission = true});
            ZO_PlayerData::UpdatePlayerData();
            game->Advance(1);
            BackendServer service = Operator();
            service.sections.WriteText(*service.accounts.FindNumber(ZO_PlayerData::playerId), c.section, c.json, true);
            End();
            for (const char* file : {"TAG_LOCAL_DATA.json", "TAG_LOCAL_DATA.json.spare"})
                if (!hasCopy) std::filesystem::remove(folder / name / file);
            Start(name);
            game->Advance(15);
            // Frame returns false once the game has ended. WeaponInventory, for instance, stops
            // the player without a copy and lets the one with a copy go on; Lab stops neither.
            EXPECT_EQ(!game->Frame(), c.stops && !hasCopy) << c.section;
        }
}

TEST_F(SigningIn, ALockedAccountIsToldAndMayTryAgain) {
    Start();
    ASSERT_TRUE(ComesIn());
    const std::string player = ZO_PlayerData::playerId;
    Operator().accounts.Ban(player, true);
    Start();
    game->Advance(5);
    EXPECT_TRUE(Read());
    EXPECT_TRUE(messages.starts_with("This account can't play")) << messages;
    EXPECT_EQ(messages.find(AuthController::GetDeviceId()), std::string::npos) << "the device was not refused";
    Operator().accounts.Ban(player, false);
    EXPECT_TRUE(ComesIn());
}

TEST_F(SigningIn, AWishToBeForgottenCanBeTakenBackUntilItsDay) {
    Start();
    ASSERT_TRUE(ComesIn());
    const std::string player = ZO_PlayerData::playerId;
    // Stores a wish to be deleted, gives the upload a second and starts again. A negative left
    // puts the date into the past.
    const auto ask = [&](Ticks left) {
        const Ticks now = ServerClock::Now();
        ZO_PlayerData::gamePlayData.deleteAccountData = {
            .loginType = int(LoginType::Google), .requestDate = now, .deleteDate = now + left};
        ZO_PlayerData::reservePacket.gamePlayData = true;
        ZO_PlayerData::UpdatePlayerData();
        game->Advance(1);
        Start();
    };
    ask(2 * kTicksPerDay);
    EXPECT_TRUE(ComesIn());
    EXPECT_EQ(taps, "acceptButton ") << messages;  // keeps the account
    // Two more starts show that taking the wish back was stored and is not asked about again.
    for (int start = 0; start < 2; ++start) {
        Start();
        EXPECT_TRUE(ComesIn());
        EXPECT_EQ(taps, "");
        EXPECT_EQ(ZO_PlayerData::playerId, player);
    }

    ask(-kTicksPerDay);
    EXPECT_TRUE(ComesIn());
    EXPECT_EQ(taps, "acceptButton ") << "perhaps only the clock is ahead";
    EXPECT_EQ(ZO_PlayerData::playerId, player);

    ask(-kTicksPerDay);
    // Refusing now gives the account up: the next sign-in begins like a newcomer's and ends with
    // another player id.
    EXPECT_TRUE(PlayScript("within 30 press denyButton").Run(*game));
    name = "Robin";
    EXPECT_TRUE(ComesIn());
    EXPECT_TRUE(taps.starts_with("Start Skip")) << taps;
    EXPECT_NE(ZO_PlayerData::playerId, player);
}

// Or the own hunter would be out of reach on this device for ever.
TEST_F(SigningIn, AWrongTapAmongTheProfilesIsOpenAgainAtTheNextStart) {
    Start();
    ASSERT_TRUE(ComesIn());
    const std::string player = ZO_PlayerData::playerId;
    const auto plays = [this](const char* steps) { return PlayScript(steps).Run(*game); };
    Start("tablet");
    EXPECT_TRUE(plays("within 30 press Start; within 20 expect PopupGamesProfile; wait 1; key enter; wait 1"));
    EXPECT_TRUE(plays("press NewPlayer; within 20 press Skip")) << "Enter chooses nobody";
    Start("tablet");
    // Picks the profile but answers the question about the device with a button other than
    // GoOnHere. The next start must offer Rowan again.
    EXPECT_TRUE(plays("within 30 press Rowan; within 20 press PopupChangeDevice/button"));
    Start("tablet");
    EXPECT_TRUE(plays("within 30 press Rowan; within 20 press GoOnHere; within 40 expect BattleHUD"));
    Start("tablet");
    EXPECT_TRUE(ComesIn());
    EXPECT_EQ(taps, "");
    EXPECT_EQ(ZO_PlayerData::playerId, player);
}

TEST_F(SigningIn, AMaintenanceEndsTheGameUnlessItIsOverItself) {
    const auto close = [this](bool isClosed) {
        Operator().accounts.SetMaintenance(Services::Get().backend->titleId, isClosed);
    };
    const auto sees = [this](const char* step) { return PlayScript(step).Run(*game); };
    Start();
    ASSERT_TRUE(ComesIn());
    // Three outcomes while playing: the notice goes when the maintenance ends, accepting it after
    // the end leads back to the battle, and accepting it during the closure ends the game.
    close(true);
    EXPECT_TRUE(sees("within 30 see Notice/str_MaintenanceNotify"));
    close(false);
    EXPECT_TRUE(sees("within 30 unseen Notice/str_MaintenanceNotify")) << "it goes by itself";
    close(true);
    EXPECT_TRUE(sees("within 30 see Notice/str_MaintenanceNotify"));
    close(false);
    EXPECT_TRUE(sees("press acceptButton; wait 3; expect BattleHUD")) << "it may be read just after its end";
    close(true);
    EXPECT_TRUE(sees("within 30 see Notice/str_MaintenanceNotify; press acceptButton"));
    game->Advance(3);
    EXPECT_TRUE(game->HasEnded());

    Start();
    EXPECT_TRUE(sees("within 30 see Notice/str_MaintenanceNotify"));
    close(false);
    EXPECT_TRUE(ComesIn());
}
