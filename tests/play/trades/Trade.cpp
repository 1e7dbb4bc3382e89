#include "Trade.h"

Trades AllTrades() {
    Trades all;
    for (const auto& topic :
         {ShopTrades, SummonTrades, HunterTrades, MonsterTrades, ModeTrades, EventTrades, GiftTrades})
        std::ranges::move(topic(), std::back_inserter(all));
    return all;
}

Trades WithoutVariants() {
    Trades trades = AllTrades();
    std::erase_if(trades, [](const Trade& trade) { return trade.isVariant; });
    return trades;
}
