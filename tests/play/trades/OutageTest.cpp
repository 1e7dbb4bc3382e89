#include "TradeTest.h"
#include "program/cuts/OwnProcess.h"

// The line drops once a trade is done and shown, and before its page closes. It waits for the line then, and outlasts a
// kill.
struct Outages : TradeTest {};

TEST_P(Outages, KeepWhatWasDoneOnAPage) {
    const std::string fault = InOwnProcess(own / "log", [&] {
        Equip(own / "game");
        auto game = std::make_unique<StillGame>(own / "game", kNoon);
        Prepare(*game);
        GoThere(*game);
        const auto before = OwnedGoods();
        const Moves moves = GetParam().moves(1);
        const auto check = [&](const std::string& when) {
            const std::string faults = Faults(before, OwnedGoods(), moves);
            if (!faults.empty()) throw std::runtime_error(when + faults);
        };
        if (GetParam().act) GetParam().act();
        game->Do(GetParam().one);
        game->BeginOutage(60);
        game->Advance(25);  // until the login is in doubt
        game->Rest();
        check("without a line:");
        CopyFolder(own / "game", own / "killed");
        while (game->IsCutOff()) game->Advance(1);
        game->Advance(30);
        check("with a line again:");
        const std::string date = game->Date();
        game->Close();
        for (const char* end : {"game", "killed"}) {
            game.reset();
            game = std::make_unique<StillGame>(own / end, date);
            game->SignIn();
            check(end);
        }
    });
    if (!fault.empty()) ADD_FAILURE() << fault;
}

static Trades TradesForAnOutage() {
    Trades trades = AllTrades();
    std::erase_if(trades, [](const Trade& trade) { return trade.isVariant; });
    return trades;
}

INSTANTIATE_TEST_SUITE_P(Trade, Outages, testing::ValuesIn(TradesForAnOutage()), NameOfTrade);
