/*
 * Describes what can be had from events, meals, typed phrases and the calendar as scripts of steps
 * to play, each with a reckoning of the goods it must move. A test walks the way, counts what the
 * player owns, calls moves and only then plays the trade itself. So a reckoning sees the player as
 * he is just before the trade, and what the way hands out isn't counted. The amounts are looked up
 * in the game's tables or its shipped data, by the small helpers at the top or by a lambda beside
 * the trade.
 */
#include "Reckoning.h"
#include "backend/ZO_PlayerData.h"
#include "gamedata/ServerClock.h"
#include "records/title/ZO_EventProduct.h"

// One entry of the shipped Coupons data, which is a map from the code a player types to what it
// pays.
struct CouponGoods {
    std::vector<ZO_Goods> goods;
    FIELDS(goods)
};

// Turns goods named by a currency key into goods by item type, n times over: an amount of 5 with n
// = 3 becomes 15. Each vcKey must be known to data_ItemType, since the result of Find is used at
// once.
static Goods Paid(const std::vector<ZO_Goods>& goods, int n = 1) {
    Goods paid;
    for (const ZO_Goods& each : goods) Add(paid, data_ItemType::Find(each.vcKey)->type, each.amount * n);
    return paid;
}

// Reckons one day of a stamp card. The card and day are captured by value and the table is read
// only when the reckoning is called. The count it is called with is ignored, as a stamp is had
// once.
static Reckoning Stamp(data_EventInfo::Type card, int day) {
    return [=](int) {
        Goods goods;
        for (const data_AttendationInfo& row : Tables().attendationInfoList)
            if (row.attendType == card && row.dayCount == day) {
                // A monster is entered under its copies as well as under what Add makes of its
                // type.
                if (row.rewardType == ItemType::Monster) goods["monster copies"] = row.amount;
                Add(goods, row.rewardType, row.amount);
            }
        return goods;
    };
}

// A whole card, a day at a time.
static Trade EveryStamp(const char* name, data_EventInfo::Type card, const char* page) {
    // Script and goods grow in the same loop, so each day that is played is also reckoned. Unlike
    // in Stamp, the table is read while the list of trades is being built, because the steps have
    // to be known by then.
    std::string steps;
    Goods all;
    for (const data_AttendationInfo& row : BuiltTables().attendationInfoList) {
        if (row.attendType != card) continue;
        // Each round sets the event day, opens the card anew and leaves it by two steps back, so
        // that the next round begins where this one did. For day 3 of the first week it starts
        // with "console EventDay 3" and goes on to the page Day7.
        steps += Format(
            "console EventDay {0}; wait 1; press RewardEventIcon; wait 1; scroll to {1}; press {1}; press day1;"
            "wait 2; back; wait 1; back; wait 1; ",
            row.dayCount, page);
        // Days that pay the same item share a key and must be summed: 100 on one day and 200 on
        // another make 300.
        all[row.rewardType == ItemType::Monster ? "monster copies" : Owned(row.rewardType)] += row.amount;
    }
    return {.name = name, .one = steps, .pieces = 1, .isVariant = true, .moves = Each(all)};
}

// What the calendar pays if nothing has been claimed yet: all rows up to and including today, not
// today's alone. On day 3 without the gold pass these are the free rows with a condition of 3 or
// less; with the pass, the other rows up to that day are added.
static Goods Calendar(int today, bool hasGoldPass) {
    Goods goods;
    for (const data_EventRewardInfo& row : *data_EventRewardInfo::FindAll("AttendPassEvent"))
        if (row.condition <= today && (hasGoldPass || row.eventSubId == EventSub::Free))
            Add(goods, row.rewardType, row.amount);
    return goods;
}

