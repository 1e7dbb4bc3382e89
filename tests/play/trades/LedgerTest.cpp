/*
 * Puts each trade through a process of its own and holds all the player owns, before and after,
 * against the moves the trade foretells. A repeatable trade is visited for one piece, for several
 * and for one again; a trade that can be done once is tried again instead. Then the game restarts,
 * and what was owned must still be there unchanged. Mismatches are printed and kept in isRight,
 * which fails the trade only at the end, so one run can show several.
 */
#include "TradeTest.h"
#include "program/cuts/OwnProcess.h"
#include "ui/ZO_DialogManager.h"

// What the player pays and gets, held against the tables. All that is owned is compared, so nothing may move that isn't
// in the row.
class Ledger : public TradeTest {
protected:
    static void Visit(StillGame& game, const std::string& steps, int pieces, const char* visit) {
        GoThere(game);
        const auto before = OwnedGoods();
        // Reckoned before the steps, because the moves read levels and floors that the steps
        // change.
        const Moves moves = GetParam().moves(pieces);
        if (!Act(game, steps)) throw std::runtime_error("a step can't be done of: " + steps);
        Expect(before, moves, visit);
    }
    static void Expect(const std::map<std::string, double>& before, const Moves& moves, const char* when) {
        const std::string faults = Faults(before, OwnedGoods(), moves);
        if (!faults.empty()) std::printf("  %s:%s\n", when, faults.c_str());
        isRight &= faults.empty();
    }
    // Taps whatever there still is to tap: without more money, and not back out of the game.
    static void TryAgain(StillGame& game, const char* when) {
        const auto before = OwnedGoods();
        std::istringstream steps(GetParam().way + "; " + GetParam().one);
        for (std::string step; std::getline(steps >> std::ws, step, ';');) {
            // A "back" with no dialog open would leave the game, and a console step could hand out
            // goods.
            const bool leavesGame = step == "back" && ZO_DialogManager::Instance()->IsEmpty();
            if (!step.empty() && !leavesGame && !step.starts_with("console")) game.Try("maybe " + step);
        }
        game.Rest();
        Expect(before, Goods(), when);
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
            TryAgain(game, "tried again");
        } else {
            std::string several = trade.several.empty() ? trade.one : trade.several;
            // With 3 pieces and no steps of its own for several, this makes "one; one; one".
            for (int i = 1; trade.several.empty() && i < trade.pieces; ++i) several += "; " + trade.one;
            Visit(game, several, trade.pieces, "several pieces");
            Visit(game, trade.one, 1, "another visit");
        }
        const auto before = OwnedGoods();
        game.Close();
        game.Restart(1);
        game.SignIn();
        Expect(before, Goods(), "after a restart");
        if (trade.isOnce) TryAgain(game, "tried again after a restart");
        if (!isRight) throw std::runtime_error("wrong");
    });
    if (!fault.empty()) ADD_FAILURE() << fault;
}

INSTANTIATE_TEST_SUITE_P(Trade, Ledger, testing::ValuesIn(AllTrades()), NameOfTrade);
