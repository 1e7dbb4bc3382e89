/*
 * Drives the game's login, upload and device-change code against the local service and checks what
 * a player still has after crashes, moves to another device, second logins and sign-outs. The
 * usual path is to sign in, mark sections in reservePacket, upload, change something more, then
 * call Start and SignIn and see whether the device's copy or the service's has won. What should
 * outlive Start has to be on the device or at the service by then. ZO_PlayerData and GameHost are
 * static state, so a test that sets askDeviceChange puts an empty handler back at its end. Email
 * and version checks need no service and stand apart as plain tests.
 */
#include "PlayerFixture.h"
#include "backend/AuthController.h"
#include "backend/BackendAuthentication.h"
#include "backend/GameHost.h"
#include "backend/ZO_CloudScript.h"
#include "engine/data/CutPoint.h"
#include "gamedata/AppVersion.h"

struct PlayerLogin : PlayerTest {
    // What has been uploaded is followed by ten stages of which the player hears no answer.
    void PlayOnWithoutAnswer(CutPoint lineDies) {
        SignIn();
        ZO_PlayerData::reservePacket.gamePlayData = true;
        ASSERT_TRUE(Upload());
        // The &= can take the line down but not bring it back, so the first upload runs up to the
        // chosen point and the later ones find no line from the start. Nothing here sets reachable
        // again; the tests count on Start for a line that works.
        onCutPoint = [=, this](CutPoint point) { Network().reachable &= point != lineDies; };
        // The last round leaves clearStageId at 39, the number the callers look for afterwards.
        for (int stage = 30; stage < 40; ++stage) {
            ZO_PlayerData::gamePlayData.clearStageId = stage;
            ZO_PlayerData::reservePacket.gamePlayData = true;
            EXPECT_FALSE(Upload());
        }
        // Left in place, the hook would cut the line during the caller's next sign-in as well.
        onCutPoint = nullptr;
        ZO_PlayerData::SaveLocalData();
    }
};

TEST_F(PlayerLogin, AnAccountWhoseGameEndedBeforeItsFirstUploadIsStillGood) {
    SignIn();
    // The two monsters come from the preparation of a new account, so this shows that it was
    // finished before the line goes down.
    EXPECT_EQ(ZO_PlayerData::monsterInventory.monsters.size(), 2u);
    Network().reachable = false;
    ZO_PlayerData::gamePlayData.clearStageId = 39;
    EXPECT_FALSE(Upload());
    ZO_PlayerData::SaveLocalData();
    Start();
    SignIn();
    EXPECT_EQ(ZO_PlayerData::gamePlayData.clearStageId, 39);
    // The account exists by now. Were it taken for a new one and prepared again, stage 39 would be
    // at risk.
    EXPECT_FALSE(ZO_PlayerData::isNewlyCreated);
    EXPECT_EQ(ZO_PlayerData::loginTrackerState, LoginTrackerState::Valid);
    EXPECT_TRUE(toasts.empty());
}

TEST_F(PlayerLogin, ASecondLoginEndsTheFirst) {
    SignIn();
    PlayElsewhere();
    ZO_PlayerData::AddMoney("GD", 500);
    ZO_PlayerData::reservePacket.gamePlayData = true;
    EXPECT_FALSE(Upload()) << "the service knows at once";
    bool mayGoOn = false;
    // The callback stands for whatever waits for a confirmed login. With another login in force it
    // must stay uncalled, and the state and the message tell the player why.
    ZO_PlayerData::UpdateLoginTracker(true, [&] { mayGoOn = true; });
    Pass(0.5);
    EXPECT_FALSE(mayGoOn);
    EXPECT_EQ(ZO_PlayerData::loginTrackerState, LoginTrackerState::MultiLogin);
    EXPECT_EQ(toasts, std::vector<std::string>{"Notice/str_MultiLogin"});
    EXPECT_FALSE(ZO_PlayerData::CheckLoginTracket());
    // The message comes first and the title later: no return half a second after the check, one
    // return after a second and a half.
    EXPECT_EQ(returnsToTitle, 0);
    Pass(1);
    EXPECT_EQ(returnsToTitle, 1);
    // The upload was refused, so the 500 exist on this device alone until the player signs in
    // again.
    EXPECT_EQ(Stored<ZO_MainStoryPlayData>("GamePlayData").GetMoney("GD"), 0);
    SignOut();
    SignIn();
    EXPECT_EQ(ZO_PlayerData::GetMoney("GD"), 500) << "nobody has played on elsewhere";
}

