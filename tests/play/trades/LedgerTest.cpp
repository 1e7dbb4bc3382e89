#include "TradeTest.h"
#include "program/cuts/OwnProcess.h"

// What the player pays and gets, held against the tables. All that is owned is compared, so nothing may move that isn't
// in the row.
class Ledger : public TradeTest {
protected:
    static void Visit(StillGame& game, const std::string& steps, int pieces, const char* visit) {
        GoThere(game);
        const auto before = OwnedGoods();
        const Moves moves = GetParam().moves(pieces);
        if (!Act(game, steps)) throw std::runtime_error("a step can't be done of: " + steps);
        Expect(before, moves, visit);
    }
    static void Expect(const std::map<std::string, double>& before, const Moves& moves, const char* when) {
        const std::string faults = Faults(before, OwnedGoods(), moves);
        if (!faults.empty()) std::printf("  %s:%s\n", when, faults.c_str());
        isRight &= faults.empty();
    }
    // Each tap, where there still is something to tap: neither more money, nor back and out of the game.
    static std::string Tried(const std::string& steps) {
        std::string tried;
        std::istringstream all(steps);
        for (std::string step; std::getline(all >> std::ws, step, ';');)
            if (step != "back" && !step.starts_with("console")) tried += "maybe " + step + "; ";
        return tried;
    }

    static inline bool isRight = true;
};

TEST_P(Ledger, IsRight) {
    const std::string fault = InOwnProcess(own / "log", [&] {
        const Trade& trade = GetParam();
        Equip(own / "game");
        StillGame game(own / "game", kNoon);
        Prepare(game);
        Visit(game, trade.one, 1, "one piece");
        if (trade.isOnce) {
            const auto before = OwnedGoods();
            game.Try(Tried(trade.way + "; " + trade.one));
            game.Rest();
            Expect(before, Goods(), "tried again");
        } else {
            std::string several = trade.several.empty() ? trade.one : trade.several;
            for (int i = 1; trade.several.empty() && i < trade.pieces; ++i) several += "; " + trade.one;
            Visit(game, several, trade.pieces, "several pieces");
            Visit(game, trade.one, 1, "another visit");
        }
        const auto before = OwnedGoods();
        game.Close();
        game.Restart(1);
        game.SignIn();
        Expect(before, Goods(), "after a restart");
        if (!isRight) throw std::runtime_error("wrong");
    });
    if (!fault.empty()) ADD_FAILURE() << fault;
}

INSTANTIATE_TEST_SUITE_P(Trade, Ledger, testing::ValuesIn(AllTrades()), NameOfTrade);
