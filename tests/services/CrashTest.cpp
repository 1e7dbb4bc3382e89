#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <csignal>
#include <random>

#include "ServiceFixture.h"
#include "records/saved/ZO_LaboratoryData.h"
#include "records/saved/ZO_PetDragonInventory.h"

class Crash : public ServiceTest {
protected:
    // Plays on, round after round, from a game of its own: earns, saves two sections at once, and reports each finished
    // round.
    [[noreturn]] void PlayUntilKilled(const std::string& ticket, int round, int report) {
        BackendServer server = OpenServer();
        for (;; ++round) {
            const std::string number = std::to_string(round);
            FunctionReply reply;
            if (server.Execute(ticket, "UpdateWT", R"({"LocalWallet":{"vC":{"DA":1,"GC":2}}})", "round " + number,
                               reply) ||
                !reply.result)
                _exit(1);
            const auto refused = server.Carry("Save", [&] {
                const std::string version = "{\"ver\":" + number + "}";
                server.sections.WriteFor(server.accounts.Enter(ticket), {{"Lab", version}, {"Pet", version}}, "Public");
            });
            if (refused || write(report, "x", 1) != 1) _exit(1);
        }
    }
};

TEST_F(Crash, TwoHundredKillsLoseAndDoubleNothing) {
    Device device = NewDevice("a");
    device.Play("me");
    const std::string ticket = device.Login(Credential::CustomId("me"))->ticket;
    std::minstd_rand random(std::random_device{}());

    int finished = 0, cutShort = 0, roundTime = 0;
    for (int kill = 0; kill < 200; ++kill) {
        int pipes[2];
        ASSERT_EQ(pipe(pipes), 0);
        const pid_t game = fork();
        if (game == 0) PlayUntilKilled(ticket, finished + 1, pipes[1]);
        close(pipes[1]);

        // Once it plays, the kill comes somewhere in the next round or two, however long they take here.
        char round;
        if (read(pipes[0], &round, 1) == 1) ++finished;
        const auto second = std::chrono::steady_clock::now();
        if (kill % 10 == 0 && read(pipes[0], &round, 1) == 1) {
            ++finished;
            roundTime =
                int(std::chrono::duration_cast<std::chrono::microseconds>(std::chrono::steady_clock::now() - second)
                        .count());
        }
        usleep(random() % std::max(2 * roundTime, 1));
        ::kill(game, SIGKILL);
        int status = 0;
        waitpid(game, &status, 0);
        ASSERT_TRUE(WIFSIGNALED(status)) << "a round was refused";
        while (read(pipes[0], &round, 1) == 1) ++finished;
        close(pipes[0]);

        // The round that was cut short has counted whole or not at all; its request comes again under the same id.
        const ZO_Wallet wallet = device.Wallet();
        const double diamonds = wallet.GetWalletMoney("DA");
        ASSERT_TRUE(diamonds == finished || diamonds == finished + 1) << diamonds << " after " << finished;
        ASSERT_EQ(wallet.GetWalletMoney("GC"), 2 * diamonds);
        const int lab = Device::FromText<ZO_LaboratoryData>(device.Read("Lab")).ver,
                  pet = Device::FromText<ZO_PetDragonInventory>(device.Read("Pet")).ver;
        ASSERT_EQ(lab, pet);
        ASSERT_TRUE(lab == finished || lab == finished + 1);
        cutShort += diamonds != finished;
    }
    EXPECT_GT(cutShort, 0) << "no kill hit a round";
    std::printf("%d rounds, %d of them cut short between their writes\n", finished, cutShort);
}