// What is asked for until the title is there goes nowhere, and must not seem to be on its way.
TEST_F(PlayerLogin, WhatASecondLoginKeptAwayIsStillOwedAfterAKill) {
    SignIn();
    PlayElsewhere();
    ZO_PlayerData::AddWalletMoney("DA", 30);
    ZO_PlayerData::AddMoney("GD", 500);
    ZO_PlayerData::Commit({.gamePlayData = true});
    Pass(0.5);
    ASSERT_EQ(ZO_PlayerData::loginTrackerState, LoginTrackerState::MultiLogin);
    // The delay is far longer than the 0.1 seconds that pass before the kill, so SendM has no
    // answer when the files are written. The mail seen after the next sign-in has to come from
    // what the device still owed.
    Network().delay = 5;
    ZO_CloudScript::SendM({13});
    Pass(0.1);
    ZO_PlayerData::SaveLocalData();
    Start();
    SignIn();
    // Gives the owed requests time to go out. The wallet is then read from the service itself,
    // while GD and the mailbox are what the game holds.
    Pass(1);
    EXPECT_EQ(ZO_PlayerData::GetMoney("GD"), 500);
    EXPECT_EQ(StoredMoney("DA"), 30);
    EXPECT_EQ(ZO_PlayerData::mailBox.mailList.size(), 1u);
}

// Whoever wants to go on at another device may not get into the game there, and comes back. The line may have taken the
// last answer with it.
TEST_F(PlayerLogin, ADeviceThatHandsNothingInTakesNothing) {
    // Each cut point is tried with and without an upload from the tablet. If the tablet merely
    // signs in, the phone keeps its stage 39; if it hands in stage 7, that counts on the phone
    // too, although 7 is the lower stage.
    const struct {
        CutPoint lineDies;
        bool plays;
    } cases[] = {{CutPoint::BeforeMessage, false},
                 {CutPoint::BeforeMessage, true},
                 {CutPoint::Arrived, false},
                 {CutPoint::Arrived, true}};
    GameHost::askDeviceChange = [](const GameHost::DeviceChange& question) { question.accept(); };
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::Message() << "the line dies at " << int(c.lineDies) << ", plays there: " << c.plays);
        // An ASSERT inside the helper leaves the helper alone; this wrapper ends the test as well.
        // Each case goes on with the account and the device files of the case before, which is why
        // the helper begins with a sign-in and an upload that must succeed.
        ASSERT_NO_FATAL_FAILURE(PlayOnWithoutAnswer(c.lineDies));

        Start("tablet");
        SignIn();
        if (c.plays) {
            ZO_PlayerData::gamePlayData.clearStageId = 7;
            ZO_PlayerData::reservePacket.gamePlayData = true;
            ASSERT_TRUE(Upload());
        }
        Start();
        SignIn();
        EXPECT_EQ(ZO_PlayerData::gamePlayData.clearStageId, c.plays ? 7 : 39);
    }
    GameHost::askDeviceChange = [](const auto&) {};
}

// What was played there without a line is still to come.
TEST_F(PlayerLogin, ADeviceThatHasNothingNewLeavesTheOthersAsItIs) {
    GameHost::askDeviceChange = [](const GameHost::DeviceChange& question) { question.accept(); };
    SignIn();
    ZO_PlayerData::reservePacket.hunterData = true;  // with the blessings that all begin with
    ASSERT_TRUE(Upload());
    ZO_PlayerData::SaveLocalData();
    Start("tablet");
    SignIn();
    // From here on stage 39 is known to the tablet's file and to nobody else.
    Network().reachable = false;
    ZO_PlayerData::gamePlayData.clearStageId = 39;
    ZO_PlayerData::SaveLocalData();
    // The phone goes first, with nothing new to offer. If its sign-in alone made the stored
    // sections newer, the tablet's copy would count as outdated and stage 39 would be lost.
    for (const char* device : {"phone", "tablet"}) {
        Start(device);
        SignIn();
        Pass(1);
    }
    EXPECT_EQ(ZO_PlayerData::gamePlayData.clearStageId, 39);
    GameHost::askDeviceChange = [](const auto&) {};
}

