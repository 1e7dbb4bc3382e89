#pragma once
#include "Trade.h"
#include "engine/data/Json.h"
#include "records/tables/GameData.h"

// What the rows of more than one topic reckon with. All of it reads the tables when it is asked, not before.
using Reckoning = std::function<Moves(int pieces)>;
using PriceCurve = data_PriceInfo::Type;
using Rating = data_MonsterInfo::Rating;

// For rows that are made from the tables, before any game runs.
const data_GameData& BuiltTables();

// The price and the goods of a row of the shop's products. Real money is not owned.
Reckoning Bought(const std::string& productId);
// An amount for each piece.
Reckoning Each(Goods goods);

// The next levels of such a curve, and what they cost.
double LevelsPrice(PriceCurve, Rating, int from, int count);

// The gifts of a mail of the table: arriving in the mailbox, or taken out of it.
Goods Mailed(data_MailInfo::Type, int count = 1);
Goods Read(data_MailInfo::Type, int count = 1);

void Add(Goods&, ItemType, double amount);

// What operators may change while the game runs, as it ships.
std::string ReadTitleData(const std::string& name);
template <class T>
T ShippedData(const std::string& name) {
    T data;
    FromJson(ReadTitleData(name), data);
    return data;
}
