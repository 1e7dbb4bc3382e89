#include "Reckoning.h"
#include "backend/ZO_PlayerData.h"
#include "gamedata/ZO_GameData.h"

using GachaMoneyType = data_GachaShopInfo::GachaMoneyType;
using GachaType = data_GachaShopInfo::GachaType;

namespace {

struct SpinRates {
    std::vector<int> conditions;  // how many draws lead from one level to the next
    int coinPerDraw = 0;
    FIELDS(conditions, coinPerDraw)
};

int SummonLevel(int draws) {
    int level = 0;
    for (const int needed : ShippedData<SpinRates>("SpinData").conditions) {
        if (draws < needed) break;
        draws -= needed;
        ++level;
    }
    return std::max(1, level);
}

// What one button of the draw costs and gives to somebody who has drawn so often.
Goods Drawn(const data_GachaShopInfo& row, int draws) {
    static const std::map<GachaCategory, const char*> kCopies = {{GachaCategory::Monster, "monster copies"},
                                                                 {GachaCategory::Weapon, "weapon copies"},
                                                                 {GachaCategory::Pet, "pet copies"}};
    Goods goods{{kCopies.at(row.gachaCategory), row.amount},
                {"GemCoin", ShippedData<SpinRates>("SpinData").coinPerDraw * row.amount}};
    if (const data_ItemType* paid = data_ItemType::Find(row.vcKey)) Add(goods, paid->type, -row.price);
    const int level = SummonLevel(draws + row.amount);
    for (const data_GachaLevelRewardInfo& gift : Tables().gachaLevelRewardInfoList)
        if (gift.category == row.gachaCategory && gift.gachaLevel == level && level > SummonLevel(draws))
            goods += Mailed(gift.mailType);
    return goods;
}

// The first button of a kind, or the first few in turn.
Reckoning Buttons(GachaCategory category, GachaMoneyType money) {
    return [=](int count) {
        Goods goods;
        int draws = ZO_PlayerData::GetGachaCount(category);
        for (const data_GachaShopInfo& row : Tables().gachaShopInfoList) {
            if (row.gachaCategory != category || row.moneyType != money || count-- <= 0) continue;
            goods += Drawn(row, draws);
            draws += row.amount;
        }
        return goods;
    };
}

// The way to a kind of button, and what comes after it.
Trade Summon(const char* name, GachaCategory category, GachaMoneyType money) {
    const std::string button = money == GachaMoneyType::Dia ? "press ButtonDia; " : "press ButtonTicket; ";
    const std::string draw =
        "press ButtonSummon; expect PopupGachaResult; press ButtonShow; wait 1; press ButtonShow;"
        "wait 1";
    Trade trade{.name = name,
                .uses = {"Grant" + std::string(NameOf(category)) + "SpawnItem"},
                .way = "press AdReward; press Tab" + std::string(NameOf(category)),
                .one = button + "repeat 5 press minus; " + draw,
                .pieces = 5,
                .moves = Buttons(category, money)};
    trade.several = trade.one;
    for (int i = 1; i < trade.pieces; ++i)
        trade.several += Format("; {0}repeat 5 press minus; repeat {1} press plus; {2}", button, i, draw);
    return trade;
}

// One an hour, and each gives more than the last one of that day.
Trade SummonForAdvert(const char* name, GachaCategory category) {
    const char* product = category == GachaCategory::Monster  ? "ad_mon"
                          : category == GachaCategory::Weapon ? "ad_wea"
                                                              : "ad_pet";
    return {.name = name,
            .uses = {"Grant" + std::string(NameOf(category)) + "SpawnItem"},
            .way = "leave 3700; press PopupOfflineReward/close; wait 1; press AdReward; press Tab" +
                   std::string(NameOf(category)) + "; press ButtonAd",
            .one = "press ButtonWatch; within 20 expect PopupGachaResult; wait 3",
            .pieces = 1,
            .isVariant = category != GachaCategory::Weapon,
            .moves = [=](int) {
                const ZO_LimitedGoods* seen = ZO_PlayerData::GetLimitedGoolds(product);
                const data_GachaShopInfo& row = *FirstRow(Tables().gachaShopInfoList, [=](const auto& each) {
                    return each.gachaCategory == category && each.moneyType == GachaMoneyType::AD &&
                           int(each.gachaPriceType) == (seen ? seen->buyCount : 0);
                });
                return Drawn(row, ZO_PlayerData::GetGachaCount(category));
            }};
}

}  // namespace

Trades SummonTrades() {
    using enum GachaCategory;
    using Paid = GachaMoneyType;
    return {
        Summon("summon monsters", Monster, Paid::Ticket_Monster),
        Summon("summon monsters for diamonds", Monster, Paid::Dia),
        Summon("summon weapons", Weapon, Paid::Ticket_Weapon),
        Summon("summon weapons for diamonds", Weapon, Paid::Dia),
        Summon("summon pets", Pet, Paid::Ticket_Pet),
        Summon("summon pets for diamonds", Pet, Paid::Dia),
        {.name = "summon on a day that pays more coins",
         .first = "restart 86400; within 30 expect BattleHUD; wait 8",
         .way = "press AdReward; press TabMonster; press ButtonTicket; repeat 5 press minus",
         .one = "press ButtonSummon; expect PopupGachaResult; wait 3",
         .several = "press plus; press ButtonSummon; expect PopupGachaResult; wait 3",
         .pieces = 11,
         .isVariant = true,
         .moves =
             [](int n) {
                 const auto type = n == 1 ? GachaType::Type_1 : GachaType::Type_11;
                 Goods goods = Drawn(*data_GachaShopInfo::Find(type, Monster, Paid::Ticket_Monster), 0);
                 const double bonus =
                     ZO_GameData::FindEventByType(data_EventInfo::Type::GemCoinBonusEvent)->eventData.val;
                 goods["GemCoin"] = std::floor(goods["GemCoin"].least * bonus);
                 return goods;
             }},
        {.name = "summon again",
         .uses = {"GrantMonsterSpawnItem"},
         .way = "press AdReward; press TabMonster; press ButtonTicket; repeat 5 press minus; press ButtonSummon;"
                "expect PopupGachaResult; press ButtonShow; wait 1",
         .one = "press ButtonAgain; wait 1; expect PopupGachaResult; press ButtonShow; wait 1",
         .isVariant = true,
         .moves =
             [](int n) {
                 Goods goods;
                 for (int i = 0; i < n; ++i) goods += Buttons(Monster, Paid::Ticket_Monster)(1).sure;
                 return goods;
             }},
        SummonForAdvert("summon weapons for an advert", Weapon),
        SummonForAdvert("summon monsters for an advert", Monster),
        SummonForAdvert("summon pets for an advert", Pet),
        {.name = "summon to the next level",
         .uses = {"SdM", "GrantMonsterSpawnItem"},
         .first = "press AdReward; press TabMonster; press ButtonTicket; repeat 5 press minus; repeat 3 press plus;"
                  "press ButtonSummon; expect PopupGachaResult; wait 3",
         .way = "press AdReward; press TabMonster; press ButtonDia; repeat 5 press minus; repeat 3 press plus",
         .one = "press ButtonSummon; expect PopupGachaResult; wait 3",
         .pieces = 1,
         .moves =
             [](int) {
                 const auto* row = data_GachaShopInfo::Find(GachaType::Type_58, Monster, Paid::Dia);
                 return Drawn(*row, ZO_PlayerData::GetGachaCount(Monster));
             }},
    };
}