// The battle itself, and its price, have arrived before. The first message with the score may be lost.
TEST_F(PlayerLogin, ABossScoreCountsThoughThePlayerHasGoneOnElsewhere) {
    constexpr const char* kBoard = "world_boss_elite";
    GameHost::askDeviceChange = [](const GameHost::DeviceChange& question) { question.accept(); };
    // The first round loses no message, the second loses one. The second score is higher, so that
    // 99 cannot be mistaken for the 77 already on the board.
    for (const int score : {77, 99}) {
        SignIn();
        Network().reachable = false;
        ZO_PlayerData::UpdateWorldBossRecord(score, kBoard, {});
        Pass(1);
        ZO_PlayerData::SaveLocalData();
        Start("tablet");
        SignIn();
        ZO_PlayerData::reservePacket.gamePlayData = true;
        ASSERT_TRUE(Upload());
        // The score is still on the phone: the tablet sees less than 77 in the first round and
        // less than 99 in the second.
        EXPECT_LT(ZO_PlayerData::GetStatistics(kBoard), score);
        Start();
        // The message that follows a successful GoodMorning is taken for the score. The && leaves
        // isFirst alone until that message comes, then exchange clears it, so one message is lost
        // and the next one sets loss back to false. In the round with 77 isFirst starts as false
        // and nothing is lost.
        onCutPoint = [&, isFirst = score == 99](CutPoint point) mutable {
            const bool isScore = !steps.empty() && steps.back() == BackendApiMethods::GoodMorning;
            if (point == CutPoint::BeforeMessage) Network().loss = isScore && std::exchange(isFirst, false);
        };
        SignIn();
        onCutPoint = nullptr;
        // Leaves time for a lost score to be sent again. The account info is then fetched anew, so
        // that the check is on the service's number and not on one the game remembers.
        Pass(11);
        ZO_PlayerData::GetUserAccountInfo();
        Pass(1);
        EXPECT_EQ(ZO_PlayerData::GetStatistics(kBoard), score);
    }
    GameHost::askDeviceChange = [](const auto&) {};
}

TEST_F(PlayerLogin, TheOperatorCanEndEveryLoginAndCloseTheService) {
    SignIn();
    Operator().accounts.Kick("");
    ZO_PlayerData::UpdateLoginTracker(false);
    Pass(0.5);
    EXPECT_EQ(ZO_PlayerData::loginTrackerState, LoginTrackerState::Kick);
    // The kick is known within half a second, but the end of the game is checked three seconds
    // later, after the player has had time to read. The fixture goes on running after a quit and
    // counts on, hence the 2 for maintenance below.
    Pass(3);
    EXPECT_EQ(quits, 1);

    Operator().accounts.SetMaintenance(Services::Get().backend->titleId, true);
    ZO_PlayerData::UpdateLoginTracker(false);
    Pass(0.5);
    EXPECT_EQ(toasts.back(), "Notice/str_MaintenanceNotify");
    EXPECT_EQ(quits, 2);
}

TEST_F(PlayerLogin, AnotherDeviceAsksBeforeItTakesOver) {
    SignIn();
    // The account learns its device from an uploaded GamePlayData. Without this upload there would
    // be no other device to ask about.
    ZO_PlayerData::reservePacket.gamePlayData = true;
    ASSERT_TRUE(Upload());

    Start("tablet");
    int asked = 0;
    GameHost::askDeviceChange = [&](const GameHost::DeviceChange& question) {
        ++asked;
        EXPECT_GT(question.saveTime, 0);
        question.accept();
    };
    SignIn();
    EXPECT_EQ(asked, 1);
    // Accepting writes the tablet's mark into the stored progress. That is why the second start on
    // the tablet raises no question and asked stays at 1.
    EXPECT_EQ(Stored<ZO_MainStoryPlayData>("GamePlayData").device, AuthController::GetDeviceMark());
    Start("tablet");
    SignIn();
    EXPECT_EQ(asked, 1);
    // The handler refers to the local variable asked and would outlive it if it stayed in the
    // static member.
    GameHost::askDeviceChange = [](const auto&) {};
}

