/*
 * Tries the game's calls to its backend over a simulated network that delays or loses them, and
 * over services with a thread of their own. The first tests move simulated time with Pass and
 * compare the callbacks that came with the diamonds in the wallet. The threaded ones also sleep,
 * because the other thread needs real time, and look at how many answers come and where callbacks
 * are destroyed.
 */
#include <unistd.h>

#include <atomic>
#include <thread>

#include "ServiceFixture.h"

// On a bad network every call still ends once, later than it began, and what was confirmed has happened.
TEST_F(ServiceTest, EveryCallOnABadNetworkEndsOnce) {
    Device device = NewDevice("a");
    device.Play("me");
    device.services->network = {.delay = 0.2, .jitter = 1, .loss = 0.3, .timeout = 5};
    constexpr int kCalls = 300;
    int confirmed = 0, lost = 0;
    bool calling = false;
    std::vector<int> ends(kCalls);
    for (int i = 0; i < kCalls; ++i) {
        // calling is true only while ExecuteFunction runs, so a callback from inside the call
        // fails. Both callbacks hold a copy of end with its own i, as they run after this round of
        // the loop is over.
        const auto end = [&, i](int& count) {
            EXPECT_FALSE(calling);
            ++ends[i];
            ++count;
        };
        calling = true;
        device.services->backend->ExecuteFunction(
            "UpdateWT", R"({"LocalWallet":{"vC":{"DA":1}}})", "",
            [=, &confirmed](const FunctionReply&) { end(confirmed); }, [=, &lost](const BackendError&) { end(lost); });
        calling = false;
        device.Pass(0.05);
    }
    // Another 20 seconds, four times the timeout of 5, so that the last calls have ended too.
    for (int i = 0; i < 200; ++i) device.Pass(0.1);
    EXPECT_EQ(confirmed + lost, kCalls);
    for (const int count : ends) EXPECT_EQ(count, 1);
    EXPECT_GT(lost, 50);

    device.services->network = {};
    const double arrived = device.Wallet().GetWalletMoney("DA");
    EXPECT_GT(arrived, confirmed);  // some answers were lost, not the calls
    EXPECT_LT(arrived, kCalls);
}

// With its request id a call can be repeated until it is answered, and counts once.
TEST_F(ServiceTest, RepeatedCallsOnABadNetworkCountOnce) {
    Device device = NewDevice("a");
    device.Play("me");
    device.services->network = {.delay = 0.1, .loss = 0.5, .timeout = 1};
    // Each of the 30 ids is sent until an answer comes. If only the answer was lost, the same id
    // arrives again and must add nothing, or the wallet would hold more than 30.
    for (int i = 0; i < 30; ++i)
        while (!device.Call("UpdateWT", R"({"LocalWallet":{"vC":{"DA":1}}})", std::to_string(i)).reply) {
        }
    device.services->network = {};
    EXPECT_EQ(device.Wallet().GetWalletMoney("DA"), 30);
}

TEST_F(ServiceTest, WithoutANetworkCallsFail) {
    Device device = NewDevice("a");
    device.services->network.reachable = false;
    EXPECT_EQ(device.Login(Credential::CustomId("me")).Code(), BackendError::kNoAnswer);
    device.services->network.reachable = true;
    // The account is still new, so the failed login has not created it.
    EXPECT_TRUE(device.Login(Credential::CustomId("me"))->newlyCreated);
}

// Two games play at full tilt on threads of their own; nothing is lost, and no frame waits.
TEST_F(ServiceTest, RequestsOnTheirThreadComeInOrder) {
    std::vector<Device> devices;
    for (const char* name : {"a", "b"}) {
        devices.emplace_back(OpenLocalServices({.serviceFolder = folder.path,
                                                .deviceFolder = folder / name,
                                                .titleDataFolder = folder.path,
                                                .population = false,
                                                .ownThread = true}));
        devices.back().services->network.delay = 0;
    }
    int answers = 0;
    // Gives the threads up to 10,000 rounds of at least a millisecond, some ten seconds. answers
    // is a plain int, so the callbacks have to come on this thread. An answer too many fails as
    // well, and the count starts from 0 for the next wait.
    const auto wait = [&](int wanted) {
        for (int i = 0; i < 10000 && answers < wanted; ++i) {
            for (Device& device : devices) device.Pass(0.001);
            usleep(1000);
        }
        ASSERT_EQ(answers, wanted);
        answers = 0;
    };
    for (Device& device : devices) {
        BackendService& backend = *device.services->backend;
        // The place in the vector is the custom id, so the two games play as "0" and "1" on one
        // service folder.
        backend.Login(Credential::CustomId(std::to_string(&device - devices.data())), true,
                      [&](const LoginReply&) { ++answers; }, {});
        wait(1);
        backend.ExecuteFunction("NewlyCreated", R"({"TagCannel":"channel_02","TagPlatform":"android","TOffset":0})", "",
                                [&](const FunctionReply&) { ++answers; }, {});
        wait(1);
    }
    for (int i = 0; i < 50; ++i)
        for (Device& device : devices)
            device.services->backend->ExecuteFunction(
                "UpdateWT", R"({"LocalWallet":{"vC":{"DA":1}}})", "",
                [&](const FunctionReply& reply) { answers += reply.result.has_value(); }, {});
    // 50 rounds for two devices make 100 answers. A reply without a result adds nothing, so a
    // refused call would leave this short.
    wait(100);
    double diamonds = 0;
    devices[0].services->backend->GetUserData("", {"WT"},
                                              [&](const DataMap& data) {
                                                  diamonds =
                                                      Device::FromText<ZO_Wallet>(data.at("WT")).GetWalletMoney("DA");
                                                  ++answers;
                                              },
                                              {});
    wait(1);
    EXPECT_EQ(diamonds, 50);
}

// A callback may hold a guard of the screen, which must not end beside a running frame.
TEST_F(ServiceTest, WhatACallbackHoldsEndsOnTheGamesThread) {
    for (const bool isAnswerLost : {false, true}) {
        Device device(OpenLocalServices({.serviceFolder = folder.path,
                                         .deviceFolder = folder / "a",
                                         .titleDataFolder = folder.path,
                                         .population = false,
                                         .ownThread = true}));
        device.services->network = {.loss = isAnswerLost ? 1. : 0., .timeout = 0.01};
        std::atomic<int> ended = 0, endedElsewhere = 0;
        // The pointer is null, but a shared_ptr still calls its deleter when the last owner goes,
        // here the callback that holds it. endedElsewhere is counted before ended, so that it is
        // complete once the loop below has seen all 20 end.
        const auto guard = [&, game = std::this_thread::get_id()] {
            return std::shared_ptr<void>(nullptr, [&, game](void*) {
                endedElsewhere += std::this_thread::get_id() != game;
                ++ended;
            });
        };
        constexpr int kCalls = 20;        // half of the lost ones have arrived
        for (int i = 0; i < kCalls; ++i)  // all are refused: nobody has signed in
            device.services->backend->GetTime([held = guard()](Ticks) {}, [](const BackendError&) {});
        for (int i = 0; i < 10000 && ended < kCalls; ++i) {
            device.Pass(0.001);
            usleep(1000);
        }
        EXPECT_EQ(ended, kCalls);
        EXPECT_EQ(endedElsewhere, 0);
    }
}
