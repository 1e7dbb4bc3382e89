#pragma once
#include <functional>
#include <ostream>

#include "Goods.h"

// Something that a player does and that costs or pays: a row of the lists in this folder (README.md).
struct Trade {
    std::string name;
    std::vector<std::string> uses;  // the server functions and commits that carry it
    // Steps of a script (docs/scripts.md). `first` is done once, and begins with "newcomer" where the account of
    // tools/late-game.txt won't do; `way` leads to the place from the bare fight, on each visit.
    std::string first, way;
    // What no step can do: right before `way`, and as the first thing of each piece.
    std::function<void()> setUp, act;
    std::string one;      // takes one piece
    std::string several;  // takes so many `pieces` in one go; none: `one` is done as often
    int pieces = 3;
    bool isOnce = false;     // whoever tries again gets nothing
    bool isRun = false;      // a battle that, cut short, pays for what it has brought, or gives its price back
    bool isVariant = false;  // goes the same way as another row: it is not cut short
    // Reckoned from the tables, right before the steps: never from the dialog, nor from the code that sells it.
    std::function<Moves(int pieces)> moves;

    friend std::ostream& operator<<(std::ostream& out, const Trade& trade) { return out << trade.name; }
};

using Trades = std::vector<Trade>;

Trades ShopTrades();
Trades SummonTrades();
Trades HunterTrades();
Trades MonsterTrades();
Trades ModeTrades();
Trades EventTrades();
Trades GiftTrades();
Trades AllTrades();
Trades WithoutVariants();
