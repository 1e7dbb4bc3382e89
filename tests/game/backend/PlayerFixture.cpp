/*
 * Runs a player against local services that keep their data in the test's own folder. Start opens
 * the services and reads the local data, SignIn goes through the login, and Pass moves the clock
 * and delivers replies. Nothing is answered while time stands still, so whatever waits for a reply
 * does so through Pass.
 */
#include "PlayerFixture.h"

#include <fstream>

#include "backend/BackendAuthentication.h"
#include "backend/GameHost.h"
#include "backend/login/LoginController.h"
#include "engine/platform/DataFolder.h"
#include "engine/scene/World.h"
#include "foundation/app/GameContainer.h"
#include "gamedata/DataTable.h"
#include "gamedata/ZO_GamePlay.h"

namespace fs = std::filesystem;

PlayerTest::PlayerTest() {
    World::Reset();
    // The title data has to lie in the folder before Start opens the services on it.
    std::ofstream(folder / "SpinData.json") << R"({"conditions":[0,10,30]})";
    std::ofstream(folder / "EventProduct.json")
        << R"({"achieveProductItemList":[{"productId":"reach_1","rewardType":"DA","amount":50}]})";
    // Closes the message at once, as there is no player to do it and its sender may be waiting for
    // that.
    GameHost::showToast = [this](const std::string&, const std::string& contents, std::function<void()> closed) {
        toasts.push_back(contents);
        closed();
    };
    GameHost::quit = [this] { ++quits; };
    GameHost::goTitleScene = [this](const std::string&) { ++returnsToTitle; };
    BackendBridge::OnBackendCallbackSuccess.AddStatic(
        this, [this](const std::string&, BackendApiMethods method, MessageDisplayStyle) { steps.push_back(method); });
    Start();
}

PlayerTest::~PlayerTest() {
    // The handler holds this fixture and must not outlive it.
    BackendBridge::OnBackendCallbackSuccess.RemoveStatic(this);
    ZO_PlayerData::ForgetPlayer();
    ZO_PlayerData::reservePacket = {};
    Services::Set(nullptr);
    World::Reset();
    GameHost::Forget();
}

BackendServer PlayerTest::Operator() const {
    return BackendServer({.databaseFile = folder / "services.db", .titleDataFolder = folder.path});
}

std::unique_ptr<Services> PlayerTest::OpenServices(const std::string& device) const {
    return OpenLocalServices({.serviceFolder = folder.path,
                              .deviceFolder = folder / device,
                              .titleDataFolder = folder.path,
                              .country = "DE",
                              .population = false,
                              .ownThread = false});
}

// The services' folder stays the same while each device has its own, so another name is a second
// device with the same accounts, and the same name is a restart.
void PlayerTest::Start(const std::string& device) {
    ZO_PlayerData::ForgetPlayer();
    ZO_PlayerData::reservePacket = {};
    World::Reset();
    _platform.reset();
    fs::create_directories(folder / device);
    _platform = std::make_unique<Platform>(Folders{.device = folder / device, .assets = DataFolder()});
    Services::Set(OpenServices(device));
    // The tables outlast a single test, so they are loaded once. Pass needs the platform and the
    // services, so both are set before.
    if (Tables().monsterInfoList.empty()) {
        DataTable::Instance().LoadData();
        Pass(0.1);
    }
    ZO_PlayerData::LoadLocalData();
}

// A failed ASSERT leaves only this function; the test that called it goes on.
void PlayerTest::SignIn(const std::string& customId) {
    steps.clear();
    GameContainer::Get();
    ASSERT_TRUE(Await([&](auto done) { BackendAuthentication::LoginWithCustomId(customId, true, done); }));
    const Routine login = LoginController::IEReadPlayer(GameContainer::Get());
    const bool isIn = PassUntil([&] { return !login.IsRunning(); });
    ASSERT_TRUE(isIn) << (toasts.empty() ? "" : toasts.back());
}

void PlayerTest::SignOut() { ZO_GamePlay::GoTitleScene(); }

// A hundredth of a second per frame. Replies come after the world has run, so objects see their
// effect in the next frame.
void PlayerTest::Pass(double seconds) {
    for (const double end = _platform->Seconds() + seconds; _platform->Seconds() < end;) {
        _platform->SetStep(0.01);
        _platform->NextFrame();
        World::Frame(float(_platform->FrameSeconds()));
        Services::Get().Deliver(_platform->Seconds());
    }
}

// Gives up after 6000 steps, about a minute of simulated time.
bool PlayerTest::PassUntil(const std::function<bool()>& done) {
    for (int i = 0; i < 6000 && !done(); ++i) Pass(0.01);
    return done();
}

DataMap PlayerTest::Ask(const std::function<void(BackendService&, OnReply<DataMap>)>& ask) {
    std::optional<DataMap> answer;
    // The question is asked under default network conditions, whatever the test has set, and the
    // test's own are put back afterwards.
    const NetworkConditions conditions = std::exchange(Network(), {});
    ask(*Services::Get().backend, [&](const DataMap& data) { answer = data; });
    EXPECT_TRUE(PassUntil([&] { return answer.has_value(); }));
    Network() = conditions;
    return answer.value_or(DataMap());
}

// Uses services and a clock of its own, so the player under test receives nothing and its world
// stands still meanwhile.
void PlayerTest::PlayElsewhere(const std::string& customId) {
    const auto services = OpenServices("elsewhere");
    bool plays = false;
    services->backend->Login(Credential::CustomId(customId), false,
                             [&](const LoginReply&) {
                                 services->backend->ExecuteFunction("GoodMorning", "", "",
                                                                    [&](const FunctionReply&) { plays = true; }, {});
                             },
                             {});
    for (double now = 0; now < 5 && !plays; now += 0.01) services->Deliver(now);
    EXPECT_TRUE(plays);
}
