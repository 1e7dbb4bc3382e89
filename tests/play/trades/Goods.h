#pragma once
#include <map>
#include <string>
#include <vector>

#include "records/tables/Items.h"

// What the signed-in player owns, by name: a currency by its item ("GemCoin"), what lies unread in the mailbox
// ("GemCoin in a mail"), and how much there is of everything else ("monster copies", "weapon levels"; see Goods.cpp).
std::map<std::string, double> OwnedGoods();
inline std::string Owned(ItemType item) { return std::string(NameOf(item)); }
inline std::string Mailed(ItemType item) { return Owned(item) + " in a mail"; }

// How much of something a trade moves. By chance it may lie between two amounts.
struct Amount {
    double least = 0, most = 0;

    Amount() = default;
    Amount(double exact) : least(exact), most(exact) {}
    Amount(double least, double most) : least(least), most(most) {}
    void operator+=(const Amount& more) { *this = {least + more.least, most + more.most}; }
};
using Goods = std::map<std::string, Amount>;
Goods& operator+=(Goods& goods, const Goods& more);

// What a trade moves: what is sure, and so many of some prizes, whichever they are.
struct Moves {
    Goods sure;
    int draws = 0;
    std::vector<data_RewardInfo> prizes;

    Moves(Goods sure) : sure(std::move(sure)) {}
    Moves(Goods sure, int draws, std::vector<data_RewardInfo> prizes)
        : sure(std::move(sure)), draws(draws), prizes(std::move(prizes)) {}
};

// A line for each good that did not change as it should; empty when all did.
std::string Faults(const std::map<std::string, double>& before, const std::map<std::string, double>& after,
                   const Moves& expected);
