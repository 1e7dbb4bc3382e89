#include <cstdlib>

#include "TradeTest.h"
#include "foundation/app/GameController.h"
#include "program/InReach.h"
#include "program/cuts/OwnProcess.h"
#include "services/backend/BackendServer.h"

// An operator sends everybody away or closes the service: right before a trade, in its midst or after it. The player
// reads what is told, and comes back later. The trade is then done or not done, nothing that was shown is missing, and
// no run was cut short.

namespace fs = std::filesystem;

namespace {

struct Order {
    const char* name;
    void (*give)(StillGame& game, BackendServer& service);
    double lead = 0;   // seconds from the order to what it does
    double lasts = 0;  // until the service is open again
};
void CountDown(StillGame&, BackendServer&) {
    GameController::Instance().AdminCall(GameController::AdminType::KICKALL, 1);
}
void Kick(StillGame&, BackendServer& service) { service.accounts.Kick(""); }
void CloseServices(StillGame& game, BackendServer&) { game.CloseServices(true); }

constexpr Order kOrders[] = {{"a countdown ends", CountDown, 60},
                             {"everybody is kicked", Kick},
                             {"a short maintenance", CloseServices, 0, 2},
                             {"a long maintenance", CloseServices, 0, 400}};
constexpr double kWhen[] = {-2, 0.05, 0.6, 3};  // seconds from the trade's last steps

class Operators : public TradeTest {
protected:
    static void ReadNotices(StillGame& game, double seconds) {
        for (const double end = game.GetPlatform().Seconds() + seconds; game.GetPlatform().Seconds() < end;) {
            game.Advance(3);
            if (game.HasEnded()) return;
            if (World::Find("PopupToast") && FindInReach("acceptButton")) game.Try("press acceptButton");
        }
    }

    void Play(const Order& order, double moment) {
        const fs::path folder = own / "game";
        fs::remove_all(folder);
        Equip(folder);
        StillGame game(folder, kNoon);
        Prepare(game);
        GoThere(game);
        const auto before = OwnedGoods();
        const Moves moves = GetParam().moves(1);
        const auto isDone = [&] { return Faults(before, OwnedGoods(), moves).empty(); };

        const double begins = game.GetPlatform().Seconds() + order.lead + std::max(0.0, -moment);
        bool isGiven = false;
        game.meanwhile = [&] {
            const double since = game.GetPlatform().Seconds() - begins - moment;
            if (!isGiven && since >= -order.lead) {
                BackendServer service({.databaseFile = folder / "services.db"});
                order.give(game, service);
                isGiven = true;
            }
            if (order.lasts > 0 && since >= order.lasts) game.CloseServices(false);
        };
        game.Advance(begins - game.GetPlatform().Seconds());
        if (GetParam().act) GetParam().act();
        game.Try(GetParam().one);
        ReadNotices(game, 100);
        if (game.HasEnded() && SceneController::NowScene() > GameScenes::scGame)
            throw std::runtime_error("it ended in a fight");
        const bool isShown = isDone();

        game.meanwhile = {};
        game.CloseServices(false);
        if (!game.HasEnded()) game.Close();
        game.Restart(5);
        game.SignIn();
        const auto found = OwnedGoods();
        if (isShown && !isDone()) throw std::runtime_error("what was shown is lost:" + Faults(before, found, moves));
        if (!isDone() && !Faults(before, found, Goods()).empty())
            throw std::runtime_error("half of it:" + Faults(before, found, moves));
    }
};

}  // namespace

TEST_P(Operators, LeaveItWholeOrUndone) {
    constexpr size_t kShare = 16;
    for (const Order& order : kOrders)
        for (const double moment : kWhen) {
            if (!IsInShare(kShare)) continue;
            const std::string fault = InOwnProcess(own / "log", [&] { Play(order, moment); });
            if (!fault.empty()) ADD_FAILURE() << order.name << ", " << moment << ": " << fault;
        }
}

// A notice in the way of these steps makes another trade of them: the player fights on.
static Trades TradesBesideNotices() {
    Trades trades = WithoutVariants();
    std::erase_if(trades, [](const Trade& trade) {
        return trade.name == "enter a dungeon" || trade.name == "win a tower floor";
    });
    return trades;
}

INSTANTIATE_TEST_SUITE_P(Trade, Operators, testing::ValuesIn(TradesBesideNotices()), NameOfTrade);
