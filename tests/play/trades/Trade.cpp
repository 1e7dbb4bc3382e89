#include "Trade.h"

Trades AllTrades() {
    Trades all;
    for (const auto& topic :
         {ShopTrades, SummonTrades, HunterTrades, MonsterTrades, ModeTrades, EventTrades, GiftTrades})
        std::ranges::move(topic(), std::back_inserter(all));
    return all;
}
