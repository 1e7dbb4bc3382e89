#pragma once

#include "backend/ZO_PlayerData.h"
#include "engine/platform/Platform.h"
#include "services/backend/BackendServer.h"
#include "services/local/LocalServices.h"
#include "tests/TemporaryFolder.h"

// The player's side against the real local service. One game runs at a time; it can crash, start again and move to
// another device. Whoever else plays, does so through the service alone.
class PlayerTest : public testing::Test {
protected:
    PlayerTest();
    ~PlayerTest() override;

    // Starts the game on a device, as after a crash: nothing but that device's files and the service is left.
    void Start(const std::string& device = "phone");
    // Signs in by the login scene's chain, and prepares a new account.
    void SignIn(const std::string& customId = "mona");
    void SignOut();

    void Pass(double seconds);  // in steps of 10 ms
    bool PassUntil(const std::function<bool()>& done);
    // Starts an operation that ends with a callback, and waits for it.
    template <class Start>
    bool Await(Start start) {
        std::optional<bool> outcome;
        start([&](bool success) { outcome = success; });
        EXPECT_TRUE(PassUntil([&] { return outcome.has_value(); })) << "nobody was answered";
        return outcome.value_or(false);
    }
    bool Upload() {
        return Await([](auto done) { ZO_PlayerData::UpdatePlayerData(done); });
    }

    // What the service holds, whatever the game believes.
    template <class Section>
    Section Stored(const std::string& key) {
        Section section{};
        const auto data = Ask([&](BackendService& backend, OnReply<DataMap> done) {
            backend.GetUserData(ZO_PlayerData::playerId, {key}, done, {});
        });
        if (data.contains(key)) {
            EXPECT_TRUE(FromJson(data.at(key), section));
        }
        return section;
    }
    double StoredMoney(const std::string& code) { return Stored<ZO_Wallet>("WT").GetWalletMoney(code); }

    // Another game that signs in to the same account and starts to play.
    void PlayElsewhere(const std::string& customId = "mona");

    BackendServer Operator() const;

    std::unique_ptr<Services> OpenServices(const std::string& device) const;
    NetworkConditions& Network() { return Services::Get().network; }

    const TemporaryFolder folder;
    std::vector<std::string> toasts;  // the texts of the messages shown
    int quits = 0, returnsToTitle = 0;
    std::vector<BackendApiMethods> steps;  // successes on the result bus

private:
    DataMap Ask(const std::function<void(BackendService&, OnReply<DataMap>)>& ask);

    std::unique_ptr<Platform> _platform;
};