// Who sets up a new machine with the files of the old one has the device's id on both.
TEST_F(PlayerLogin, AMachineWithTheFilesOfAnotherIsOneOfItsOwn) {
    SignIn();
    ZO_PlayerData::reservePacket.gamePlayData = true;
    ASSERT_TRUE(Upload());
    // The copy is taken between the upload that succeeded and the three that fail. The laptop thus
    // starts with what the service has, while the phone's version runs ahead of it.
    std::filesystem::copy(folder / "phone", folder / "laptop");
    Network().reachable = false;
    for (int i = 0; i < 3; ++i) EXPECT_FALSE(Upload());  // the version counts up all the same
    ZO_PlayerData::SaveLocalData();

    Start("laptop");
    // The machine has to be set after Start and before SignIn, because it is what tells the laptop
    // from the phone when the copied files give both the same id.
    Platform::Get().machine = "laptop";
    int asked = 0;
    GameHost::askDeviceChange = [&](const GameHost::DeviceChange& question) {
        ++asked;
        question.accept();
    };
    SignIn();
    ZO_PlayerData::AddMoney("GD", 900);
    ZO_PlayerData::reservePacket.gamePlayData = true;
    ASSERT_TRUE(Upload());
    Start();
    SignIn();
    // The phone's three failed uploads must not make its copy look newer than the laptop's 900.
    // The one question is put on the phone, after the laptop has played.
    EXPECT_EQ(ZO_PlayerData::GetMoney("GD"), 900);
    EXPECT_EQ(asked, 1) << "the laptop has all that had been handed in";
    GameHost::askDeviceChange = [](const auto&) {};
}

// The line has taken the last answer with it, and the game was played on without one.
TEST_F(PlayerLogin, AMachineThatIsSetUpAnewKeepsWhatItsFilesHold) {
    Platform::Get().machine = "before";
    ASSERT_NO_FATAL_FAILURE(PlayOnWithoutAnswer(CutPoint::Arrived));

    int asked = 0;
    GameHost::askDeviceChange = [&](const GameHost::DeviceChange& question) {
        ++asked;
        question.accept();
    };
    // The files stay the same and the machine changes with each round. Stage 39 has to survive
    // each change without a question, as the files hold all that the service has and more.
    for (const char* machine : {"after", "live", ""}) {
        Start();
        Platform::Get().machine = machine;
        SignIn();
        EXPECT_EQ(ZO_PlayerData::gamePlayData.clearStageId, 39) << machine;
    }
    EXPECT_EQ(asked, 0);
    GameHost::askDeviceChange = [](const auto&) {};
}

// The first device plays on while the second one asks.
TEST_F(PlayerLogin, WhatWasSpentMeanwhileStaysSpent) {
    SignIn();
    ZO_PlayerData::AddMoney("GD", 900);
    ZO_PlayerData::reservePacket.gamePlayData = true;
    ASSERT_TRUE(Upload());
    // A copy of the uploaded state with its 900 GD, which plays the part of the first device while
    // the tablet waits for an answer.
    ZO_MainStoryPlayData progress = ZO_PlayerData::gamePlayData;

    Start("tablet");
    GameHost::askDeviceChange = [&](const GameHost::DeviceChange& question) {
        // The higher version makes this the newer save. It leaves 900 - 800 = 100 at the service
        // before the tablet accepts; a tablet that went on with what it had read before the
        // question would bring the 900 back.
        ++progress.ver;
        progress.SpendMoney("GD", 800);
        BackendServer server = Operator();
        server.Carry("Save", [&] {
            server.sections.Write(*server.accounts.FindNumber(ZO_PlayerData::playerId), "GamePlayData", progress);
        });
        question.accept();
    };
    SignIn();
    EXPECT_EQ(ZO_PlayerData::GetMoney("GD"), 100);
    GameHost::askDeviceChange = [](const auto&) {};
}

// A bad line, or a ticket that has expired, signs the player out; the device may have the only copy.
TEST_F(PlayerLogin, SigningOutKeepsWhatOnlyTheDeviceHas) {
    SignIn();
    ZO_PlayerData::reservePacket.gamePlayData = true;
    ASSERT_TRUE(Upload());
    ZO_PlayerData::gamePlayData.clearStageId = 39;
    ZO_PlayerData::AddWalletMoney("DA", 7);
    // Nothing was saved or uploaded by hand after the stage changed, so signing out has to keep it
    // on the device by itself.
    SignOut();
    SignIn();
    EXPECT_EQ(ZO_PlayerData::gamePlayData.clearStageId, 39);
    EXPECT_EQ(ZO_PlayerData::GetWalletMoney("DA"), 7);
}

