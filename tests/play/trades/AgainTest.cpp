/*
 * Plays two trades in a row over a line that fails during the first, then brings the line back and
 * holds what is owned against the outcomes that are allowed. The test's parameter is the first
 * trade; a loop picks the second ones and gives each pair a process and a folder of its own. Goods
 * are counted before, between and after the trades and once more with the line back, so that the
 * second trade can also be judged by itself.
 */
#include <cstdlib>
#include <set>

#include "TradeTest.h"
#include "backend/BackendLine.h"
#include "backend/Staging.h"
#include "backend/ZO_PlayerData.h"
#include "program/cuts/OwnProcess.h"
#include "services/Services.h"

// The line dies under a trade, and the player does something else meanwhile, or the same again. Their money is enough
// for one of the two only. Each is paid and received once or not at all, and what was paid for stays so.
struct Meanwhiles : TradeTest {
    // Only a currency that both trades surely cost is cut down, to the dearer of the two prices.
    // With prices of 100 and 300 and 1000 owned, 700 are spent and 300 stay, or 301 if fights earn
    // it.
    static void KeepEnoughForOne(const Goods& first, const Goods& second) {
        for (const data_ItemType& item : Tables().itemTypeList) {
            const auto a = first.find(Owned(item.type)), b = second.find(Owned(item.type));
            if (a == first.end() || b == second.end() || a->second.most >= 0 || b->second.most >= 0) continue;
            const double price = std::max(-a->second.least, -b->second.least);
            const double least = Staging::IsEarnedInFights(item.type) ? price + 1 : price;
            Purse::Spend(item.type, std::max(0., Purse::Owned(item.type) - std::ceil(least)));
        }
        ZO_PlayerData::Commit({.gamePlayData = true}, ZO_PlayerData::WalletChange::IsSentIfAny);
    }
    // What can be done without a line.
    static void TryEach(StillGame& game, const std::string& script) {
        std::istringstream steps(script);
        for (std::string step; std::getline(steps >> std::ws, step, ';');)
            if (!step.empty()) game.Try("maybe " + step);
    }
    static void Try(const Trade& second, StillGame& game);
};

static std::string ConsoleSteps(const std::string& script, bool wanted) {
    std::string chosen;
    std::istringstream steps(script);
    for (std::string step; std::getline(steps >> std::ws, step, ';');)
        if (step.starts_with("console") == wanted) chosen += step + "; ";
    return chosen;
}

void Meanwhiles::Try(const Trade& second, StillGame& game) {
    const Trade& first = GetParam();
    const bool isSame = first.name == second.name;
    Prepare(game);
    if (!isSame) game.Do(second.first);
    game.Rest();
    // Console steps of the second trade run while the line is still up; its other steps wait until
    // the line is dead.
    if (!isSame) game.Do(ConsoleSteps(second.way, true));
    GoThere(game);
    if (!isSame) KeepEnoughForOne(first.moves(1).sure, second.moves(1).sure);
    game.Advance(2);

    const auto before = OwnedGoods();
    const Moves one = first.moves(1);
    // Once a question has been open the line stays dead, even when the asking ends, because &=
    // can't turn false into true.
    game.meanwhile = [] { Services::Get().network.reachable &= !BackendLine::IsAsking(); };
    if (first.act) first.act();
    TryEach(game, first.one);
    game.Advance(9);
    game.Rest();
    // Left in place, the hook would cut the line again at the first question after its return.
    game.meanwhile = {};
    Services::Get().network.reachable = false;
    TryEach(game, ConsoleSteps(second.way, false));
    const auto between = OwnedGoods();
    // A trade that can be done only once must move nothing the second time.
    const Moves other = isSame && first.isOnce ? Moves(Goods()) : second.moves(1);
    TryEach(game, second.one);
    game.Rest();
    const auto shown = OwnedGoods();
    // The second trade may be refused without a line, so no change passes; any change must be the
    // whole trade.
    const bool wasPaid = !Faults(between, shown, Goods()).empty();
    if (const std::string faults = Faults(between, shown, other); wasPaid && !faults.empty())
        throw std::runtime_error("without a line:" + faults);

    Moves both = one;
    both.sure += other.sure;
    both.draws += other.draws;
    std::ranges::copy(other.prizes, std::back_inserter(both.prizes));
    Services::Get().network.reachable = true;
    game.Advance(45);
    game.Rest();
    const auto after = OwnedGoods();
    // The first trade may be lost with the line, but a second one that was shown as paid must
    // stay. From 300, with prices of 100 and 300, an end at 200 passes only if the second wasn't
    // paid.
    std::vector<Moves> outcomes{other, both};
    if (!wasPaid) outcomes.insert(outcomes.end(), {Goods(), one});
    std::string faults;
    for (const Moves& outcome : outcomes) {
        const std::string fault = Faults(before, after, outcome);
        if (fault.empty()) return;
        faults += "\n  or" + fault;
    }
    throw std::runtime_error("with a line again" + faults);
}

static Trades TradesForASecond() {
    Trades trades = WithoutVariants();
    std::erase_if(trades, [](const Trade& trade) {
        const bool isFight = trade.name.starts_with("win ") || trade.name.starts_with("fight ");
        return isFight || trade.first.starts_with("newcomer") || trade.way.starts_with("leave");
    });
    return trades;
}

TEST_P(Meanwhiles, ArePaidAndReceivedOnce) {
    static const std::set<std::string> kSpenders{"buy a look",      "summon monsters for diamonds",
                                                 "bless",           "change the name",
                                                 "forge a weapon",  "dig for artifacts",
                                                 "roll the costume"};
    const bool triesAll = std::getenv("CUTS");
    for (const Trade& second : TradesForASecond()) {
        // Unless CUTS is set, a first trade is followed only by itself and by the world boss.
        const bool isUsual = second.name == GetParam().name || second.name == "challenge the world boss again";
        if (!isUsual && !(triesAll && kSpenders.contains(second.name))) continue;
        const TemporaryFolder place(base->path);
        const std::string fault = InOwnProcess(place / "log", [&] {
            Equip(place / "game");
            StillGame game(place / "game", kNoon);
            Try(second, game);
        });
        if (!fault.empty()) ADD_FAILURE() << "then " << second << ": " << fault;
    }
}

INSTANTIATE_TEST_SUITE_P(Trade, Meanwhiles, testing::ValuesIn(TradesForASecond()), NameOfTrade);
