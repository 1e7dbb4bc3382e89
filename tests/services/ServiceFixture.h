#pragma once
#include <gtest/gtest.h>

#include "engine/data/Json.h"
#include "records/FunctionResults.h"
#include "services/Deployment.h"
#include "services/backend/BackendServer.h"
#include "services/local/LocalServices.h"
#include "tests/TemporaryFolder.h"

// What a call came to: a reply, or an error.
template <class Reply>
struct Outcome {
    std::optional<Reply> reply;
    std::optional<BackendError> error;

    const Reply& operator*() const { return reply.value(); }
    const Reply* operator->() const { return &reply.value(); }
    int Code() const { return error ? error->code : -1; }  // -1: it went well
};

// "" when the function granted something, otherwise why not; "nothing" without an error.
std::string RefusalOf(const Outcome<FunctionReply>& outcome);

// A game as the services see it. Its calls wait for their answer.
class Device {
public:
    explicit Device(std::unique_ptr<Services> services) : services(std::move(services)) {}

    std::unique_ptr<Services> services;
    std::string playerId;

    void Pass(double seconds);

    Outcome<LoginReply> Login(const Credential&, bool createAccount = true);
    // Signs in by custom id and prepares the account, if it is new, as the game does.
    void Play(const std::string& customId);

    Outcome<bool> Write(const DataMap& data, const std::string& permission = "Public");
    std::string Read(const std::string& key, const std::string& ofPlayer = "");
    int ReadTracker();
    Outcome<FunctionReply> Call(const std::string& function, const std::string& arguments = "",
                                const std::string& requestId = "");
    // Calls a function that answers a wallet.
    ZO_Result_Wallet Pay(const std::string& function, const std::string& arguments);
    ZO_Wallet Wallet() { return FromText<ZO_Wallet>(Read("WT")); }

    // Starts a call of the backend with `call(done, failed)` and waits.
    template <class Reply, class Start>
    Outcome<Reply> Ask(Start start) {
        Outcome<Reply> outcome;
        start([&](const Reply& reply) { outcome.reply = reply; },
              [&](const BackendError& error) { outcome.error = error; });
        for (int i = 0; i < 300 && !outcome.reply && !outcome.error; ++i) Pass(0.1);
        return outcome;
    }
    template <class Start>
    Outcome<bool> Tell(Start start) {
        return Ask<bool>([&](OnReply<bool> done, OnBackendError failed) { start([done] { done(true); }, failed); });
    }

    template <class T>
    static T FromText(const std::string& json) {
        T value{};
        EXPECT_TRUE(FromJson(json, value)) << json;
        return value;
    }

private:
    double _now = 0;
};

// One service folder with a clock of its own, and as many devices as a test wants.
class ServiceTest : public testing::Test {
protected:
    ServiceTest();

    Device NewDevice(const std::string& name);
    BackendServer OpenServer() const;  // as the operator reaches it

    // In memory where there is such a folder: a test need not wait for the disk.
    TemporaryFolder folder{std::filesystem::exists("/dev/shm") ? "/dev/shm" : testing::TempDir()};
    Ticks now = *FromIsoText("2025-03-05T03:00:00Z");  // a Wednesday
};