TEST_F(PlayerLogin, EveryPlayerOfADeviceFindsWhatOnlyTheDeviceHas) {
    const std::pair<const char*, int> players[] = {{"mona", 39}, {"rick", 7}};
    for (const auto& [player, stage] : players) {
        SignIn(player);
        ZO_PlayerData::reservePacket.gamePlayData = true;
        ASSERT_TRUE(Upload());
        ZO_PlayerData::gamePlayData.clearStageId = stage;
        SignOut();
    }
    // Both players have signed out before either is looked up. With one copy for the whole device,
    // mona would find rick's stage 7 instead of her 39.
    for (const auto& [player, stage] : players) {
        Start();
        SignIn(player);
        EXPECT_EQ(ZO_PlayerData::gamePlayData.clearStageId, stage);
    }
    EXPECT_TRUE(toasts.empty());
}

TEST_F(PlayerLogin, TheNextAccountInheritsNothing) {
    SignIn("mona");
    ZO_PlayerData::AddWalletMoney("DA", 500);
    ZO_PlayerData::isGM = true;
    ZO_PlayerData::hunterData.lvAttack = 50;
    ZO_PlayerData::KeepOnDevice();
    // Answers that are under way belong to her, too.
    ZO_PlayerData::GetPlayerData({"GamePlayData", "HunterData", "WT"}, BackendApiMethods::GetPlayerData);
    // This answer, like the one to GetPlayerData, is still on its way when she signs out. It must
    // be dropped and not reach whoever comes next.
    ZO_PlayerData::UpdateLoginTracker(true, [] { FAIL() << "she has left"; });
    SignOut();
    EXPECT_EQ(ZO_PlayerData::loginTrackerState, LoginTrackerState::None);
    EXPECT_FALSE(ZO_PlayerData::CheckLoginTracket());
    // Gives the late answers time to come in. An empty virtualCurrency shows that hers was not
    // written into the cleared data.
    Pass(1);
    EXPECT_TRUE(ZO_PlayerData::gamePlayData.virtualCurrency.empty());

    SignIn("rick");
    EXPECT_EQ(ZO_PlayerData::GetWalletMoney("DA"), 0);
    EXPECT_FALSE(ZO_PlayerData::isGM);
    EXPECT_EQ(ZO_PlayerData::hunterData.lvAttack, 1);
    EXPECT_TRUE(toasts.empty());
}

TEST_F(PlayerLogin, EveryRouteLeadsToTheAccountThatItIsLinkedTo) {
    SignIn();
    const std::string mona = ZO_PlayerData::playerId;
    std::string code;
    const auto authenticate = [&] {
        // The old code has to go first, or the wait below would end at once with it.
        code.clear();
        GameServicesController::AuthenticateGoogleUser([&](const std::string& given) { code = given; });
        EXPECT_TRUE(PassUntil([&] { return !code.empty(); }));
    };
    authenticate();
    EXPECT_TRUE(Await(
        [&](auto done) { BackendAuthentication::LinkGoogleAccount(code, [=](int error) { done(error == 0); }); }));
    EXPECT_TRUE(Await([&](auto done) {
        BackendAuthentication::AddUserNameAndPassword("mona", "wildpact", "mona@wild.pact", [=] { done(true); });
    }));
    BackendAuthentication::LinkDeviceId();
    Pass(0.2);

    // The false asks for no new account, as the login of "nobody" below shows by failing. A route
    // whose link is missing therefore cannot pass by creating an account of its own.
    const std::function<void()> routes[] = {
        [] { BackendAuthentication::LoginWithCustomId("mona", false); },
        [&] { authenticate(), BackendAuthentication::LoginWithGoogleAccount(code, false, [] {}); },
        [] { BackendAuthentication::LoginWithDeviceId(false); },
        [] { BackendAuthentication::LoginWithUsername("mona", "wildpact"); },
        [] { BackendAuthentication::LoginWithEmail("mona@wild.pact", "wildpact"); },
    };
    for (const auto& signIn : routes) {
        // The wait below takes a filled playerId as the sign of a login, so the last one must be
        // gone first.
        SignOut();
        signIn();
        EXPECT_TRUE(PassUntil([] { return !ZO_PlayerData::playerId.empty(); }));
        EXPECT_EQ(ZO_PlayerData::playerId, mona) << "route " << &signIn - routes;
        EXPECT_FALSE(ZO_PlayerData::isNewlyCreated);
    }

    SignOut();
    EXPECT_FALSE(Await([](auto done) { BackendAuthentication::LoginWithCustomId("nobody", false, done); }));
    std::string told;
    BackendAuthentication::OnLoginFail.AddStatic(this,
                                                 [&](const std::string& text, MessageDisplayStyle) { told = text; });
    BackendAuthentication::LoginWithUsername("mona", "wrong!");
    Pass(0.5);
    // The listener writes to the local variable told and must not stay registered after the test.
    BackendAuthentication::OnLoginFail.RemoveStatic(this);
    EXPECT_EQ(told, "Invalid Username or Password");
    EXPECT_TRUE(ZO_PlayerData::playerId.empty());
}