Trades EventTrades() {
    using Event = data_EventInfo::Type;
    // The names in uses are checked as well: when a trade is played uncut, a server function named
    // there must have been called, or the test fails. The texts in the steps are names of buttons,
    // pages and notices, so they must change along with these.
    return {
        {.name = "eat",
         .uses = {"ThreeMeal_ForKor"},
         .way = "press meal",
         .one = "press ButtonMeal; see Notice/str_GetThreeMeal 12 14; wait 1",
         .isOnce = true,
         .moves = Bought("item_meal_12")},
        {.name = "stamp a day",
         .uses = {"UpdateWT"},
         .way = "press RewardEventIcon; scroll start eventInfoList; press Day30",
         .one = "press day9; see Popup/str_TitleRewardAttend; wait 1",
         .isOnce = true,
         .moves = Stamp(Event::Day30, 1)},
        EveryStamp("stamp every day of the month", Event::Day30, "Day30"),
        EveryStamp("stamp every day of the first week", Event::Day7, "Day7"),
        {.name = "stamp the first week",
         .uses = {"UpdateWT"},
         .way = "press RewardEventIcon; scroll to Day7; press Day7",
         .one = "press day1; see Popup/str_TitleRewardNewUser; wait 1",
         .isOnce = true,
         .moves = Stamp(Event::Day7, 1)},
        {.name = "climb the ladder",
         .uses = {"UpdateWT"},
         .way = "press RewardEventIcon; scroll to EventHunter; press EventHunter",
         .one = "press ButtonReceiveAll; expect PopupRewardItem; wait 1",
         .isOnce = true,
         .moves =
             [](int) {
                 // One press claims all rungs at once, up to and including the team's level. The
                 // level is read when the reckoning is called, so it is that of the player who is
                 // about to press.
                 Goods goods;
                 for (const data_EventRewardInfo& rung : *data_EventRewardInfo::FindAll("EventHunter"))
                     if (rung.condition <= ZO_PlayerData::gamePlayData.GetTeamLevel())
                         Add(goods, rung.rewardType, rung.amount);
                 return goods;
             }},
        {.name = "spin the wheel",
         .uses = {"UpdateWT"},
         .way = "press RewardEventIcon; scroll to EventRoulette; press EventRoulette",
         .one = "press ButtonSpin5; within 8 expect PopupRewardItem; wait 1",
         .several = "press ButtonSpin11; within 8 expect PopupRewardItem; wait 1",
         .pieces = 11,
         .moves =
             [](int n) {
                 // The prizes are drawn by chance, so no exact goods can be named. Moves gets the
                 // certain cost, the number of draws and the list of what each draw may bring.
                 std::vector<data_RewardInfo> prizes;
                 for (const data_EventRewardInfo& prize : *data_EventRewardInfo::FindAll("EventRoulette"))
                     prizes.push_back({prize.rewardType, 0, float(prize.amount)});
                 const data_ConstData& rates = Tables().constData;
                 // The buttons sell bundles, not single spins: a count of 1 stands for the five
                 // spins of ButtonSpin5, any other for the eleven of ButtonSpin11. The cost and
                 // the number of draws must be chosen by the same test.
                 const int cost = n == 1 ? rates.rouletteFiveCost : rates.rouletteElevenCost;
                 return Moves({{"RouletteTicket", -cost}}, n == 1 ? 5 : 11, prizes);
             }},
        {.name = "exchange eggs",
         .uses = {"PurchaseProduct_Item"},
         .way =
             "press RewardEventIcon; scroll to Exchange; press Exchange; press ButtonExchange; repeat 20 press minus",
         .one = "press ButtonAccept; see Notice/str_EventExchangeReward; wait 1",
         .several = "repeat 2 press plus; press ButtonAccept; see Notice/str_EventExchangeReward; wait 1",
         .moves = Bought("item_ex_01")},
        {.name = "trade drops",
         .uses = {"EventProduct_Item"},
         .way = "console AddMoney DI 600; wait 1; press RewardEventIcon; scroll to DropEvent; press DropEvent; "
                "press ButtonTrade[1]; repeat 30 press minus",
         .one = "press ButtonAccept; see Notice/str_EventThanksReward; wait 1",
         .several = "repeat 2 press plus; press ButtonAccept; see Notice/str_EventThanksReward; wait 1",
         .moves =
             [](int n) {
                 // The 600 that the way adds by console are there before the goods are counted, so
                 // only the price shows as a loss. With a price of 20, three pieces would give -60
                 // and three times the row's goods.
                 const ZO_EventProductItem row = ShippedData<ZO_EventProduct>("EventProduct").eventProductList.at(0);
                 Goods goods = Paid(row.goods, n);
                 goods["DropItem"] = -row.price * n;
                 return goods;
             }},
        {.name = "stamp the event's week",
         .uses = {"UpdateWT"},
         .way = "press RewardEventIcon; wait 1; scroll to Event7; press Event7",
         .one = "press day1; wait 2",
         .isOnce = true,
         .moves =
             [](int) {
                 // Only the first day of the list is reckoned, the one whose button is pressed.
                 const ZO_AttendItem day = ShippedData<ZO_EventProduct>("EventProduct").attendation7NewItemList.at(0);
                 return Paid({{day.rewardType, day.amount}});
             }},
        {.name = "claim from the calendar",
         .uses = {"UpdateWT"},
         .way = "press attendPass",
         .one = "press ButtonReceiveAll; expect PopupRewardItem; wait 1",
         .isOnce = true,
         .moves = [](int) { return Calendar(ServerClock::Today().day, false); }},
        {.name = "claim ten gold days from the calendar",
         .first = "restart 864000; within 30 expect BattleHUD; wait 8",
         .way = "press attendPass",
         .one =
             "press ButtonGoldPass; press acceptButton; wait 2; back; press ButtonReceiveAll; expect PopupRewardItem;"
             "wait 1",
         .isOnce = true,
         .isVariant = true,
         .moves = [](int) { return Calendar(11, true); }},
        {.name = "say the phrase of the week",
         .uses = {"RequestEvent_Item"},
         .way = "press Chat; press ChatInput",
         .one = "type Sun on the scales; key enter; wait 2",
         .isOnce = true,
         .isVariant = true,
         .moves = Bought("Week")},
        {.name = "eat in the evening",
         .first = "restart 25200; within 30 expect BattleHUD; wait 8",
         .way = "press meal",
         .one = "press ButtonMeal; wait 2",
         .isOnce = true,
         .isVariant = true,
         .moves = Bought("item_meal_18")},
        {.name = "say the phrase of the day",
         .uses = {"RequestEvent_Item"},
         .way = "press Chat; press ChatInput",
         .one = "type Up before the boars; key enter; wait 2",
         .isOnce = true,
         .moves = Bought("Monday")},
        {.name = "redeem a coupon",
         .uses = {"Redeem"},
         .way = "press Chat; press ChatInput",
         .one = "type WILDPACT; key enter; see Notice/str_CouponReward; wait 1",
         .isOnce = true,
         .moves =
             [](int) { return Paid(ShippedData<std::map<std::string, CouponGoods>>("Coupons").at("WILDPACT").goods); }},
        {.name = "reach a goal that all share",
         .uses = {"RewardEvent_Item"},
         .first = "restart 691200; within 30 press PopupOfflineReward/close; maybe press denyButton;"
                  "expect PopupEvent; console AddMoney MEM 64; wait 1",
         .way = "press RewardEventIcon; scroll to ReachEvent1; press ReachEvent1",
         .one = "press ButtonReceiveAll; expect PopupRewardItem; wait 1",
         .isOnce = true,
         .moves =
             [](int) {
                 // Steps are paid together by one press, so all that have been reached are summed.
                 // For those not of the kind All, the measure is the 64 that the console adds
                 // beforehand: a condition of 64 is still met, one of 65 is not. If that amount
                 // changes, the 64 here must change too.
                 Goods goods;
                 for (const auto& step : ShippedData<ZO_EventProduct>("EventProduct").achieveProductItemList) {
                     const int reached = step.achieveType == EventSub::All ? 10000 : 64;
                     if (step.condition <= reached) goods += Paid({{step.rewardType, step.amount}});
                 }
                 return goods;
             }},
    };
}