// The table holds the limits: the last part may have up to 17 letters but not 18, and a single one
// is too short. Dots may not stand at either end of the name or next to each other, and the domain
// needs at least one.
TEST(Email, IsCheckedInOnePass) {
    const struct {
        std::string email;
        bool valid;
    } cases[] = {
        {"mona@wild.pact", true},
        {"m.o-n_a+1@a-b.wild.pact", true},
        {"mona@wild.p", false},
        {"mona@pact", false},
        {"mona..m@wild.pact", false},
        {".mona@wild.pact", false},
        {"mona.@wild.pact", false},
        {"@wild.pact", false},
        {"mona@.pact", false},
        {"mona@wild..pact", false},
        {"mona@wild." + std::string(17, 'a'), true},
        {"mona@wild." + std::string(18, 'a'), false},
        {"mo na@wild.pact", false},
        {"", false},
        {"mona", false},
    };
    for (const auto& c : cases) EXPECT_EQ(BackendAuthentication::ValidateEmail(c.email), c.valid) << c.email;

    // A million letters without an @ must simply be refused. A pattern that goes back over its
    // input, or recurses for each letter, would hang or run out of stack here.
    std::string endless(1000000, 'a');
    endless += '!';
    EXPECT_FALSE(BackendAuthentication::ValidateEmail(endless));
}

// Versions 1.8.5 and 1.9.0 compare as 8 < 9, so the first is older. 1.10.2 is not older than
// 1.9.0, since 10 and 9 are compared as numbers and not as text. An installed version without
// three parts, or with a letter in the middle, counts as not older, so nobody is sent to update
// because of it.
TEST(AppVersion, OnlyTheMiddleNumbersCount) {
    const struct {
        const char *installed, *required;
        bool older;
    } cases[] = {
        {"1.9.0", "2.9.0", false}, {"1.8.5", "1.9.0", true},  {"1.10.2", "1.9.0", false}, {"1.8.5", "2.0", false},
        {"1.8", "1.9.0", false},   {"1.x.0", "1.9.0", false}, {"1.8.5", "", false},
    };
    for (const auto& c : cases)
        EXPECT_EQ(AuthController::IsOlder(c.installed, c.required), c.older) << c.installed << " / " << c.required;
    EXPECT_TRUE(AuthController::IsOlder(kAppVersion, "1.999.0")) << "this build could never be told to update";
}

TEST_F(PlayerLogin, OnlyAnOperatorSendsMailToOthers) {
    SignIn("mona");
    const std::string mona = ZO_PlayerData::playerId;
    SignOut();
    SignIn("lisa");
    const int gift = int(data_MailInfo::Type::Dia1k);
    const auto send = [this](const std::string& receiver, std::vector<int> types) {
        return Await([&](auto done) { ZO_CloudScript::CS_SendMail(receiver, types, done); });
    };
    EXPECT_FALSE(send(mona, {gift}));

    Operator().accounts.SetOperator(ZO_PlayerData::playerId, true);
    EXPECT_FALSE(send("nobody", {gift}));
    // One unknown type refuses the whole mail, the valid gift included. Otherwise mona would find
    // three mails at the end instead of two.
    EXPECT_FALSE(send(mona, {gift, 9999}));
    EXPECT_TRUE(send(mona, {gift, gift}));
    // Stored asks for the account that is signed in, which is lisa's: the gifts must not land with
    // the sender.
    EXPECT_TRUE(Stored<ZO_MailBox>("MailBox").mailList.empty());
    SignOut();
    SignIn("mona");
    EXPECT_EQ(ZO_PlayerData::mailBox.mailList.size(), 2u);
}
